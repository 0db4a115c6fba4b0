using System.Globalization;
using Platform;

namespace Korb_Mirel;

/// <summary>Another player's profile, as the server has it. It was written by that player's game, so names are shortened and cleaned when it is read.</summary>
/// <param name="Avatar">The index of the picture in <see cref="QuorUserProfileImages"/>.</param>
/// <param name="PlatformId">An id that the player's game has sent to the server. This game doesn't use it.</param>
/// <param name="Levels">How many levels the player has finished.</param>
/// <param name="Country">The English name; empty if unknown or hidden, like region and town.</param>
/// <param name="State">The region.</param>
public sealed record HarbourPlayer(
    string Id, string Name, int Avatar, string PlatformId, int Stars, int Levels, string Country = "", string State = "", string City = "")
{
    /// <param name="fields">The fields of a record. Country, region and town may be missing.</param>
    /// <returns>Null if the record isn't valid.</returns>
    public static HarbourPlayer? Read(IReadOnlyList<string> fields)
    {
        if (fields.Count < 6 || !IsId(fields[0]) || fields[1] == "")
            return null;
        return new HarbourPlayer(
            fields[0], PlayerText.Name(fields[1]), Number(fields[2]), fields[3], Number(fields[4]), Number(fields[5]), Line(6), Line(7), Line(8));

        string Line(int field) => PlayerText.Line(fields.ElementAtOrDefault(field) ?? "");
    }

    public static HarbourPlayer? Read(string record) => Read(record.Split(PlayerText.FieldSeparator));

    /// <summary>
    /// Whether the text can be a player's id: 1 to 32 letters from A to Z, capital or small, and digits. Ids become parts of paths and file names.
    /// </summary>
    public static bool IsId(string id) => id.Length is > 0 and <= 32 && id.All(char.IsAsciiLetterOrDigit);

    /// <returns>The number; 0 for anything that isn't a whole number from 0 on.</returns>
    public static int Number(string text) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? number : 0;
}
