using Engine;

namespace Quor_Common.Quor_Level_716;

/// <summary>Breakfast for everybody: five guests, one after the other. What they order and how long they wait is the customers' affair.</summary>
public sealed class Wyx_01_Mini_Manager : LevelPuzzle
{
    private const int HintId = 19;

    /// <summary>The food in the player's hand may still be served.</summary>
    public bool canPlay;

    /// <summary>Time passes: the game is neither held, lost nor won.</summary>
    public bool ALplay;

    public MiniGameManager? miniGameManager;
    public Wyx_01_Mini_Charcter charcter = null!;

    /// <summary>Shown while no guest is being served.</summary>
    public Node? sceneObjecta;

    /// <summary>Something picked up, something put down.</summary>
    public AudioManager? audioManager;
    public List<Wyx_01_Mini_PC> playerController = [];

    private bool _isLost;

    protected override PuzzleHost? Host => miniGameManager;
    protected override string SolvedFlag => "MiniGameHasCompleted";
    protected override float FinishSeconds => 0.5f;

    public void Stopandcontinue(bool value) => ALplay = value && !_isLost && !IsSolved;

    public void Reset() => Restart();

    public void Skip()
    {
        Hints?.CompleteGivenHints(HintId);
        SkipToEnd();
    }

    public void WinChecker()
    {
        End();
        Hints?.CompleteGivenHints(HintId);
        Solve();
    }

    public void Lose()
    {
        End();
        _isLost = true;
        miniGameManager?.OnMiniGameLost.Raise();
    }

    protected override void PutToStart()
    {
        charcter.Restart();
        canPlay = false;
        ALplay = true;
        _isLost = false;
        playerController.ForEach(static food => food.PutBack());
    }

    protected override void PutToEnd()
    {
        charcter.SetOff();
        End();
    }

    protected override void Enabled() => sceneObjecta?.Hide();

    private void End()
    {
        canPlay = ALplay = false;
        charcter.StopTimer();
        playerController.ForEach(static food => food.PutBack());
    }
}
