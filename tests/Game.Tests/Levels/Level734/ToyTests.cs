namespace Game.Tests.Levels.Level734;

/// <summary>The toy theatre in the cabin. Its curtain opens for the laundress, and only then can it take the two suns.</summary>
public sealed class ToyTests
{
    private const int Laundress = 7, EveningSun = 8, Cabin = 2;

    [Fact]
    public void A_sun_that_is_dropped_on_the_toy_theatre_in_the_room_is_told_what_it_waits_for_and_later_opens_the_close_up()
    {
        using var game = new StageGame();
        game.Player.Wait(5); // Until then, the phone is shown.
        game.AddToTray(Laundress);
        game.AddToTray(EveningSun);
        game.Level.ChangeToBG(Cabin);
        game.Node("ToToy").Show();
        game.Player.Wait(1);
        game.Player.Drag("evening-sun", "ToToy");
        game.Player.Wait(1);
        Assert.Equal(("L734_SunsEarly", false), (game.Level.AlphaTextManager!.AlphaText!.LocalizationKey, game.Level.IsInZoomShot));

        game.Player.Drag("doll", "ToToy");
        game.WaitFor(() => game.Player.FindTouchable("Towers") != null);
        game.Player.Tap("CloseUps/Close");
        game.Player.Wait(1);
        game.Player.Drag("evening-sun", "ToToy");
        game.WaitFor(() => game.Level.IsInZoomShot);
    }
}
