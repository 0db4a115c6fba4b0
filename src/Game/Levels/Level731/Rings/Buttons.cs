using Engine;

namespace Quor.Common.Quor_Level_Yrk_8_Puzzle_01;

/// <summary>A key of the double lenses' puzzle. It turns certain rings, each always to the same angle.</summary>
public sealed class Buttons : Quor_Common.PuzzleButton
{
    public Manager manager = null!;

    // The rings that the key turns, and the angle to which it turns each, in degrees.
    public Node[] pointers = [];
    public int[] rotateVal = [];

    protected override Quor_Common.LevelPuzzle Puzzle => manager;

    protected override void Press()
    {
        manager.audioManager?.StartPlayingAudio(0);
        for (int i = 0; i < pointers.Length; i++)
            manager.Turn(pointers[i], rotateVal[i]);
    }
}
