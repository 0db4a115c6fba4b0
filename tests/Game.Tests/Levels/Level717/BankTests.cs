namespace Game.Tests.Levels.Level717;

/// <summary>The bank on which the whole town waits for the ferry.</summary>
public sealed class BankTests
{
    /// <summary>Ninepence gets up for a deckchair. If the tarpaulin came off earlier, the player wouldn't need that.</summary>
    [Fact]
    public void The_tarpaulin_cant_be_pulled_off_while_Ninepence_sits_on_it()
    {
        using var game = new BuiltLevel(717);
        game.Player.Tap("SkipArrival");
        game.Player.Tap("Speech/Close");
        game.CheckRemarks(2, (-6.5f, -3, "L717_Ninepence"), (-3.9f, -2.6f, "L717_Ninepence"));
    }
}
