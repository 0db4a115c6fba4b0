using Engine;

namespace Quor_Common;

/// <summary>The saved record of the helps that were paid for in a chapter's levels.</summary>
[Savable]
public sealed class QuorGameData
{
    // Copies of the player's money and settings. The game never reads them: GameData has the real ones.
    public int GoldCoinCount = 50;
    public int SilverCoinCount;
    public int SilverKeyCount;
    public int HintCount = 10;
    public int VideoCount = 1;
    public int SkipCount = 1;
    public float MusicVolume = 1;
    public float SFXVolume = 1;
    public bool IsVoiceOverOn = true;
    public bool NeedHintConfirmation = true;
    public bool IsFreeForNow;

    // One entry for each level. The texts have a character for each id, beginning with id 1: "1" if it was paid for, otherwise "0".
    public int[] LevelWalkthrough = [];
    public string[] BGHint = [];
    public string[] PuzzlePaidHint = [];
    public string[] PuzzleVideo = [];
    public string[] PuzzleSkip = [];
    public string[] PuzzleEasy = [];
    public string[] PuzzleMedium = [];
    public string[] MiniGamePaidHint = [];
    public string[] MiniGameSkip = [];
    public string[] SolvingSkip = [];
    public string[] HiddenGameSkip = [];

    public int numTotalLevels;
    public int CurrentLevel = 1; // Within the chapter.
}
