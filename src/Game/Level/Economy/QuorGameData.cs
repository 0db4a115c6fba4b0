using Engine;

namespace Quor_Common;

/// <summary>What was paid for in a chapter's levels.</summary>
[Savable]
public sealed class QuorGameData
{
    // The purse and the settings as they were last. Nothing here reads them: they are the hub's.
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

    // One entry for each level. In the texts, the first sign stands for what has the id 1, and "1" for paid.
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
