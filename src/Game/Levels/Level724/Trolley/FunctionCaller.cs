using Engine;

namespace Quor_Common.Quor_Level_724;

/// <summary>A card that tells the trolley where to go, or the lever that sends it.</summary>
public sealed class FunctionCaller : PuzzleKey
{
    public Manager manager = null!;

    /// <summary>Raised with the button itself.</summary>
    public SceneEvent<FunctionCaller> myEvent = new();

    /// <summary>The card's steps: 1 up, 2 left, 3 down, 4 right.</summary>
    public int[] values = [];

    protected override bool IsWanted => manager.canPlay;

    protected override void Press()
    {
        manager.audioManager?.StartPlayingAudio(0);
        myEvent.Raise(this);
    }
}
