using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_724;

/// <summary>
/// The returns trolley. The player puts cards into its post and sends it off; it has to stop below the gap, not only to pass it.
/// Where no rail goes on, it stays and takes the next step.
/// </summary>
public sealed class Manager : LevelPuzzle
{
    /// <summary>The post's slots, in the order in which they are filled.</summary>
    public Picture[] srPoints = [];

    /// <summary>Where the cards have brought the trolley in the player's mind.</summary>
    public Points currentPoints = null!;

    public Points startPoint = null!;
    public Points endPoint = null!;
    public Node player = null!;

    /// <summary>Units per second.</summary>
    public float speed;

    // What is there when it has arrived, and what only before.
    public Node? toShow;
    public Node? toHide;

    /// <summary>A card, and the trolley setting off.</summary>
    public AudioManager? audioManager;

    private readonly Queue<Vector2> _path = [];

    /// <summary>How many slots are filled.</summary>
    public int clickCount { get; private set; }

    /// <summary>It takes cards, and can be sent.</summary>
    public bool canPlay => IsTouchable;

    protected override string SolvedFlag => "puzzle_completed";

    public void CanPlay(bool value) => IsHeld = !value;

    public void RestartGame() => Restart();

    public void SkipGame() => SkipToEnd();

    public void ArrowClick(FunctionCaller card)
    {
        if (!canPlay || clickCount == srPoints.Length)
            return;
        srPoints[clickCount++].Art = card.Picture?.Art;
        foreach (int direction in card.values)
        {
            if (currentPoints.Neighbour(direction) is not { } next)
                continue;
            _path.Enqueue(next.Node.WorldPosition);
            currentPoints = next;
        }
    }

    public void PlayBTNClick(FunctionCaller lever)
    {
        if (!canPlay)
            return;
        audioManager?.StartPlayingAudio(1);
        RunOn();
    }

    protected override void Prepare() => PutToStart();

    protected override void PutToStart()
    {
        foreach (Picture slot in srPoints)
            slot.Art = null;
        _path.Clear();
        clickCount = 0;
        currentPoints = startPoint;
        player.WorldPosition = startPoint.Node.WorldPosition;
        toShow?.Hide();
        toHide?.Show();
    }

    protected override void PutToEnd()
    {
        player.WorldPosition = endPoint.Node.WorldPosition;
        toHide?.Hide();
        toShow?.Show();
    }

    private void RunOn()
    {
        if (_path.TryDequeue(out Vector2 next))
        {
            Move(player.MoveToWorld(next, Vector2.Distance(player.WorldPosition, next) / speed, Ease.Linear)).Then(RunOn);
        }
        else if (currentPoints == endPoint)
        {
            PutToEnd();
            Solve();
        }
        else
        {
            Restart();
        }
    }
}
