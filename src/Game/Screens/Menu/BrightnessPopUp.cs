using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Dialog that asks new players once to set the brightness, because some scenes are dark. Players who have made the game brighter before aren't asked.
/// </summary>
public sealed class BrightnessPopUp : Component, IAutoOpenPage
{
    public Node? brightnessPopUp;
    public Slider? brightnessSlider;

    private static DataManager Hub => DataManager.Instance;

    public bool IsDue => UtilityData.brightnessCheck && !Hub.gameData.WasBrightnessShown;

    public bool MayFollow => true; // Opens right after FirstVisit, as both are needed before the first level.

    public void AutoOpen()
    {
        Hub.gameData.WasBrightnessShown = true;
        Hub.SaveGameData();
        brightnessSlider?.SetQuietly(Hub.gameData.Brightness);
        brightnessPopUp?.Show();
    }

    public void OnBrightnessChanged(float brightness) => Hub.SetBrightness(brightness);
}
