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

    public static void ChangeAddressableCommonLoadMethod(bool bUseAlternateServer) =>
        _placeOf = bUseAlternateServer ? UseKorbServerCommonURL : UseAlternativeServerCommonURL;

    public static void ChangeAddressableEarndedCoinsLoadMethod(bool bUseAlternateServer) =>
        _placeOf = bUseAlternateServer ? UseKorbServerEarnedCoinsURL : UseAlternativeServerEarnedCoinsURL;

    /// <summary>Where an archive is now to be had.</summary>
    public static string AddressOf(string file) => _placeOf($"{UtilityData.AlternateStore}/vespary/{file}");

    private static string UseKorbServerURL(string address) => InChapter(address, AddressableLink.GetQuorAlternateServer);

    private static string UseAlternateServerURL(string address) => InChapter(address, AddressableLink.GetQuorKorbServer);

    private static string UseAlternativeServerCommonURL(string address) => In(UtilityData.CommonShaderAlternativePath, address);

    private static string UseKorbServerCommonURL(string address) => In(UtilityData.CommonShaderKorbPath, address);

    private static string UseAlternativeServerEarnedCoinsURL(string address) => In(UtilityData.EaredCoinsPuzzleAlternativePath, address);

    private static string UseKorbServerEarnedCoinsURL(string address) => In(UtilityData.EaredCoinsPuzzleShaderKorbPath, address);

    private static string In(string folder, string address) => address.StartsWith("http", StringComparison.Ordinal) ? folder + FileOf(address) : address;

    private static string InChapter(string address, Func<int, string> folderOf)
    {
        int start = address.IndexOf(LevelBundle, StringComparison.Ordinal);
        return start >= 0 && int.TryParse(address[(start + LevelBundle.Length)..].Split('_')[0], out int level)
            ? folderOf((int)UtilityClass.GetCategoryFromLevelNumber(level)) + FileOf(address)
            : address;
    }

    private static string FileOf(string address) => address[(address.LastIndexOf('/') + 1)..];
}
