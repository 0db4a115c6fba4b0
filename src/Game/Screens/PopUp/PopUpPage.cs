using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Opens a scene's dialogs by their ids. Its object is the dark sheet behind them, which is shown only while a dialog is open and blocks the pages below. If
/// the scene doesn't have the dialog, nothing opens.
/// </summary>
public sealed partial class PopUpPage : Component
{
    /// <summary>Whether a dialog is open.</summary>
    public static bool isPopuP { get; private set; }

    private static DataManager Hub => DataManager.Instance;

    /// <summary>Whether this page belongs to the pop-up scene, which is loaded for one dialog and closes with it.</summary>
    private bool IsPopUpScene => Node.Scene?.Name == UtilityData.popSceneName;

    public void ShowPopup(POPUPID id) => Open(PanelOf(id), $"{id}");

    public void CustomShowPopup(PopPageID id) => Open(PanelOf(id), $"{id}");

    public void CustomShowGoldPopUp(PopUpPageID id) => Open(PanelOf(id), $"{id}");

    /// <summary>Shows the dark sheet. The caller then opens a dialog.</summary>
    public void OpenPopUpPage() => Node.Show();

    /// <summary>Closes the open dialog, and unloads the pop-up scene if this page belongs to it.</summary>
    public void Close()
    {
        HidePanels();
        Node.Hide();
        if (IsPopUpScene)
            UnAdditive();
        if (Hub.Exists())
            Hub.OnPopUpPageClosed?.Invoke();
    }

    /// <summary>Unloads the pop-up scene.</summary>
    public void UnAdditive() => Scenes.Unload(UtilityData.popSceneName);

    /// <summary>Asks whether to leave the game.</summary>
    public void LoadGameExit() => OpenInPopUpScene(POPUPID.EXITCONFORMATIONPANEL);

    /// <summary>Asks whether to leave the level.</summary>
    public void LoadLevelExit()
    {
        if (CurrentActiveChallenge.IsInChallenge)
            PanelOf(POPUPID.QUIT_LEVEL_POP_UP)?.Child("Text")?.Get<Label>()?.Key = "LevelQuit_Challenge";
        OpenInPopUpScene(POPUPID.QUIT_LEVEL_POP_UP);
    }

    /// <summary>Opens the rating dialog, which is a page of its own, and closes this one.</summary>
    public void LoadRateUsPopUp()
    {
        if (!IsPopUpScene)
            return;
        Close();
        InAppReviewManager.Instance.Alive()?.RequestReview();
    }

    protected override void Enabled()
    {
        isPopuP = UtilityData.popUp = true;
        if (!Hub.Exists())
            return;
        Hub.popUpExit += Close;
        Hub.OnUIUpdate += UiUpdate;
        Hub.popUpAddtiveGameQuit += LoadGameExit;
        Hub.popUpAddtiveLevelQuit += LoadLevelExit;
        Hub.popUpAdditiveRateUs += LoadRateUsPopUp;
        Hub.TaskAdsReward += TaskAdsReward;
        Hub.RewardedIntertitialAdsDoubleEvent += RewardedIntertialAdsTaskClaim;
        Hub.CloseGamePause();
        Hub.CloseGamePauseCongratulations();
        UiUpdate();
    }

    protected override void Disabled()
    {
        isPopuP = UtilityData.popUp = false;
        if (!Hub.Exists())
            return;
        Hub.popUpExit -= Close;
        Hub.OnUIUpdate -= UiUpdate;
        Hub.popUpAddtiveGameQuit -= LoadGameExit;
        Hub.popUpAddtiveLevelQuit -= LoadLevelExit;
        Hub.popUpAdditiveRateUs -= LoadRateUsPopUp;
        Hub.TaskAdsReward -= TaskAdsReward;
        Hub.RewardedIntertitialAdsDoubleEvent -= RewardedIntertialAdsTaskClaim;
    }

    /// <summary>Opens a dialog if this page is that of the pop-up scene. Pages of other scenes get the same event and ignore it.</summary>
    private void OpenInPopUpScene(POPUPID id)
    {
        if (IsPopUpScene)
            ShowPopup(id);
    }

    private void Open(Node? panel, string id)
    {
        if (panel == null)
        {
            Log.Write($"{Node} has no dialog {id}");
            Close();
            return;
        }

        HidePanels();
        Node.Show();
        panel.Show();
    }

    private void HidePanels()
    {
        foreach (Node panel in Node.Children)
            panel.Hide();
    }
}
