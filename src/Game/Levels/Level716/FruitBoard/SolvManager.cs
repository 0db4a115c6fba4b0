using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_716;

/// <summary>
/// Wooden fruit on a round board. The player turns one under the spout and shakes the board, and the fruit runs down its gutter into its jar.
/// </summary>
public sealed class SolvManager : LevelPuzzle
{
    private const float SlideSpeed = 10;
    private const float ShakeSeconds = 1, SlideSeconds = 0.5f;

    public OvlpMak olmk = null!;

    /// <summary>What the lever shakes.</summary>
    public Node PlayrectTransform = null!;

    /// <summary>The fruit lie on it until they are shaken off.</summary>
    public Node fruitToken = null!;
    public Node[] allObject = [];

    /// <summary>Closes the way out at one side of the spout. In the beginning, at the left.</summary>
    public Node? slide;

    /// <summary>Sliding.</summary>
    public AudioManager? audioManager;

    /// <summary>Shaking, turning, a fruit that falls into its jar, and one that can't get out.</summary>
    public AudioManager? audioManager2;

    public SolvingManager solvingManager = null!;

    // After a skip the second is shown in place of the first.
    public Node? ogFrame;
    public Node? skipframe;

    private Vector2[] _starts = [];
    private Tween? _shake;
    private Routine? _slide;
    private bool _isBlocking;
    private bool _isRightFree = true;

    /// <summary>The board may be turned and shaken now.</summary>
    public bool CanMove => solvingManager.CanShowSolvingCanvas && IsTouchable && !isMoving;

    /// <summary>A fruit is on its way.</summary>
    public bool isMoving => _slide is { IsRunning: true };

    protected internal override PuzzleHost? Host => solvingManager;
    protected override string SolvedFlag => "BG3CustomSolvinghasCompleted";
    protected override int SolvedHint => Hint.Fruit;
    protected override float CompletionDelaySeconds => 0.5f;

    /// <summary>The board is about to turn, and takes the slide along: fruit can only leave to the side to which it was turned last.</summary>
    public void TellTurn(float degrees)
    {
        _shake?.Finish();
        SetSlide(degrees < 0);
        audioManager2?.StartPlayingAudio(1);
    }

    public void GoForPoint()
    {
        if (!CanMove)
            return;
        _shake?.Finish();
        fruitToken.Get<RotateParent>()?.FinishTurn();
        audioManager2?.StartPlayingAudio(0);
        SymbolMove? fruit = olmk.OverlapmakerToGetObject();
        if (fruit != null && !IsFree(fruit))
        {
            _shake = slide!.PunchScale(ShakeSeconds / 2, 0.35f);
            audioManager2?.StartPlayingAudio(3);
        }
        else if (fruit != null)
        {
            _shake = PlayrectTransform.ShakePosition(ShakeSeconds, 0.1f);
            _slide = Run(Slide(fruit));
        }
        else
        {
            _shake = PlayrectTransform.ShakeTurn(ShakeSeconds, 10);
        }
    }

    protected override void SetInitialState()
    {
        EndSlide();
        for (int i = 0; i < _starts.Length; i++)
        {
            Node fruit = allObject[i];
            fruit.SetParent(fruitToken);
            fruit.Position = _starts[i];
            fruit.Turn = -fruitToken.Turn;
            fruit.Get<SymbolMove>()!.reached = false;
        }
    }

    protected override void SetSolvedState()
    {
        EndSlide();
        ogFrame?.Hide();
        skipframe?.Show();
    }

    protected override void Prepare() => _starts = [.. allObject.Select(fruit => fruit.Position)];

    /// <summary>Who leaves finds the fruit on the board again.</summary>
    protected override void Disabled() => Leave();

    private bool IsFree(SymbolMove fruit) =>
        slide == null || fruit.maxPoints[^1].WorldPosition.X > olmk.Node.WorldPosition.X == _isRightFree;

    private void SetSlide(bool isRightFree)
    {
        if (slide == null || isRightFree == _isRightFree)
            return;
        _isRightFree = isRightFree;
        slide.MoveTo(slide.Position with { X = -slide.Position.X }, SlideSeconds, Ease.InOutSine);
    }

    private IEnumerator<Wait?> Slide(SymbolMove fruit)
    {
        Block(true);
        audioManager?.audioSource?.Loop = true;
        audioManager?.StartPlayingAudio(0);

        Node node = fruit.Node;
        foreach (Node point in fruit.maxPoints)
        {
            float way = Vector2.Distance(node.WorldPosition, point.WorldPosition);
            yield return TrackMove(node.MoveToWorld(point.WorldPosition, way / SlideSpeed, Ease.Linear));
        }

        node.SetParent(fruit.maxPoints[^1]);
        node.PunchScale();
        fruit.reached = true;
        audioManager2?.StartPlayingAudio(2);
        EndSlide();
        if (allObject.All(symbol => symbol.Get<SymbolMove>()!.reached))
            Solve();
    }

    private void EndSlide()
    {
        audioManager?.audioSource?.Loop = false;
        Block(false);
    }

    /// <summary>Holds off all touches while a fruit slides. What others hold off stays so.</summary>
    private void Block(bool value)
    {
        if (_isBlocking == value)
            return;
        _isBlocking = value;
        BaseLevelManager.SetFullScreenCanvasState(value);
    }
}
