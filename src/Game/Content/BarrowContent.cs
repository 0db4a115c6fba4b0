using Engine;

namespace Korb_Mirel;

/// <summary>Files of the barrows. A barrow is a small game that is downloaded when the player wants it; its bundle is a single file.</summary>
public static class BarrowContent
{
    /// <summary>Folder of downloaded barrows, within the folder of saves.</summary>
    public const string Folder = "CustomGames";

    /// <summary>What the names of barrows' bundles begin with. The game's number follows.</summary>
    public const string BundlePrefix = "earnedcoins_p";

    /// <summary>Whether the game can be played now or after a download.</summary>
    public static bool IsAvailable(SmallGame game) =>
        App.Current.Scenes.Source?.Has(game.SceneName) == true || File.Exists(PathOf(NameOf(game.Number))) || DataManager.Instance.Content?.Offers(NameOf(game.Number)) == true;

    public static string NameOf(int game) => $"{BundlePrefix}{game}";

    /// <summary>Path of the bundle's file after the download.</summary>
    public static string PathOf(string bundle) => Path.Combine(App.Current.Settings.SaveFolder, Folder, Path.GetFileName(bundle));
}
