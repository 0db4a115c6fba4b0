namespace Game.Tests.Levels.Level722;

/// <summary>Remarks about the mill and the oven in it.</summary>
public sealed class RemarkTests : IDisposable
{
    private readonly BuiltLevel _game = new(722);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_dough_the_wet_wood_the_desk_and_the_millstone_have_remarks_of_their_own()
    {
        foreach (WalkthroughLine line in Walkthrough.Of(722).Lines.TakeWhile(static line => line.Place != "Below"))
            line.Play(_game.Player);
        Assert.Equal(("L722_Raw", "L722_Driftwood"), (Tap("Below"), Tap("WetWood")));
        _game.Player.Drag("resin-wood", "WetWood");
        _game.Player.Tap("Crust1");
        _game.CheckRemarks(1, (-6.1f, -2, "L722_Desk"), (0.2f, -2.2f, "L722_Millstone"));
    }

    private string? Tap(string thing)
    {
        _game.Player.Tap(thing);
        _game.Player.Wait(0.5f);
        return _game.Level.AlphaTextManager!.AlphaText!.LocalizationKey;
    }
}
