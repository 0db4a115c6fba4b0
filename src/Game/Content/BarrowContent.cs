using Engine;

namespace Korb_Mirel;

/// <summary>Where barrows are kept: small games that come when they are called, each a single file.</summary>
public static class BarrowContent
{
    /// <summary>Within that of the saves.</summary>
    public const string Folder = "CustomGames";

    /// <summary>So the names of their bundles begin.</summary>
    public const string BundlePrefix = "earnedcoins_p";

    /// <summary>Whether it can be played, be it after a download.</summary>
    public static bool IsAvailable(SmallGame game) =>
        App.Current.Scenes.Source?.Has(game.SceneName) == true || File.Exists(PathOf(NameOf(game.Number))) || DataManager.Instance.Content?.Offers(NameOf(game.Number)) == true;

    public static string NameOf(int game) => $"{BundlePrefix}{game}";

    /// <returns>The file that holds it, once it is here.</returns>
    public static string PathOf(string bundle) => Path.Combine(App.Current.Settings.SaveFolder, Folder, Path.GetFileName(bundle));
}
