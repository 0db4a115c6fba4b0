using Engine;
using Quor_Common;

namespace Korb_Mirel;

/// <summary>The levels of a game that is played against the clock, with the stars that each has earned.</summary>
public sealed class MinigameLevelSelectionPage : Component
{
    public List<MiniGameLevel> miniGameLevels = [];
    public MiniGameType.MiniGameName miniGameName;
    public Art? GreenTv, RedTv; // Behind a level that was won, and behind any other.
    public Label? goldCoinText;
    public List<MiniGamesData> miniGamesDatas = [];

    private static GameData Data => DataManager.Instance.gameData;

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

    public List<MiniGamesData> GetSortedMiniGames() => [.. Data.miniGames.Where(data => data.minigameName == miniGameName).OrderBy(data => data.LevelNumber)];

    protected override void Started() => updateminiGamesDatas();
}
