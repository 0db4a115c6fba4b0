using System.Numerics;

namespace Game.Tests.Levels.Level719;

/// <summary>A thread hangs out of the robe's hem. Players are told to pull it, so dragging must work as well as a touch.</summary>
public sealed class ThreadTests
{
    [Fact]
    public void Dragging_the_thread_opens_the_hem()
    {
        using var game = new GuidedLevel(719);
        game.GoTo("Thread");
        Vector2 thread = game.Player.PointOf("Thread");
        game.Player.Drag(thread, thread - new Vector2(3, 0));
        game.GoTo("Strip");
    }
}
