using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Opens the dialogs of a scene by their ids. This component's object is the dark background of the dialogs. It is shown only while one of them is open, and
/// keeps the player from clicking what is below. If the scene doesn't have a dialog, nothing opens.
/// </summary>
public sealed partial class PopUpPage : Component
{
    /// <summary>Whether a dialog of any <see cref="PopUpPage"/> is open.</summary>
    public static bool isPopuP { get; private set; }

    private static DataManager Hub => DataManager.Instance;

    /// <summary>
    /// Whether this page belongs to the pop-up scene. That scene is loaded on top of another one to show a single dialog, and unloaded when the dialog closes.
    /// </summary>
    private bool IsPopUpScene => Node.Scene?.Name == UtilityData.popSceneName;

    public void ShowPopup(POPUPID id) => Open(PanelOf(id), $"{id}");

    public void CustomShowPopup(PopPageID id) => Open(PanelOf(id), $"{id}");

    public void CustomShowGoldPopUp(PopUpPageID id) => Open(PanelOf(id), $"{id}");

    /// <summary>Shows the dark background without a dialog. The caller then opens one.</summary>
    public void OpenPopUpPage() => Node.Show();

    /// <summary>Closes the open dialog. If it belongs to the pop-up scene, unloads that.</summary>
    public void Close()
    {
        HidePanels();
        Node.Hide();
        if (IsPopUpScene)
            UnAdditive();
        if (Hub.Exists())
            Hub.OnPopUpPageClosed?.Invoke();
    }

    /// <summary>Unloads the scene that shows a single dialog on top of another scene. <see cref="Close"/> does this by itself.</summary>
    public void UnAdditive() => Scenes.Unload(UtilityData.popSceneName);

    /// <summary>
    /// Opens the dialog that asks whether to leave the game. Does nothing unless this page belongs to <see cref="UtilityData.popSceneName"/>, the scene that
    /// shows single dialogs on top of others.
    /// </summary>
    public void LoadGameExit() => OpenInPopUpScene(POPUPID.EXITCONFORMATIONPANEL);

    /// <summary>
    /// Opens the dialog that asks whether to leave the level. Does nothing unless this page belongs to <see cref="UtilityData.popSceneName"/>, the scene that
    /// shows single dialogs on top of others.
    /// </summary>
    public void LoadLevelExit()
    {
        if (CurrentActiveChallenge.IsInChallenge)
            PanelOf(POPUPID.QUIT_LEVEL_POP_UP)?.Child("Text")?.Get<Label>()?.Key = "LevelQuit_Challenge";
        OpenInPopUpScene(POPUPID.QUIT_LEVEL_POP_UP);
    }

    /// <summary>
    /// Closes the pop-up scene, and opens the dialog for rating the current chapter (<see cref="InAppReviewManager"/>). Does nothing if this page belongs to
    /// another scene.
    /// </summary>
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
        UtilityData.StorePageID = StorePageID.Coin; // Otherwise the store would later open with what the player didn't want to buy now.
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

    /// <summary>
    /// Opens a dialog if this page belongs to the pop-up scene. Does nothing otherwise: the pages of all scenes receive the events that lead here.
    /// </summary>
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
        SetRefillPopUpText();
        Node.Show();
        panel.Show();
    }

    private void HidePanels()
    {
        foreach (Node panel in Node.Children)
            panel.Hide();
    }
}
