using Engine;

namespace Korb_Mirel;

/// <summary>Wins the levels of the small game that is open, by pointer alone: for tests, films and the authors' check.</summary>
public sealed class SolutionPlayer(ScriptedPlayer player)
{
    private ISolvableGame Game => player.App.Scenes.Find<ISolvableGame>()!;

    private EarnCoinManager? Manager => player.App.Scenes.Find<EarnCoinManager>();

    /// <summary>Some games leave their scene then.</summary>
    private bool HasWon => Manager is { HasWon: true } || player.App.Scenes.Find<ISolvableGame>() == null;

    /// <summary>Told before each touch; films take their pictures here.</summary>
    public event Action<SolutionTouch>? Touching;

    /// <summary>Opens a level and plays it until the win panel is there.</summary>
    /// <returns>What went wrong, or null.</returns>
    public string? Win(int level)
    {
        try
        {
            player.Until(() => Manager != null, "the overlay");
            Manager!.winPanel?.Hide();
            Game.OpenLevel(level);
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

    /// <summary>All touches of the solution of the level that is open.</summary>
    public void Play()
    {
        double start = player.App.Time.Now;
        using IEnumerator<SolutionTouch> touches = Game.Solve().GetEnumerator();
        while (true)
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
