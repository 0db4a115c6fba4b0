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

    private static IEnumerable<string> PaidLevelsOfOthers =>
        PaidLevels.Where(static level => !level.StartsWith($"{Record.currentPuzzleName} ", StringComparison.Ordinal));

    /// <summary>Notes that the stars for the saved level of the open small game are paid. The caller has to save the player's record, with the stars.</summary>
    internal static void NotePaidLevel() => Data.PaidSmallGameLevel = string.Join(',', PaidLevelsOfOthers.Append(SavedLevel));

    /// <summary>Removes the note of <see cref="NotePaidLevel"/>, and saves that. Called when the game has saved the next level.</summary>
    private void ForgetPaidLevel()
    {
        Data.PaidSmallGameLevel = string.Join(',', PaidLevelsOfOthers);
        DataManager.Instance.SaveGameData();
    }
}
