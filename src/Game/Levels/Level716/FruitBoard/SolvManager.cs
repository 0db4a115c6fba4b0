using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_716;

/// <summary>
/// The fruit puzzle, which locks a cabinet of jam. The player turns a round board until a wooden fruit lies under the spout, and shakes the board: the fruit
/// rolls into its jar. A slide closes one side of the spout. Solved when all fruit are in their jars.
/// </summary>
public sealed class SolvManager : LevelPuzzle
{
    private const float FruitSpeed = 10;
    private const float ShakeSeconds = 1, SlideSeconds = 0.5f;

    public OvlpMak olmk = null!;

    /// <summary>Object that shakes when the player pulls the lever: the board. If the slide blocks a fruit, the slide shakes instead.</summary>
    public Node PlayrectTransform = null!;

    /// <summary>The round board of the fruit puzzle. The fruit that lie on it are its children.</summary>
    public Node fruitToken = null!;

    /// <summary>The wooden fruit that the player has to get into their jars, in any order.</summary>
    public Node[] allObject = [];

    /// <summary>
    /// The slide that closes one side of the spout through which fruit leave the board, in the beginning the left one. If null, both are open.
    /// </summary>
    public Node? slide;

    /// <summary>Plays sounds by their index. 0: a fruit rolls to its jar.</summary>
    public AudioManager? audioManager;

    /// <summary>Plays sounds by their index. 0: the board shakes; 1: it turns; 2: a fruit falls into its jar; 3: the slide blocks a fruit.</summary>
    public AudioManager? audioManager2;

    public SolvingManager solvingManager = null!;

    // After a skip, or when the player returns to the solved puzzle, skipframe is shown instead of ogFrame: an empty board, and all fruit in their jars.
    public Node? ogFrame;
    public Node? skipframe;

    private Vector2[] _starts = [];
    private Tween? _shake;
    private bool _isRightOpen = true;

    /// <summary>Whether the player can turn and shake the board now.</summary>
    public bool CanMove => solvingManager.CanShowSolvingCanvas && IsTouchable;

    /// <summary>Whether a fruit is rolling to its jar.</summary>
    public bool isMoving => IsMoving;

    protected internal override PuzzleHost? Host => solvingManager;
    protected override string SolvedFlag => "BG3CustomSolvinghasCompleted";
    protected override int SolvedHint => Hint.Fruit;
    protected override float CompletionDelaySeconds => 0.5f;

    /// <summary>Moves the slide, so that fruit can only leave to the side to which the board was turned last. Called when the board begins to turn.</summary>
    /// <param name="degrees">Below 0 if the board turns clockwise, to the right.</param>
    public void OnTurnStarted(float degrees)
    {
        _shake?.Finish();
        SetSlide(degrees < 0);
        audioManager2?.StartPlayingAudio(1);
    }

    /// <summary>Shakes the board, and the fruit under the spout rolls to its jar. If the slide blocks the fruit, only the slide shakes.</summary>
    public void GoForPoint()
    {
        if (!AcceptsTouch(GoForPoint) || !CanMove)
            return;
        _shake?.Finish();
        fruitToken.Get<RotateParent>()?.FinishTurn();
        audioManager2?.StartPlayingAudio(0);
        SymbolMove? fruit = olmk.OverlapmakerToGetObject();
        if (fruit != null && !CanLeave(fruit))
        {
            _shake = slide!.PunchScale(ShakeSeconds / 2, 0.35f);
            audioManager2?.StartPlayingAudio(3);
        }
        else if (fruit != null)
        {
            _shake = PlayrectTransform.ShakePosition(ShakeSeconds, 0.1f);
            audioManager?.audioSource?.Loop = true;
            audioManager?.StartPlayingAudio(0);
            Roll(fruit, 0);
        }
        else
        {
            _shake = PlayrectTransform.ShakeTurn(ShakeSeconds, 10);
        }
    }

    protected override void EachFrame() => PauseWhileCovered(audioManager);

    protected override void SetInitialState()
    {
        StopRollSound();
        _shake?.Finish();
        fruitToken.StopTweens();
        fruitToken.Turn = 0; // The solution that the player can buy counts the turns from here.
        for (int i = 0; i < _starts.Length; i++)
        {
            Node fruit = allObject[i];
            fruit.SetParent(fruitToken);
            fruit.StopTweens();
            fruit.Position = _starts[i];
            fruit.Turn = 0;
            fruit.Get<SymbolMove>()!.reached = false;
        }
    }

    protected override void SetSolvedState()
    {
        StopRollSound();
        ogFrame?.Hide();
        skipframe?.Show();
    }

    protected override void Prepare() => _starts = [.. allObject.Select(fruit => fruit.Position)];

    private bool CanLeave(SymbolMove fruit) =>
        slide == null || fruit.maxPoints[^1].WorldPosition.X > olmk.Node.WorldPosition.X == _isRightOpen;

    private void SetSlide(bool isRightOpen)
    {
        if (slide == null || isRightOpen == _isRightOpen)
            return;
        _isRightOpen = isRightOpen;
        slide.MoveTo(slide.Position with { X = -slide.Position.X }, SlideSeconds, Ease.InOutSine);
    }

    /// <summary>Lets a fruit roll to its jar.</summary>
    /// <param name="next">Index of the point in <see cref="SymbolMove.maxPoints"/> to which the fruit rolls now.</param>
    private void Roll(SymbolMove fruit, int next)
    {
        Node node = fruit.Node;
        if (next < fruit.maxPoints.Length)
        {
            Vector2 point = fruit.maxPoints[next].WorldPosition;
            TrackMove(node.MoveToWorld(point, Vector2.Distance(node.WorldPosition, point) / FruitSpeed, Ease.Linear)).Then(() => Roll(fruit, next + 1));
            return;
        }

        node.SetParent(fruit.maxPoints[^1]);
        node.PunchScale();
        fruit.reached = true;
        audioManager2?.StartPlayingAudio(2);
        StopRollSound();
        if (allObject.All(symbol => symbol.Get<SymbolMove>()!.reached))
            Solve();
    }

    private void StopRollSound() => audioManager?.audioSource?.Loop = false;
}
