namespace Game.Tests.Levels.Level732;

public sealed class TalkTests : IDisposable
{
    private const int Leaves = 12, Open = 2;

    private readonly BargeGame _game = new();

    private bool IsTalkShown => _game.Player.FindTouchable("Speech/Next") != null;

    public void Dispose() => _game.Dispose();

    /// <summary>The dialogue behind the doors tells what the speaking pipe is for.</summary>
    [Fact]
    public void A_dialogue_that_was_left_in_the_middle_begins_again_after_a_restart_until_it_was_heard_to_its_end()
    {
        _game.Level.AnimationManager!.PlayAnimation(Leaves, Open);
        _game.Player.Until(() => IsTalkShown, "the talk");
        _game.Restart();
        _game.Player.Until(() => IsTalkShown, "the talk to begin anew");
        while (_game.ReadNextLine())
            _game.Player.Wait(0.7f);
        _game.Restart();
        _game.Player.Wait(3);
        Assert.False(IsTalkShown);
    }
}
