using System.Numerics;
using Engine;

namespace Korb_Mirel;

/// <summary>
/// Shows a rewarded ad on a curtain that covers the paused game. Each second, a light comes on; with the last one, the player has earned the reward, and the ad
/// closes a moment later. The player can close it earlier, without a reward.
/// </summary>
public sealed class RewardedAdPage : Component
{
    private const float SlideSeconds = 0.4f, SecondsAfterReward = 1;
    private const float MusicDecibels = -14; // Added to the player's volume while the ad is open.
    private const float PanelWidth = 20;

    public Node? Panel; // What slides in: the curtain with all that is on it.
    public Node? Shade; // Darkens the game beside the curtain, which doesn't cover all of an upright screen.
    public AdView? Ad;
    public List<Node> Lights = [];
    public Speaker? Sounds; // 0 to 4: a light comes on; 5: the reward is earned.

    private Action? _closed;

    public bool IsShown => _closed != null;

    public void Show(AdContent ad, Action earned, Action closed)
    {
        _closed = closed;
        Ad?.Show(ad);
        foreach (Node light in Lights)
            light.Hide();
        Panel?.Scale = new Vector2(ScreenSize.X / PanelWidth); // Barrows have a wider or narrower picture than all other scenes.
        Node.Show();
        Time.Scale = 0;
        App.Mixer.Music.Decibels += MusicDecibels;
        Run(Play(earned));
    }

    /// <summary>Closes the ad. If the player hasn't earned the reward yet, they don't get it. Called by the close button and the Escape key.</summary>
    public void Close()
    {
        if (!IsShown)
            return;
        StopRoutines();
        Run(SlideOut());
    }

    private IEnumerator<Wait?> Play(Action earned)
    {
        Panel?.Position = Above;
        Shade?.Alpha = 0;
        Shade?.FadeTo(1, SlideSeconds).InRealTime();
        yield return Panel?.MoveTo(Vector2.Zero, SlideSeconds, Ease.OutCubic).InRealTime();
        for (int i = 0; i < Lights.Count; i++)
        {
            yield return Wait.RealSeconds(1);
            Lights[i].Show();
            Sounds?.PlayOnce(i);
        }

        Sounds?.PlayOnce(Lights.Count);
        earned();
        yield return Wait.RealSeconds(SecondsAfterReward);
        BackKey.IgnoreLate(Node);
        yield return Wait.For(SlideOut());
    }

    /// <summary>Reports that the ad is closed, so that the game goes on, and moves the curtain with the ad off the screen.</summary>
    private IEnumerator<Wait?> SlideOut()
    {
        Action? closed = _closed;
        _closed = null;
        App.Mixer.Music.Decibels -= MusicDecibels;
        closed?.Invoke();
        Shade?.FadeTo(0, SlideSeconds).InRealTime();
        yield return Panel?.MoveTo(Above, SlideSeconds, Ease.InCubic).InRealTime();
        if (!IsShown)
            Node.Hide();
    }

    private Vector2 ScreenSize => App.Screen.Size / Screen.CanvasPerUnit;

    private Vector2 Above => new(0, ScreenSize.Y);
}
