namespace Quor_Common.Quor_Level_718;

/// <summary>What a bead was dyed with. Oda's colours only get lighter: a bead with all three lights is as white as one that has none.</summary>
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
    /// <summary>A light that is in it already adds nothing.</summary>
    public static Light Add(this Light bead, Light light) => (bead | light) == Light.All ? Light.White : bead | light;
}
