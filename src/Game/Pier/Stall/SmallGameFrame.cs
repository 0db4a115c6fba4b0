using System.Numerics;
using Engine;
using Quor_Common;

namespace Korb_Mirel;

/// <summary>What stands round every small game. It has the buttons that the game has given something to do, and tells the stake: what a win would pay now.</summary>
public sealed class SmallGameFrame : Component
{
    public Label? Level, Count, StakeNumber;
    public List<Node> StakeStars = [];

    /// <summary>Shown only if something listens to them.</summary>
    public List<Button> Buttons = [];

    public Particles? Sand;

    /// <summary>Who speaks when something went wrong, and what.</summary>
    public Art? Keeper;
    [TextKey]
    public string FailureText = "";

    private const float BannerDelaySeconds = 3; // The game is seen first.

    private int _stake = -1;

    /// <summary>Three lit stars or fewer, or any number. A game that doesn't set it has none.</summary>
    public int Stake
    {
        get => _stake;
        set
        {
            _stake = value;
            StakeNumber?.Node.Parent!.Show();
            bool isNumber = value > StakeStars.Count || StakeNumber is { Node.IsOn: true };
            StakeNumber?.Node.IsOn = isNumber;
            StakeNumber?.Text = $"{value}";
            for (int i = 0; i < StakeStars.Count; i++)
            {
                StakeStars[i].IsOn = !isNumber;
                StakeStars[i].Alpha = i < value ? 1 : 0.25f;
            }
        }
    }

    /// <summary>Whether a touch there is meant for the game, not for a button or panel over it. For games that ask the pointer themselves.</summary>
    public bool IsUncovered(Vector2 place) => App.Pointer.At(place) is not { } thing || (thing.Scene == Node.Scene && thing.FindAbove<Canvas>() == null);

    /// <param name="place">On the screen.</param>
    public void ThrowSand(Vector2 place)
    {
        Sand?.Node.WorldPosition = place;
        Sand?.Play();
    }

    /// <summary>For a game that can't be won any more, though it hasn't ended.</summary>
    public void PointAtReplay() => Buttons.Find(button => button.Node.Name == "Replay")?.Node.PunchScale(0.5f, 0.25f, 4);

    protected override void Created()
    {
        StakeNumber?.Node.Parent!.Hide();
    }

    /// <summary>Games may give a button its work when they start, so it waits for them.</summary>
    protected override void Started()
    {
        Run(ShowUsedButtons());
        Later(BannerDelaySeconds, () => Node.Scene!.Find<EarnedCoinsPuzzleManager>()?.ShowBannerAds(MiniGameBannerPos.Top)); // On the awning, if the game has one.
    }

    private IEnumerator<Wait?> ShowUsedButtons()
    {
        yield return null;
        Level?.Node.Parent!.IsOn = Level.Text != "";
        foreach (Button button in Buttons)
            button.Node.IsOn = button.OnClick.HasListeners;
    }
}
