namespace Game.Tests.Levels.Level729;

/// <summary>The level when the opening is over and the phone has shown the task.</summary>
internal sealed class Fort : BuiltLevel
{
    private const float PhoneSeconds = 8;

    public Fort()
        : base(729)
    {
        Player.Tap("SkipButton");
        Player.Wait(PhoneSeconds);
    }

    public void Look(int closeUp)
    {
        Level.ZoomShotManager!.OpenNewZoomShot(closeUp, false);
        Player.Wait(0.5f);
    }

    public void Give(int thing, int piece = 0) => Level.InventoryObjectManager!.AddInventoryObjectToSlot(thing, piece);
}
