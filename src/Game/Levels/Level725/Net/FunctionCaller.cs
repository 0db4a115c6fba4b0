using Engine;

namespace Quor_Common.Quor_Level_725;

/// <summary>An arrow in the puzzle with the torn net (<see cref="Manager"/>). A touch lets the spider run in its direction.</summary>
public sealed class FunctionCaller : Button
{
    public Manager manager = null!;
    public Direction value;

    public FunctionCaller() => Sound = null; // The puzzle plays a sound instead of the button.

    protected override void Created() => OnClick.Add(() => manager.ArrowClick(this));
}
