// Addresses of downloads. Every bundle lies at two places: if a download from the first fails, it is repeated from the second.
using Zeph;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    private const string LevelBundle = "quor1level";

    private static Func<string, string> _addressOf = address => address;

    /// <summary>Chooses the place for downloads that begin from now on: false for the first attempt, true for the second.</summary>
    public static void ChangeAddressableLoadMethod(bool bUseAlternateServer) => _addressOf = bUseAlternateServer ? UseAlternateServerURL : UseKorbServerURL;

    /// <summary>Address of a bundle's file at the place that was chosen last.</summary>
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
