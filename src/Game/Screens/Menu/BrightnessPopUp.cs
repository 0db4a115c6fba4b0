using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>Asks once whether the nights of the game can be seen on this screen. Who has made it brighter already isn't asked.</summary>
public sealed class BrightnessPopUp : Component, IMenuCaller
{
    public Node? brightnessPopUp;
    public Slider? brightnessSlider;

    private static DataManager Hub => DataManager.Instance;

    public bool IsDue => UtilityData.brightnessCheck && !Hub.gameData.WasBrightnessShown;

    public bool MayFollow => true; // The captain's question comes before it, and both before the first level.

    public void Call()
    {
        Hub.gameData.WasBrightnessShown = true;
        Hub.SaveGameData();
        brightnessSlider?.SetQuietly(Hub.gameData.Brightness);
        brightnessPopUp?.Show();
    }

    public void OnBrightnessChanged(float brightness) => Hub.SetBrightness(brightness);
}
