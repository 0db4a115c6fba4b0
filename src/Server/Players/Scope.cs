using Platform;
using Server.Web;

namespace Server.Players;

/// <summary>Among whom is somebody looked for: all, or those of a country, state or city; all of them, or friends only.</summary>
/// <param name="Condition">Of a row of "players".</param>
internal sealed record Scope(FormattableString Condition)
{
    /// <param name="code">A digit for the place, and 1 behind it for friends only.</param>
    /// <param name="player">Whose friends.</param>
    /// <returns>Null if that says nothing.</returns>
    public static Scope? Read(Call call, string code, string player)
    {
        if (code is not ([>= '0' and <= '3'] or [>= '0' and <= '3', '0' or '1']))
            return null;
        int place = code[0] - '0';
        string country = Line("PlayerCountry"), state = Line("PlayerState"), city = Line("PlayerCity");
        int friends = code is [_, '1'] ? 1 : 0;
        return new Scope($"""
            ({place} < 1 OR (country <> '' AND country = {country} AND (shows_country = 1 OR id = {player}))) AND ({place} < 2 OR state = {state}) AND ({place} < 3 OR city = {city})
            AND ({friends} = 0 OR id = {player} OR id IN (SELECT b FROM friends WHERE a = {player}))
            """);

        string Line(string field) => PlayerText.Line(call.Text(field));
    }
}
