using Engine;
using Quor_Common;

namespace Korb_Mirel;

/// <summary>Gives levels to a game that would go on for ever: one is won when something was done so many times. Without a goal, such a game never ends.</summary>
public sealed class GoalCounter : Component
{
    private const int MaxStars = 3;

    public EarnedCoinsPuzzleManager? Host;
    public SmallGameFrame? Stall;
    public Label? Number, Count;
    public int Levels = 1;
    public Node? Note; // Tells a newcomer what is counted, until it has happened.

    private int _attempts;
    private int _left;

    public int Level { get; private set; } = 1;

    private int Stars => Math.Max(1, MaxStars + 1 - _attempts);

    /// <summary>Where the player was.</summary>
    public void OpenSaved() => Open((Host?.GetCurrentEarnedCoinsPuzzleState() ?? 0) + 1);

    public void Open(int level)
    {
        Level = level >= 1 && level <= Levels ? level : 1;
        _attempts = 0;
        Number?.Text = $"{Level}";
    }

    public void OpenNext()
    {
        Open(Level + 1);
        Host?.SaveCurrentEarnedCoinsPuzzleState(Level - 1);
    }

    /// <summary>Each new beginning costs a star, but the last.</summary>
    public void Begin(int times)
    {
        _attempts++;
        _left = times;
        Note?.IsOn = Level == 1;
        Show();
        Stall?.Stake = Stars;
    }

    /// <summary>It was done once more.</summary>
    /// <returns>Whether that was enough.</returns>
    public bool CountOne()
    {
        _left--;
        Note?.Hide();
        Show();
        if (_left > 0)
            return false;
        Later(1.1f, () => Host?.ShowCoinCollectEffect(Stars, 2f)); // It is seen first.
        return true;
    }

    private void Show() => Count?.Text = $"{Math.Max(0, _left)}";
}
