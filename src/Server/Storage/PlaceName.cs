namespace Server.Storage;

/// <summary>Compares the names of regions and towns, which players type themselves.</summary>
internal static class PlaceName
{
    /// <summary>Whether two names differ at most in case and in the number of spaces, such as "Hall in Tirol" and "hall  in tirol".</summary>
    public static bool AreSame(string one, string other) => Fold(one) == Fold(other);

    /// <summary>Also makes the four Turkish letters i one, because "izmir" is written "İzmir" in Turkish, but ToUpperInvariant makes it "IZMIR".</summary>
    private static string Fold(string name) =>
        string.Join(' ', name.Split(' ', StringSplitOptions.RemoveEmptyEntries)).ToUpperInvariant().Replace('İ', 'I').Replace('ı', 'I');
}
