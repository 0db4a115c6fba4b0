using System.Security.Cryptography;
using System.Text;
using Zeph;

namespace Korb_Mirel;

/// <summary>The folders of the cache. They are called by 32 digits, so that no name from outside is ever a path.</summary>
public static class AddressableBundleName
{
    /// <summary>What all levels share.</summary>
    public const string Common = "6c5ed19819165c08688a4c2dea611574";

    /// <summary>That of each level.</summary>
    public static readonly IReadOnlyDictionary<int, string> BundleName =
        Enumerable.Range(1, Chapter.All[^1].Last).ToDictionary(level => level, level => level switch
        {
            // Players have these already, from before there was a rule.
            1 => "3c1a521db5e1d1cb66268b2bc9d1efb8",
            2 => "49543f3c7f451867549c66ade64d1ac3",
            880 => "3fb495f56afae66f8391628b0a68173e",
            _ => Digits(UtilityClass.GetQuorAddressableBundleName(level)),
        });

    private static readonly Dictionary<string, string> _byFile =
        BundleName.ToDictionary(level => UtilityClass.GetQuorAddressableBundleName(level.Key), level => level.Value);

    /// <param name="file">An archive's name.</param>
    public static string Of(string file) => file == "common.bundle" ? Common : _byFile.GetValueOrDefault(file) ?? Digits(file);

    private static string Digits(string file) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(file)))[..32];
}
