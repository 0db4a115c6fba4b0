using Platform;
using Server.Web;

namespace Server.Players;

/// <summary>Which players a search or ranking covers: all, or those of a country, state or city; in each case all of them, or only friends.</summary>
/// <param name="Condition">An SQL condition for rows of the table "players".</param>
internal sealed record Scope(FormattableString Condition)
{
    /// <param name="code">First digit: 0 for all, 1 for the country, 2 for the state, 3 for the city. A second digit 1 means friends only.</param>
    /// <param name="player">The player whose friends are meant.</param>
    /// <returns>Null if the code is invalid.</returns>
    public static Scope? Read(Call call, string code, string player)
    {
        if (code is not ([>= '0' and <= '3'] or [>= '0' and <= '3', '0' or '1']))
            return null;
        int place = code[0] - '0';
        string country = Line("PlayerCountry"), state = Line("PlayerState"), city = Line("PlayerCity");
        int friends = code is [_, '1'] ? 1 : 0;
        return new Scope($"""
            ({place} < 1 OR (country <> '' AND country = {country} AND (shows_country = 1 OR id = {player})))
            AND ({place} < 2 OR is_same_place(state, {state})) AND ({place} < 3 OR is_same_place(city, {city}))
            AND ({friends} = 0 OR id = {player} OR id IN (SELECT b FROM friends WHERE a = {player}))
            """);

        string Line(string field) => PlayerText.Line(call.Text(field));
    }
}
