namespace Game.Tests.Levels.Level732;

public sealed class TalkTests : IDisposable
{
    private const int Leaves = 12, Open = 2;

    private readonly Barge _game = new();

    private bool IsTalkShown => _game.Player.FindTouchable("Speech/Next") != null;

    public void Dispose() => _game.Dispose();

    /// <summary>Behind the doors, Ninepence says what the pipe is for.</summary>
    [Fact]
    public void Who_leaves_in_the_middle_of_a_talk_hears_it_at_the_next_visit_and_never_again()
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
