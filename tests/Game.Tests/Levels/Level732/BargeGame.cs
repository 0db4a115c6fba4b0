using Quor_Common;

namespace Game.Tests.Levels.Level732;

/// <summary>Level 732 after its opening, when the phone has shown the task.</summary>
internal sealed class BargeGame : BuiltLevel
{
    private const float PhoneSeconds = 8;

    public BargeGame()
        : base(732)
    {
        while (!SaveManager.LevelData.customSave.Contains("StartingTextPlayed"))
        {
            ReadNextLine();
            Player.Wait(0.3f);
        }

        Player.Wait(PhoneSeconds);
    }

    /// <summary>Opens the close-up with this number, even if the player couldn't get there yet.</summary>
    public void OpenCloseUp(int closeUp)
    {
        Level.ZoomShotManager!.OpenNewZoomShot(closeUp, false);
        Player.Wait(0.5f);
    }

    /// <summary>Puts a thing into the inventory.</summary>
    public void AddToTray(int thing) => Level.InventoryObjectManager!.AddInventoryObjectToSlot(thing, 0);
}
