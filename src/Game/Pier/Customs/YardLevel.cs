using Engine;

namespace Quor_Common.EyesBlade;

/// <summary>A level of Held at Customs: its pieces and a solution. The command <c>workbench stalls</c> has written both.</summary>
public sealed class YardLevel : Component
{
    public string Board = ""; // In the format of YardText.
    public string Solution = ""; // The pushes that win the level, in the format of YardPush.
}
