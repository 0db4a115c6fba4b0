using System.Numerics;

namespace Engine.Tests.Play;

public sealed class PlayScriptTests
{
    [Theory]
    [InlineData("day.play", 15)]
    [InlineData("day.play:2", 1)]
    [InlineData("day.play:Escape", 3)]
    [InlineData("day.play:Bolt", 7)]
    public void Another_script_is_played_up_to_a_line_or_a_thing(string script, double seconds)
    {
        using var stage = new Stage();
        stage.Add("Door", size: Vector2.One).Add(new Node("Bolt") { Size = Vector2.One }).Add<Button>();
        File.WriteAllLines(Path.Combine(stage.Folder, "day.play"), ["// Escape comes later.", "wait 1", "wait 2", "press Escape", "wait 4", "until Door/Bolt", "wait 8"]);
        double begin = stage.App.Time.RealNow;

        new PlayScript("test", [$"play {script}"]).Play(new ScriptedPlayer(() => stage.App), stage.Folder);

        Assert.Equal(seconds, stage.App.Time.RealNow - begin, 0.1);
    }
}
