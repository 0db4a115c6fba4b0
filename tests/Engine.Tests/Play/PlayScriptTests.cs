using System.Numerics;

namespace Engine.Tests.Play;

public sealed class PlayScriptTests
{
    [Theory]
    [InlineData("day.play", 15)]
    [InlineData("day.play:2", 1)]
    [InlineData("day.play:Escape", 3)]
    [InlineData("day.play:Bolt", 7)]
    public void The_play_command_runs_another_script_up_to_a_line_number_or_a_name(string script, double seconds)
    {
        using var engine = new TestEngine();
        engine.Add("Door", size: Vector2.One).Add(new Node("Bolt") { Size = Vector2.One }).Add<Button>();
        File.WriteAllLines(Path.Combine(engine.Folder, "day.play"),
            ["// Escape comes later.", "wait 1", "wait 2", "press Escape", "wait 4", "until Door/Bolt", "wait 8"]);
        double begin = engine.App.Time.RealNow;

        new PlayScript("test", [$"play {script}"]).Play(new ScriptedPlayer(() => engine.App), engine.Folder);

        Assert.Equal(seconds, engine.App.Time.RealNow - begin, 0.1);
    }

    [Fact]
    public void A_drag_waits_until_a_close_up_over_its_target_has_closed()
    {
        using var engine = new TestEngine();
        engine.Add("Key", new(-5, 0), Vector2.One).Add<Button>();
        engine.Add("Chest", new(5, 0), Vector2.One).Add<Button>();
        Node closeUp = engine.Add("CloseUp", new(5, 0), new(4, 4));
        closeUp.Add<Collider>().Later(1, closeUp.Hide);
        var player = new ScriptedPlayer(() => engine.App);
        bool isCovered = true;
        player.Touching += (_, _) => isCovered = closeUp.IsShown;

        new PlayScript("test", ["drag Key Chest"]).Play(player, engine.Folder);

        Assert.False(isCovered);
    }
}
