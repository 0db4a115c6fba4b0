using System.Security.Cryptography;
using System.Text;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Names of the folders in which downloaded levels are cached. Each has 32 hexadecimal digits, so that no name from a server becomes part of a path.
/// </summary>
public static class AddressableBundleName
{
    /// <summary>Name of the cache folder with the files that all levels share.</summary>
    public const string Common = "6c5ed19819165c08688a4c2dea611574";

    /// <summary>Name of each level's cache folder, by the level's number, counted from 1 through all chapters.</summary>
    public static readonly IReadOnlyDictionary<int, string> BundleName =
        Enumerable.Range(1, Chapter.All[^1].Last).ToDictionary(level => level, level => level switch
        {
            // Players already have these folders. They were named before the others' rule existed.
            1 => "3c1a521db5e1d1cb66268b2bc9d1efb8",
            2 => "49543f3c7f451867549c66ade64d1ac3",
            880 => "3fb495f56afae66f8391628b0a68173e",
            _ => Digits(UtilityClass.GetQuorAddressableBundleName(level)),
        });

    private static readonly Dictionary<string, string> _byFile =
        BundleName.ToDictionary(level => UtilityClass.GetQuorAddressableBundleName(level.Key), level => level.Value);

    /// <summary>Returns the name of the cache folder for a downloaded bundle.</summary>
    /// <param name="file">The bundle's file name, such as "common.bundle".</param>
    public static string Of(string file) => file == "common.bundle" ? Common : _byFile.GetValueOrDefault(file) ?? Digits(file);

    private static string Digits(string file) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(file)))[..32];
}
