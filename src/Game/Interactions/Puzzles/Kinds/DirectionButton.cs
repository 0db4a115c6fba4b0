using Engine;

namespace Quor_Common;

/// <summary>An arrow on a puzzle's board. When it is pressed, it raises <see cref="myEvent"/> with its direction.</summary>
public sealed class DirectionButton : PuzzleButton
{
    public LevelPuzzle manager = null!;
    public Direction value;
    public SceneEvent<Direction> myEvent = new();

    protected override LevelPuzzle Puzzle => manager;

    protected override void Press() => myEvent.Raise(value);
}
