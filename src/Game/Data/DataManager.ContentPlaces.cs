using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Which of its places a bundle is fetched from. Whoever begins a download chooses first: false for the first attempt, true for the second.
/// The choice holds until the next one; what has begun keeps its own.
/// </summary>
public sealed partial class DataManager
{
    private const string LevelBundle = "quor1level";

    private static Func<string, string> _placeOf = address => address;

    public static void ChangeAddressableLoadMethod(bool bUseAlternateServer) => _placeOf = bUseAlternateServer ? UseAlternateServerURL : UseKorbServerURL;

    /// <summary>Where an archive is now to be had.</summary>
    public static string AddressOf(string file) => _placeOf($"{UtilityData.AlternateStore}/vespary/{file}");

    private static string UseKorbServerURL(string address) => InChapter(address, AddressableLink.GetQuorAlternateServer);

    private static string UseAlternateServerURL(string address) => InChapter(address, AddressableLink.GetQuorKorbServer);

    private static string InChapter(string address, Func<int, string> folderOf)
    {
        int start = address.IndexOf(LevelBundle, StringComparison.Ordinal);
        return start >= 0 && int.TryParse(address[(start + LevelBundle.Length)..].Split('_')[0], out int level)
            ? folderOf((int)UtilityClass.GetCategoryFromLevelNumber(level)) + FileOf(address)
            : address;
    }

    private static string FileOf(string address) => address[(address.LastIndexOf('/') + 1)..];
}
