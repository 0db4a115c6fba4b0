// Addresses from which levels are downloaded. Each can be downloaded from two places: if the first one fails, the second one is tried.
using Zeph;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    private const string LevelBundle = "quor1level";

    private static Func<string, string> _addressOf = address => address;

    /// <summary>
    /// Chooses from which folder levels are downloaded from now on. Each chapter has two; the second one is for when the download from the first has failed.
    /// </summary>
    /// <param name="bUseAlternateServer">False for the first attempt, true for the second one.</param>
    public static void ChangeAddressableLoadMethod(bool bUseAlternateServer) => _addressOf = bUseAlternateServer ? UseAlternateServerURL : UseKorbServerURL;

    /// <summary>Returns the URL of a level's file, in the server's folder that <see cref="ChangeAddressableLoadMethod"/> has chosen last.</summary>
    /// <param name="file">The file's name, such as "quor1level717_scenes_all.bundle".</param>
    public static string GetBundleAddress(string file) => _addressOf($"{UtilityData.AlternateDownloadUrl}/vespary/{file}");

    // The names of these two are fixed, and mislead: each uses the server that the other is named after.
    private static string UseKorbServerURL(string address) => AddressInChapter(address, AddressableLink.GetQuorAlternateServer);

    private static string UseAlternateServerURL(string address) => AddressInChapter(address, AddressableLink.GetQuorKorbServer);

    private static string AddressInChapter(string address, Func<int, string> folderOf)
    {
        int start = address.IndexOf(LevelBundle, StringComparison.Ordinal);
        return start >= 0 && int.TryParse(address[(start + LevelBundle.Length)..].Split('_')[0], out int level)
            ? folderOf((int)UtilityClass.GetCategoryFromLevelNumber(level)) + FileNameOf(address)
            : address;
    }

    private static string FileNameOf(string address) => address[(address.LastIndexOf('/') + 1)..];
}
