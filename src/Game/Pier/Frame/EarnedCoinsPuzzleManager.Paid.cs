// Levels whose stars are paid, although the file that says which level the player has reached doesn't have the next one yet. If the game is killed then,
// the next start goes on with the next level, and the stars aren't paid twice.
using Korb_Mirel;

namespace Quor_Common;

public sealed partial class EarnedCoinsPuzzleManager
{
    private static GameData Data => DataManager.Instance.gameData;

    /// <summary>Names the small game that was opened last and its saved level, such as "Turnover 3".</summary>
    private static string SavedLevel => $"{Record.currentPuzzleName} {Record.currentPuzzleState}";

    private static string[] PaidLevels => Data.PaidSmallGameLevel.Split(',', StringSplitOptions.RemoveEmptyEntries);

    private static IEnumerable<string> PaidLevelsOfOthers => PaidLevels.Where(static level => !IsOfOpenGame(level));

    /// <summary>
    /// Whether the record says which level the player has reached. A 0 can also mean that nothing was saved, but not if a level of the open small game is paid:
    /// then it was the last one, or the first one is paid.
    /// </summary>
    internal static bool IsLevelSaved => Record.currentPuzzleState > 0 || Array.Exists(PaidLevels, IsOfOpenGame);

    /// <summary>Notes that the stars for the saved level of the open small game are paid. The caller has to save the player's record, with the stars.</summary>
    internal static void NotePaidLevel() => Data.PaidSmallGameLevel = string.Join(',', PaidLevelsOfOthers.Append(SavedLevel));

    private static bool IsOfOpenGame(string level) => level.StartsWith($"{Record.currentPuzzleName} ", StringComparison.Ordinal);

    /// <summary>Removes the note of <see cref="NotePaidLevel"/>, and saves that. Called when the game has saved the next level.</summary>
    private void ForgetPaidLevel()
    {
        Data.PaidSmallGameLevel = string.Join(',', PaidLevelsOfOthers);
        DataManager.Instance.SaveGameData();
    }
}
