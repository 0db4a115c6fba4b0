namespace Game.Tests.Levels.Level735;

/// <summary>The letter in the bottle, which tells whose the low hook on the board is.</summary>
public sealed class LetterTests
{
    [Fact]
    public void The_letter_can_be_read_again_and_keeps_the_leads_from_the_low_hook()
    {
        using var game = new GuidedLevel(735);
        foreach (string line in (string[])["tap Dame", "tap Tally1", "tap Seal", "tap SmallTally"])
            game.Do(line);
        game.CheckRemarks(0, (6, -3, "L735_Dia_7"));

        game.Do("tap ToBoard");
        game.Player.Wait(1);
        game.Do("drag tally BelowLeads");
        game.Player.Wait(1);
        Assert.Equal((false, "L735_Dia_7"), (game.Node("OfMoon").IsOn, game.Level.AlphaTextManager!.AlphaText!.LocalizationKey));
    }
}
