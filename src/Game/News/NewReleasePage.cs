using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>The front page of the Gazette: the newest thing, for who hasn't been there.</summary>
public sealed class NewReleasePage : Component, IAutoOpenPage
{
    public Button? InstallNowBtn, RemindMeLaterBtn;
    public Node? NewRelasePanel;
    public Picture? image;
    public Label? Headline;

    /// <summary>One for what is finished, one for what is still tried out.</summary>
    public Node? newReleasetext, betaReleasetext;

    private static DataManager Hub => DataManager.Instance;

    private static string Newest => UtilityData.defaultPromotionImgUrl;

    public bool IsDue => Hub.gameData.IsFrontPageDue && GameLink.Read(Newest) is { IsAvailable: true, IsKnown: false };

    /// <summary>Whatever the player does with it, it doesn't come again until there is something newer.</summary>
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
