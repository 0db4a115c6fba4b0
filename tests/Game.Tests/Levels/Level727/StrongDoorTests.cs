namespace Game.Tests.Levels.Level727;

public sealed class StrongDoorTests
{
    private const int StrongDoor = 18, Open = 1, Blind = 9;

    /// <summary>Nothing else in the level needs the blind, so a player can leave it down. Its step would then be missing in the progress bar at the end.</summary>
    [Fact]
    public void The_blind_goes_up_with_the_opening_of_the_strong_door_if_the_player_has_left_it_down()
    {
        using var game = new CustomsHouseGame();
        game.Level.ChangeToBG(2);
        game.Level.AnimationManager!.PlayAnimation(StrongDoor, Open);
        game.Player.Wait(5);
        Assert.True(game.Level.AnimationManager.FindAnimations(Blind)!.IsDone);
    }
}
