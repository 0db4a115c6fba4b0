using Engine;
using Korb_Mirel;
using SkiaSharp;

namespace Quor_Common;

public static partial class BaseQuorCommonClass
{
    public static string MainContainerCSV = "";
    public static string TextFontPath = "Fonts/NotoSans-Regular";
    public static string NewTextFontPath = "Fonts/Merienda-New";
    public static string AudioMixerPath = "Audio Mixer/Base Audio Mixer";
    public static string DataManagerPath = "Data Manager/Quor Data Manager";

    public static string AudioMixerMusicGroupName = "Music";
    public static string AudioMixerSFXGroupName = "SFX";
    public static bool CanShowDebugText = true;

    public static string LevelDataFileName = "Level_";

    /// <summary>Finds an object of the open scenes by its name, also if it is hidden.</summary>
    public static Node? FindInactiveObject(string name) => App.Current.Scenes.Find(name);

    public static SKImage MakeBackgroundTexture(int width, int height, SKColor colour)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        surface.Canvas.Clear(colour);
        return surface.Snapshot();
    }

    public static string GetQuorGameManagerPath(EnumLevelCategory category) => $"Game Manager/{GetQuorGameManagerName(category)}";
}
