using Engine;

namespace Korb_Mirel;

/// <summary>Finds the files of barrows, which are small games that are downloaded when the player opens them. Each is a single file, called bundle.</summary>
public static class BarrowContent
{
    /// <summary>The folder of downloaded small games, within the folder of saves.</summary>
    public const string Folder = "CustomGames";

    /// <summary>The beginning of the names of small games' bundles, such as "earnedcoins_p11". The small game's number follows.</summary>
    public const string BundlePrefix = "earnedcoins_p";

    /// <summary>
    /// Whether the player can open the game: it is on this machine, or can be downloaded. False for games that must be downloaded until
    /// <see cref="LevelContent.CatalogueLoaded"/> has completed.
    /// </summary>
    /// <param name="game">The small game's number, as in its bundle's name.</param>
    /// <param name="scene">The name of its scene.</param>
    public static bool IsAvailable(int game, string scene) =>
        App.Current.Scenes.Source?.Has(scene) == true || File.Exists(PathOf(NameOf(game))) || DataManager.Instance.Content?.Offers(NameOf(game)) == true;

    public static string NameOf(int game) => $"{BundlePrefix}{game}";

    /// <summary>The path at which a small game's bundle lies on this machine once it is downloaded.</summary>
    /// <param name="bundle">The bundle's name, from <see cref="NameOf"/>.</param>
    public static string PathOf(string bundle) => Path.Combine(App.Current.Settings.SaveFolder, Folder, Path.GetFileName(bundle));
}
