using System.Numerics;
using Engine;
using Quor_Common;

namespace Korb_Mirel;

/// <summary>
/// The frame round every small game: its buttons, the number of the level, and the stake, which is the number of stars that a win would pay now.
/// </summary>
public sealed class SmallGameFrame : Component
{
    public Label? Level, Count, StakeNumber; // Count is for a number of the game's own. StakeNumber shows a stake that is too high for StakeStars.
    public List<Node> StakeStars = [];

    /// <summary>
    /// Buttons that a game can use, in this order: to begin again, to read the rules, for a hint, and for the walkthrough that shows how the level is won.
    /// Buttons without a listener are hidden.
    /// </summary>
    public List<Button> Buttons = [];

    public Particles? Sand;

    /// <summary>Portrait on the panel after a lost level, such as the baker in Turnover. Null for the panel's usual picture.</summary>
    public Art? Keeper;

    /// <summary>Sentence on the panel after a lost level. Empty for the panel's usual one.</summary>
    [TextKey]
    public string FailureText = "";

    private const float BannerDelaySeconds = 3; // The player sees the game first.

    private int _stake = -1;

    /// <summary>
    /// How many stars a win would pay now. Up to three are shown as stars. From the first higher stake on, a number is shown instead. While a game doesn't set
    /// it, it is −1 and hidden.
    /// </summary>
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

    /// <summary>
    /// Whether no button or panel lies over a place, so that a touch there is meant for the game. For games that read the pointer themselves.
    /// </summary>
    /// <param name="place">In units from the middle of the screen, like <see cref="Pointer.Position"/>.</param>
    public bool IsUncovered(Vector2 place) => App.Pointer.At(place) is not { } thing || (thing.Scene == Node.Scene && thing.FindAbove<Canvas>() == null);

    /// <summary>Plays a small cloud of sand.</summary>
    /// <param name="place">In units from the middle of the screen, like <see cref="Pointer.Position"/>.</param>
    public void ThrowSand(Vector2 place)
    {
        Sand?.Node.WorldPosition = place;
        Sand?.Play();
    }

    /// <summary>Lets the replay button pulse. For levels that can't be won any more although they haven't ended.</summary>
    public void PointAtReplay() => Buttons.Find(button => button.Node.Name == "Replay")?.Node.PunchScale(0.5f, 0.25f, 4);

    protected override void Created()
    {
        StakeNumber?.Node.Parent!.Hide();
    }

    protected override void Started()
    {
        Run(ShowUsedButtons());
        Later(BannerDelaySeconds, () => Node.Scene!.Find<EarnedCoinsPuzzleManager>()?.ShowBannerAds(MiniGameBannerPos.Top)); // The ad covers only the awning.
    }

    private IEnumerator<Wait?> ShowUsedButtons()
    {
        yield return null; // Games may add their listeners when they start.
        Level?.Node.Parent!.IsOn = Level.Text != "";
        foreach (Button button in Buttons)
            button.Node.IsOn = button.OnClick.HasListeners;
    }
}
