using Engine;

namespace Korb_Mirel;

/// <summary>
/// Plays the solutions of the open small game with a simulated pointer. Used by tests, by <c>workbench stalls check</c>, and to make walkthroughs.
/// </summary>
public sealed class SolutionPlayer(ScriptedPlayer player)
{
    private ISolvableGame Game => player.App.Scenes.Find<ISolvableGame>()!;

    private EarnCoinManager? Manager => player.App.Scenes.Find<EarnCoinManager>();

    /// <summary>Whether the win panel is open, or the game has left its scene, as some do after a win.</summary>
    private bool HasWon => Manager is { HasWon: true } || player.App.Scenes.Find<ISolvableGame>() == null;

    /// <summary>Raised before each touch. The pictures of a walkthrough are taken at that moment.</summary>
    public event Action<SolutionTouch>? Touching;

    /// <summary>Opens a level and plays it. Returns when it is won or something went wrong.</summary>
    /// <param name="level">From 1.</param>
    /// <returns>What went wrong; null if the level was won without an error.</returns>
    public string? Win(int level)
    {
        try
        {
            player.Until(() => Manager != null, "the overlay");
            Manager!.winPanel?.Hide();
            Game.OpenLevel(level);
            player.App.Pointer.AcceptSecondClick(); // The first touch may come right after the last one of the level before, and meet the same place.
            player.Frame();
            Play();
            player.Until(() => HasWon, "the win");
        }
        catch (TimeoutException trouble)
        {
            return trouble.Message;
        }

        return player.TakeFaults() is [var fault, ..] ? fault.Message : null;
    }

    /// <summary>
    /// Plays the solution of the level that is open, which must be at its start. Returns after the last touch, or as soon as the level is won.
    /// </summary>
    /// <param name="maxTouches">Returns right after so many touches, without waiting for what they lead to.</param>
    public void Play(int maxTouches = int.MaxValue)
    {
        double start = player.App.Time.Now;
        using IEnumerator<SolutionTouch> touches = Game.Solve().GetEnumerator();
        for (int left = maxTouches; left > 0; left--)
        {
            player.Until(() => HasWon || Game.IsReady, "the game to be ready for the next touch");
            if (HasWon || !touches.MoveNext())
                return;
            SolutionTouch touch = touches.Current;
            player.Until(() => player.App.Time.Now - start >= touch.At, "the moment of the next touch");
            Touching?.Invoke(touch);
            if (touch.Way is [var place])
                player.Tap(place);
            else
                player.Drag(touch.Way[0], touch.Way.AsSpan(1));
        }
    }
}
