namespace Game.Tests.Levels.Level723;

/// <summary>What the level shows after a restart.</summary>
public sealed class ReturnTests
{
    private const int Box = 19, Halves = 10, Frame = 17, Mirror = 4;

    /// <summary>The flag begins with a blank in players' saved games, so it has to keep that.</summary>
    [Theory]
    [InlineData(" BG3puzzleHasCompleted", true)]
    [InlineData("BG3puzzleHasCompleted", false)]
    public void After_a_restart_the_drawer_can_be_opened_if_its_flag_was_saved_with_the_blank(string flag, bool isBack)
    {
        using var game = new BuiltLevel(723);
        game.Level.AddCustomStringToSaveData(flag);
        game.Restart(false);
        Assert.Equal(isBack, game.Level.AnimationManager!.FindAnimationTypes(Box, 0)!.CanPlay);
    }

    [Theory]
    [InlineData("mirror-left", false, 0)]
    [InlineData("mirror-right", false, 1)]
    [InlineData("mirror", true, 1, 0)]
    public void The_frame_in_the_tray_shows_the_glass_that_was_put_in_and_becomes_a_mirror_with_both_halves(string look, bool isMirror, params int[] halves)
    {
        using var game = new BuiltLevel(723);
        game.Level.InventoryObjectManager!.AddInventoryObjectToSlot(Frame);
        foreach (int half in halves)
            game.Level.AnimationManager!.PlayAnimation(Halves, half);
        Assert.Equal($"723/items/{look}", game.Level.InventoryObjectManager.FindInventoryObject(Frame)!.Sprite!.Name);
        game.Restart(false);
        Assert.Equal(isMirror, game.Level.InventoryObjectManager!.FindInventoryObjectCollectable(Mirror, 0)!.IsCollected);
    }

    /// <summary>Two plaster men belong beside the door, and both have to be there.</summary>
    [Theory]
    [InlineData("statue1 bg1stauedropped", false)]
    [InlineData("statue1 statue2 bg1stauedropped", true)]
    public void After_a_restart_the_door_can_be_looked_at_only_if_both_plaster_men_are_there(string flags, bool isOpen)
    {
        using var game = new BuiltLevel(723);
        foreach (string flag in flags.Split(' '))
            game.Level.AddCustomStringToSaveData(flag);
        game.Restart(false);
        Assert.Equal(isOpen, game.Player.Find("ToDoor")!.IsOn);
        Assert.NotEqual(isOpen, game.Player.Find("Card")!.IsOn);
    }
}
