using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// The dialogs of a scene. It lies on the dark sheet behind them, which is shown only while a dialog is open: other pages take no touches meanwhile.
/// A scene has the dialogs that it needs; asking for another one opens nothing.
/// </summary>
public sealed partial class PopUpPage : Component
{
    /// <summary>A dialog is open.</summary>
    public static bool isPopuP { get; private set; }

    private static DataManager Hub => DataManager.Instance;

    /// <summary>The pop-up scene is only there for its dialog.</summary>
    private bool IsAlone => Node.Scene?.Name == UtilityData.popSceneName;

    public void ShowPopup(POPUPID id) => Open(PanelOf(id), $"{id}");

    public void CustomShowPopup(PopPageID id) => Open(PanelOf(id), $"{id}");

    public void CustomShowGoldPopUp(PopUpPageID id) => Open(PanelOf(id), $"{id}");

    /// <summary>The dark sheet. A dialog follows.</summary>
    public void OpenPopUpPage() => Node.Show();

    /// <summary>Ends every dialog of this page.</summary>
    public void Close()
    {
        HidePanels();
        Node.Hide();
        if (IsAlone)
            UnAdditive();
        if (Hub.Exists())
            Hub.OnPopUpPageClosed?.Invoke();
    }

    public void UnAdditive() => Scenes.Unload(UtilityData.popSceneName);

    public void LoadGameExit() => OpenWhenAlone(POPUPID.EXITCONFORMATIONPANEL);

    public void LoadLevelExit()
    {
        if (CurrentActiveChallenge.IsInChallenge)
            PanelOf(POPUPID.QUIT_LEVEL_POP_UP)?.Child("Text")?.Get<Label>()?.Key = "LevelQuit_Challenge";
        OpenWhenAlone(POPUPID.QUIT_LEVEL_POP_UP);
    }

    /// <summary>The stars have a sheet of their own, which needs no scene.</summary>
    public void LoadRateUsPopUp()
    {
        if (!IsAlone)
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

    /// <summary>These questions come in the pop-up scene; a page of the scene below that happens to be open leaves them to it.</summary>
    private void OpenWhenAlone(POPUPID id)
    {
        if (IsAlone)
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
