using Engine;

namespace Quor_Common.Quor_Level_716;

/// <summary>Breakfast for everybody: five guests, one after the other. What they order and how long they wait is the customers' affair.</summary>
public sealed class Wyx_01_Mini_Manager : LevelPuzzle
{
    /// <summary>The food in the player's hand may still be served.</summary>
    public bool canPlay;

    /// <summary>Time passes: the game is neither held, lost nor won.</summary>
    public bool ALplay => !IsPaused && !_isOver;

    public MiniGameManager? miniGameManager;
    public Wyx_01_Mini_Charcter charcter = null!;

    /// <summary>Shown while no guest is being served.</summary>
    public Node? sceneObjecta;

    /// <summary>Something picked up, something put down.</summary>
    public AudioManager? audioManager;
    public List<Wyx_01_Mini_PC> playerController = [];

    private bool _isOver;

    protected internal override PuzzleHost? Host => miniGameManager;
    protected override string SolvedFlag => "MiniGameHasCompleted";
    protected override int SolvedHint => Hint.Latch;
    protected override float CompletionDelaySeconds => 0.5f;

    public void WinChecker()
    {
        End();
        Solve();
    }

    public void Lose()
    {
        End();
        miniGameManager?.OnMiniGameLost.Raise();
    }

    /// <summary>New candles were bought: everybody waits again.</summary>
    public void GoOn()
    {
        _isOver = false;
        charcter.LightNewCandles();
    }

    protected override void SetInitialState()
    {
        charcter.Restart();
        canPlay = false;
        _isOver = false;
        playerController.ForEach(static food => food.PutBack());
    }

    protected override void SetSolvedState()
    {
        charcter.SetOff();
        End();
    }

    protected override void Enabled() => sceneObjecta?.Hide();

    private void End()
    {
        canPlay = false;
        _isOver = true;
        charcter.StopTimer();
        playerController.ForEach(static food => food.PutBack());
    }
}
