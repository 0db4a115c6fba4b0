using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// The page that announces the newest chapter or small game. It opens by itself in the menu, unless the player has played that already or has bought days
/// without ads.
/// </summary>
public sealed class NewReleasePage : Component, IAutoOpenPage
{
    public Button? InstallNowBtn, RemindMeLaterBtn;
    public Node? NewRelasePanel;
    public Picture? image;
    public Label? Headline;

    /// <summary>The caption for a finished release, and that for a trial version. One of them is shown.</summary>
    public Node? newReleasetext, betaReleasetext;

    private static DataManager Hub => DataManager.Instance;

    private static string Newest => UtilityData.defaultPromotionImgUrl;

    public bool IsDue => Hub.gameData is { IsFrontPageDue: true, noAds: false } && GameLink.Read(Newest) is { IsAvailable: true, IsKnown: false };

    /// <summary>
    /// Opens the page, whether or not it is due (<see cref="IsDue"/>). It won't open again for the same announcement, whatever the player answers.
    /// </summary>
    public void AutoOpen()
    {
        Hub.gameData.IsFrontPageDue = false;
        Hub.gameData.newPromotionIndex = UtilityData.lastPromotionIndex;
        Hub.SaveGameData();
        NewRelasePanel?.Show();
        UiUpdate();
    }

    public void InstallNow()
    {
        NewRelasePanel?.Hide();
        GameLink.Open(Newest);
    }

    public void RemindMeLater() => NewRelasePanel?.Hide();

    protected override void Enabled() => Hub.OnUIUpdate += UiUpdate;

    protected override void Started()
    {
        InstallNowBtn?.OnClick.Add(InstallNow);
        RemindMeLaterBtn?.OnClick.Add(RemindMeLater);
    }

    protected override void Disabled()
    {
        if (Hub.Exists())
            Hub.OnUIUpdate -= UiUpdate;
    }

    private void UiUpdate()
    {
        if (GameLink.Read(Newest) is { } place)
        {
            image?.Art = place.Picture;
            Headline?.Key = place.TitleKey;
        }

        bool isFinished = UtilityData.checkNewReleaseOrBetaRelease == "1";
        if (!isFinished && UtilityData.checkNewReleaseOrBetaRelease != "2")
            return;
        newReleasetext?.IsOn = isFinished;
        betaReleasetext?.IsOn = !isFinished;
    }
}
