using Engine;

namespace Quor.Common.Quor_Level_Yrk_8_Puzzle_01;

/// <summary>A key. It always turns its rings to the same places.</summary>
public sealed class Buttons : Quor_Common.PuzzleButton
{
    public Manager manager = null!;

    // Its rings, and where each of them goes.
    public Node[] pointers = [];
    public int[] rotateVal = [];

    protected override bool CanPress => manager.CanTurn;

    protected override void Press()
    {
        manager.audioManager?.StartPlayingAudio(0);
        for (int i = 0; i < pointers.Length; i++)
            manager.Turn(pointers[i], rotateVal[i]);
    }
}
