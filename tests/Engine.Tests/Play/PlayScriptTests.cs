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
        File.WriteAllLines(Path.Combine(engine.Folder, "day.play"), ["// Escape comes later.", "wait 1", "wait 2", "press Escape", "wait 4", "until Door/Bolt", "wait 8"]);
        double begin = engine.App.Time.RealNow;

        new PlayScript("test", [$"play {script}"]).Play(new ScriptedPlayer(() => engine.App), engine.Folder);

        Assert.Equal(seconds, engine.App.Time.RealNow - begin, 0.1);
    }
}
