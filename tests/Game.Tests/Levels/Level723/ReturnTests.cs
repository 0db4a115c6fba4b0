namespace Game.Tests.Levels.Level723;

public sealed class ReturnTests
{
    private const int Box = 19, Halves = 10, Frame = 17, Mirror = 4;

    /// <summary>Players' files hold the flag with the blank.</summary>
    [Theory]
    [InlineData(" BG3puzzleHasCompleted", true)]
    [InlineData("BG3puzzleHasCompleted", false)]
    public void Only_the_flag_with_the_blank_brings_the_drawer_back(string flag, bool isBack)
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
    public void The_frame_shows_its_glass_and_with_both_halves_is_a_mirror_for_who_comes_back(string look, bool isMirror, params int[] halves)
    {
        using var game = new BuiltLevel(723);
        game.Level.InventoryObjectManager!.AddInventoryObjectToSlot(Frame);
        foreach (int half in halves)
            game.Level.AnimationManager!.PlayAnimation(Halves, half);
        Assert.Equal($"723/items/{look}", game.Level.InventoryObjectManager.FindInventoryObject(Frame)!.Sprite!.Name);
        game.Restart(false);
        Assert.Equal(isMirror, game.Level.InventoryObjectManager!.FindInventoryObjectCollectable(Mirror, 0)!.IsCollected);
    }

    /// <summary>One man beside the door isn't enough.</summary>
    [Theory]
    [InlineData("statue1 bg1stauedropped", false)]
    [InlineData("statue1 statue2 bg1stauedropped", true)]
    public void The_door_can_be_looked_at_between_two_men(string flags, bool isOpen)
    {
        using var game = new BuiltLevel(723);
        foreach (string flag in flags.Split(' '))
            game.Level.AddCustomStringToSaveData(flag);
        game.Restart(false);
        Assert.Equal(isOpen, game.Player.Find("ToDoor")!.IsOn);
        Assert.NotEqual(isOpen, game.Player.Find("Card")!.IsOn);
    }
}
