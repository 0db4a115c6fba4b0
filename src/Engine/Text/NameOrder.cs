using System.Text;
using HarfBuzzSharp;

namespace Engine;

/// <summary>Sorts names as readers expect it, whatever their case and accents: anna, Ömer, Zoe.</summary>
public sealed class NameOrder : IComparer<string>
{
    public static readonly NameOrder Instance = new();

    private NameOrder()
    {
    }

    /// <summary>Compares names without regard to case and accents. These only count if the names are otherwise the same.</summary>
    public int Compare(string? x, string? y) =>
        string.CompareOrdinal(Plain(x ?? ""), Plain(y ?? "")) is var order and not 0 ? order : string.CompareOrdinal(x, y);

    /// <summary>The name in small letters without accents. The runtime itself can't remove accents if it runs without data for cultures.</summary>
    public static string Plain(string name)
    {
        var plain = new StringBuilder(name.Length);
        foreach (Rune letter in name.EnumerateRunes())
        {
            uint bare = (uint)Rune.ToLowerInvariant(letter).Value;
            // Korean syllables have parts that are letters.
            while (UnicodeFunctions.Default.TryDecompose(bare, out uint first, out uint mark) && IsAccent(mark))
                bare = first;
            Rune found = new(bare);
            if (!IsAccent(bare))
                plain.Append(found.Value switch { 'ø' => "o", 'ł' => "l", 'đ' => "d", 'ı' => "i", _ => found.ToString() });
        }

        return plain.ToString();
    }

    /// <summary>Whether this is an accent, which readers ignore when they look for a name. The marks of scripts further on, such as Thai, are vowels.</summary>
    private static bool IsAccent(uint letter) => letter < 0x0700
        && Rune.GetUnicodeCategory(new Rune(letter)) == System.Globalization.UnicodeCategory.NonSpacingMark;
}
