using Engine;

namespace Quor_Common.Quor_Level_725;

/// <summary>An arrow, which sends the spider its way.</summary>
public sealed class FunctionCaller : Button
{
    public Manager manager = null!;
    public Direction value;

    public FunctionCaller() => Sound = null; // The board makes the sound.

    protected override void Created() => OnClick.Add(() => manager.ArrowClick(this));
}
