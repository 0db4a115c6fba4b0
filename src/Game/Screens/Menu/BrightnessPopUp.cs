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

    public bool IsBeforeFirstLevel => true;

    public void AutoOpen()
    {
        UtilityData.brightnessCheck = false;
        brightnessSlider?.SetQuietly(Hub.gameData.Brightness);
        brightnessPopUp?.Show();
    }

    public void OnBrightnessChanged(float brightness) => Hub.SetBrightness(brightness);

    /// <summary>
    /// Saves that the player was asked. Called when they close the dialog: if the game ends before that, they are asked again at its next start.
    /// </summary>
    public void SaveAsked()
    {
        Hub.gameData.WasBrightnessShown = true;
        Hub.SaveGameData();
    }
}
