using Quor_Common;

namespace Game.Tests.Levels.Level732;

/// <summary>The level when the door has been found and the phone has shown the task.</summary>
internal sealed class Barge : BuiltLevel
{
    private const float PhoneSeconds = 8;

    public Barge()
        : base(732)
    {
        while (!SaveManager.LevelData.customSave.Contains("StartingTextPlayed"))
        {
            ReadNextLine();
            Player.Wait(0.3f);
        }

        Player.Wait(PhoneSeconds);
    }

    /// <summary>Opens a view though its way in isn't open yet.</summary>
    public void Look(int closeUp)
    {
        Level.ZoomShotManager!.OpenNewZoomShot(closeUp, false);
        Player.Wait(0.5f);
    }

    public void Give(int thing) => Level.InventoryObjectManager!.AddInventoryObjectToSlot(thing, 0);
}
