using Engine;

namespace Quor_Common.EyesBlade;

/// <summary>A level as <c>workbench stalls</c> has made it: see <see cref="YardText"/> for the board, <see cref="YardPush"/> for what wins it.</summary>
public sealed class YardLevel : Component
{
    public string Board = "";
    public string Solution = "";
}
