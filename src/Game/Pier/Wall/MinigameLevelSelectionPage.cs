using Engine;
using Quor_Common;

namespace Korb_Mirel;

/// <summary>The list of levels of a small game that is played against the clock, with the stars that the player has won in each.</summary>
public sealed class MinigameLevelSelectionPage : Component
{
    public List<MiniGameLevel> miniGameLevels = [];
    public MiniGameType.MiniGameName miniGameName;
    public Art? GreenTv, RedTv; // Backgrounds of the cards: for levels that were won, and for all others.
    public Label? goldCoinText;
    public List<MiniGamesData> miniGamesDatas = []; // The player's best results in this game.

    private static GameData Data => DataManager.Instance.gameData;

    /// <summary>Reads the player's results again, and shows them on the cards.</summary>
    public void updateminiGamesDatas()
    {
        goldCoinText?.Text = $"{Data.GoldCoinCount}";
        miniGamesDatas = GetSortedMiniGames();
        foreach (MiniGamesData data in miniGamesDatas)
        {
            if (miniGameLevels.ElementAtOrDefault(data.LevelNumber - 1) is not { } card)
                continue;
            card.setMiniGameData(data);
            card.updateMinigameLevelButton();
        }
    }

    /// <summary>The player's best results in the game to which this list belongs, sorted by level. Levels that weren't won are missing.</summary>
    public List<MiniGamesData> GetSortedMiniGames() => [.. Data.miniGames.Where(data => data.minigameName == miniGameName).OrderBy(data => data.LevelNumber)];

    protected override void Started() => updateminiGamesDatas();
}
