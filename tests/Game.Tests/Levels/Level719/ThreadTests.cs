using System.Numerics;

namespace Game.Tests.Levels.Level719;

/// <summary>"Pull it," says Ninepence.</summary>
public sealed class ThreadTests
{
    [Fact]
    public void Whoever_pulls_the_thread_also_undoes_the_hem()
    {
        using var game = new KnownLevel(719);
        game.GoTo("Thread");
        Vector2 thread = game.Player.PointOf("Thread");
        game.Player.Drag(thread, thread - new Vector2(3, 0));
        game.GoTo("Strip");
    }
}
