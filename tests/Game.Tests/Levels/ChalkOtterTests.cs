using Quor_Common;

namespace Game.Tests.Levels;

public sealed class ChalkOtterTests
{
    [Fact]
    public void Otters_that_were_found_stay_found_and_counted()
    {
        using var game = new KnownLevel(728);
        game.GoTo("Otter0");
        game.Player.Tap(game.Node("Otter0").WorldPosition); // Between its lines.
        game.Find<GraffitiManager>().OnClickGraffiti(2);
        game.Restart();
        Assert.False(game.Node("Otter0").IsOn);
        Assert.False(game.Node("Otter2").IsOn);

        game.Find<GraffitiManager>().OnClickGraffiti(1);
        Assert.Equal("3", game.Node("Otters/Side/Panel/Count").Get<Engine.Label>()!.Text);
        Assert.Equal("All of them. We were here.", game.Node("Otters/Side/Panel/Words").Get<Engine.Label>()!.Text);
    }
}
