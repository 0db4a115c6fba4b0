using Engine;
using Platform;

namespace Korb_Mirel;

/// <summary>A line on all social pages. It is shown while other players can't be reached, says why, and has buttons that help.</summary>
public sealed class HarbourStatusBar : Component
{
    public Node? LampIsOut; // Shown while the player is on this game's own server, and it is closed to others.
    public Node? NobodyAnswers; // Shown while the joined server doesn't answer, or is full.

    private static IHarbour Harbour => DataManager.Instance.Harbour;

    /// <summary>Opens this game's own server to others.</summary>
    public void OpenHarbour() => Page?.OpenHarbour();

    /// <summary>Asks the joined server again. If it answers now, loads this social page's list again; if not, shows a message that says so.</summary>
    public void TryAgain() => Scenes.Find<MainMenuUpdated>(Node)?.Open(_ => SocialNavigation.Refresh());

    public void LeaveHarbour() => Page?.LeaveHarbour();

    protected override void Enabled() => Show();

    protected override void EachFrame() => Show();

    private HarbourPage? Page => Scenes.Find<HarbourPage>(Node);

    private void Show()
    {
        LampIsOut?.IsOn = Harbour.State == HarbourState.Alone;
        NobodyAnswers?.IsOn = Harbour.State == HarbourState.Away;
    }
}
