// A player who leaves a level of Crazy Paving before it is won finds its board again: the slabs in the hole, the hints, and the time.
using System.Globalization;
using Korb_Mirel;

namespace Quor_Common.Earned_Coins.P10;

public sealed partial class MainController
{
    /// <summary>Key of the saved board. The daily level has one of its own, because it is outside the game's sequence of levels.</summary>
    private string BoardKey => $"{(BoardOfTheDay.IsOpen ? "daily" : "level")}_data_{world}_{level}";

    /// <summary>Saves the board and the time, as words with blanks between them: the seconds first, then what lies in the hole.</summary>
    internal void SaveBoard() =>
        App.Preferences.Set(BoardKey, string.Join(' ', [((int)currentTime).ToString(CultureInfo.InvariantCulture), .. tileRegion!.Describe()]));

    private void ForgetBoard() => App.Preferences.Remove(BoardKey);

    /// <summary>Puts back what was saved for this level, if there is anything.</summary>
    private void RestoreBoard()
    {
        string[] words = App.Preferences.Text(BoardKey).Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length == 0)
            return;
        currentTime = int.Parse(words[0], CultureInfo.InvariantCulture);
        foreach (string thing in words.Skip(1))
            tileRegion!.Restore(thing);
        updateMove(tileRegion!.pieces.Count(static piece => piece.status == PieceStatus.OnBoard));
    }
}
