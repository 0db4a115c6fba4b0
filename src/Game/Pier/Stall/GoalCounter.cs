using Engine;
using Quor_Common;

namespace Korb_Mirel;

/// <summary>Divides an endless small game into levels. A level is won when the player has done something a number of times, such as burst bubbles.</summary>
public sealed class GoalCounter : Component
{
    private const int MaxStars = 3;

    public EarnedCoinsPuzzleManager? Host;
    public SmallGameFrame? Stall;
    public Label? Number, Count; // Number of the level, and how often the player still has to do what it asks for.
    public int Levels = 1; // How many there are. After the last one comes the first.
    public Node? Note; // Explains what is counted. Shown on the first level until it has happened once.

    private int _attempts; // How often the level was begun.
    private int _left; // How often the player still has to do what the level asks for.

    public int Level { get; private set; } = 1;

    private int Stars => Math.Max(1, MaxStars + 1 - _attempts);

    /// <summary>Sets the level to the one that the player has reached. The caller then begins it by <see cref="Begin"/>.</summary>
    public void OpenSaved() => Open((Host?.GetCurrentEarnedCoinsPuzzleState() ?? 0) + 1);

    /// <summary>Sets the level. The caller then begins it by <see cref="Begin"/>.</summary>
    /// <param name="level">From 1. Levels that don't exist become 1.</param>
    public void Open(int level)
    {
        Level = level >= 1 && level <= Levels ? level : 1;
        _attempts = 0;
        Number?.Text = $"{Level}";
    }

    /// <summary>
    /// Sets the next level, or the first one after the last, and saves that the player has reached it. The caller then begins it by <see cref="Begin"/>.
    /// </summary>
    public void OpenNext()
    {
        Open(Level + 1);
        Host?.SaveCurrentEarnedCoinsPuzzleState(Level - 1);
    }

    /// <summary>
    /// Begins the level that <see cref="Open"/> has set. Each further call without <see cref="Open"/> is a new attempt: it lowers the reward by a star, but at
    /// least one is left.
    /// </summary>
    /// <param name="times">How often the player must do what the level asks for.</param>
    public void Begin(int times)
    {
        _attempts++;
        _left = times;
        Note?.IsOn = Level == 1;
        Show();
        Stall?.Stake = Stars;
    }

    /// <summary>Call this each time the player has done what the level asks for. After the last time, the win panel opens a second later.</summary>
    /// <returns>Whether the level is won.</returns>
    public bool CountOne()
    {
        _left--;
        Note?.Hide();
        Show();
        if (_left > 0)
            return false;
        Host?.AnnounceWin(OpenWinPanel);
        Later(1.1f, OpenWinPanel); // The player sees the last move first.
        return true;
    }

    private void OpenWinPanel() => Host?.ShowCoinCollectEffect(Stars, 2f);

    private void Show() => Count?.Text = $"{Math.Max(0, _left)}";
}
