namespace Game.Tests.Levels.Level729;

/// <summary>Level 729 after its opening, when the phone has shown the task.</summary>
internal sealed class FortGame : BuiltLevel
{
    private const float PhoneSeconds = 8;

    public FortGame()
        : base(729)
    {
        Player.Tap("SkipButton");
        Player.Wait(PhoneSeconds);
    }

    /// <summary>Opens the close-up with this number, even if the player couldn't get there yet.</summary>
    public void OpenCloseUp(int closeUp)
    {
        Level.ZoomShotManager!.OpenNewZoomShot(closeUp, false);
        Player.Wait(0.5f);
    }

    /// <summary>Puts a thing into the inventory.</summary>
    public void AddToTray(int thing, int piece = 0) => Level.InventoryObjectManager!.AddInventoryObjectToSlot(thing, piece);
}
