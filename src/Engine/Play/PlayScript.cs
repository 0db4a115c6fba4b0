using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>
/// A script that plays the game. Each line is an action of the player:
/// <code>
/// tap Cat            drag Tray/Scraper Plate     wait 1.5
/// until Bell         press Escape                type Bea
/// look hall.png      restart                     kill
/// play intro.play    play walkthrough.play:Cat   wheel Map 3
/// </code>
/// Objects are written by their names, as in scenes, or by a position in units from the middle of the screen: <c>tap 3.5,-2</c>.
/// A <c>//</c> begins a comment. <c>until</c> waits until an object can be touched. <c>wheel</c> turns the mouse wheel over an object, by so many notches up.
/// <c>look</c> saves a picture of the screen. <c>restart</c> quits the game and starts it again; <c>kill</c> does so without telling the game that it ends.
/// <c>play</c> runs another script, either whole or up to and with a line: its number, or the first one that names an object.
/// </summary>
public sealed class PlayScript(string name, IReadOnlyList<string> lines)
{
    public static PlayScript Read(string file) => new(Path.GetFileName(file), File.ReadAllLines(file));

    /// <summary>Plays the whole script.</summary>
    /// <param name="pictures">Folder for the pictures of <c>look</c>, from which <c>play</c> also reads other scripts.</param>
    /// <exception cref="PlayScriptException">An action failed, or the game threw an exception. The message names the line.</exception>
    public void Play(ScriptedPlayer player, string pictures)
    {
        for (int i = 0; i < lines.Count; i++)
        {
            string[] words = Words(lines[i]);
            if (words.Length == 0)
                continue;
            string line = string.Join(' ', words);
            try
            {
                Do(player, words, pictures);
            }
            catch (Exception e) when (e is not PlayScriptException) // Thrown by an inner script, which has named its line already.
            {
                throw new PlayScriptException($"{name}:{i + 1}: {line}: {e.Message}", e);
            }

            if (player.TakeFaults() is [var fault, ..])
                throw new PlayScriptException($"{name}:{i + 1}: {line}: the game failed: {fault.Message}", fault);
        }
    }

    private static string[] Words(string line) => line.Split("//")[0].Split(' ', StringSplitOptions.RemoveEmptyEntries);

    private PlayScript UpTo(string end)
    {
        if (!int.TryParse(end, CultureInfo.InvariantCulture, out int count))
            count = lines.TakeWhile(line => !Words(line).Any(word => word == end || word.EndsWith('/' + end))).Count() + 1;
        return count <= lines.Count ? new PlayScript(name, [.. lines.Take(count)]) : throw new FormatException($"{name} has no such line");
    }

    private static void Do(ScriptedPlayer player, string[] words, string pictures)
    {
        switch (words)
        {
            case ["tap", var what]:
                if (Place(what) is { } at)
                    player.Tap(at);
                else
                    player.Tap(what);
                break;
            case ["drag", var what, .. { Length: > 0 } way]: // Several places are passed without letting go.
                Vector2 from = Place(what) ?? player.TouchPoint(player.UntilTouchable(what))!.Value;
                player.Drag(from, [.. way.Select(place => Place(place) ?? player.UncoveredPointOf(place))]);
                break;
            case ["wait", var seconds]:
                player.Wait(Number(seconds));
                break;
            case ["until", var what]:
                player.UntilTouchable(what);
                break;
            case ["press", var key]:
                player.Press(Enum.Parse<Key>(key, true));
                break;
            case ["type", ..]:
                player.Type(string.Join(' ', words[1..]));
                break;
            case ["wheel", var place, var notches]:
                player.Wheel(Place(place) ?? player.PointOf(place), Number(notches));
                break;
            case ["look", var file]:
                player.Look(Path.Combine(pictures, file));
                break;
            case ["play", var script]:
                string[] parts = script.Split(':');
                PlayScript other = Read(Path.Combine(pictures, parts[0]));
                (parts is [_, var end] ? other.UpTo(end) : other).Play(player, pictures);
                break;
            case ["restart"]:
                player.Restart();
                break;
            case ["kill"]:
                player.Restart(isKilled: true);
                break;
            default:
                throw new FormatException("there is no such command, or it has other words");
        }
    }

    private static Vector2? Place(string word) => word.Split(',') is [var x, var y]
        && float.TryParse(x, NumberStyles.Float, CultureInfo.InvariantCulture, out float left)
        && float.TryParse(y, NumberStyles.Float, CultureInfo.InvariantCulture, out float up) ? new Vector2(left, up) : null;

    private static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);
}

/// <summary>Thrown when a <see cref="PlayScript"/> can't go on.</summary>
public sealed class PlayScriptException(string message, Exception? cause = null) : Exception(message, cause);
