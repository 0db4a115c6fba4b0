using Engine;

namespace Quor_Common.Quor_Level_716;

/// <summary>
/// The breakfast game, with which the first level ends: the player serves five guests, one after the other, what they order. Won when all are served, lost
/// after three mistakes, when a guest has waited too long, or when the time for the whole game is up. <see cref="Wyx_01_Mini_Charcter"/> handles the guests.
/// </summary>
public sealed class Wyx_01_Mini_Manager : LevelPuzzle
{
    /// <summary>
    /// Whether the food that the player holds can still be served. False once it was, until the player picks up food again or the next guest has arrived.
    /// </summary>
    public bool canPlay;

    /// <summary>Whether the game is running: it is neither paused, lost nor won.</summary>
    public bool ALplay => !IsPaused && !_isOver;

    public MiniGameManager? miniGameManager;
    public Wyx_01_Mini_Charcter charcter = null!;

    /// <summary>Thought bubble beside the counter. Shown from when a guest leaves until the next one has arrived.</summary>
    public Node? sceneObjecta;

    /// <summary>Says on the page after a loss whether the player has made too many mistakes, or time has run out.</summary>
    public Label? LossReason;

    /// <summary>Plays sounds by their index. 0: food is picked up; 1: the player lets go of it.</summary>
    public AudioManager? audioManager;

    /// <summary>The food on the counter, in any order.</summary>
    public List<Wyx_01_Mini_PC> playerController = [];

    private bool _isOver;

    protected internal override PuzzleHost? Host => miniGameManager;
    protected override string SolvedFlag => "MiniGameHasCompleted";
    protected override int SolvedHint => Hint.Latch;
    protected override float CompletionDelaySeconds => 0.5f;

    /// <summary>Ends the game as won. Called when the last guest is served.</summary>
    public void WinChecker()
    {
        End();
        Solve();
    }

    /// <param name="isTimeUp">Whether a candle has burnt down, or the time for the whole game is up. Otherwise, the player has made too many mistakes.</param>
    public void Lose(bool isTimeUp)
    {
        End();
        LossReason?.Key = isTimeUp ? "Time_Up" : "L716_ThreeMistakes";
        miniGameManager?.OnMiniGameLost.Raise();
    }

    /// <summary>Continues a lost game. Called when the player has paid for that.</summary>
    public void GoOn()
    {
        _isOver = false;
        charcter.ContinueAfterLoss();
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
