namespace Quor_Common.Quor_Level_718;

/// <summary>The lights with which a glass bead was dyed. They mix like real light: a bead with all three is white, like one that has none.</summary>
[Flags]
public enum Light
{
    White = 0,
    Red = 1,
    Green = 2,
    Blue = 4,
    All = Red | Green | Blue,
}

public static class Lights
{
    /// <summary>
    /// Dyes a bead with one more light. If the bead has that light already, nothing changes. With the third light, it is white again, as if it had none.
    /// </summary>
    public static Light Add(this Light bead, Light light) => (bead | light) == Light.All ? Light.White : bead | light;
}
