using Engine;
using Korb_Mirel;

namespace Quor_Common.Earned_Coins.P11;

/// <summary>
/// The small game Urchin Home: the player slides and turns stones until their grooves form a road, on which a sea urchin rolls home. This class opens the
/// levels, saves the progress, pays, and plays the sounds. <see cref="GameManager"/> has the board.
/// </summary>
public sealed partial class MainManager : Component, ISolvableGame
{
    private const string LevelKey = "P11_Level", StartKey = "P11_Start", HintKey = "P11_hint", PaidHintKey = "P11_paid_hint", WalkKey = "P11_walk";
    private const int Game = 11;

    public List<LevelLoader> allLevels = []; // They stay hidden. A copy of the current one is played.
    public EarnedCoinsPuzzleManager? earnedCoinsPuzzleManager;
    public SmallGameFrame? Stall;
    public Label? LevelText;
    public Node? Table; // Template for the board, of which each level makes a copy.
    public int levelindex; // From 0.

    /// <summary>
    /// Plays its clips by their index. 0: a stone slides; 1: one turns; 2: the urchin is home; 3: a starfish; 4: a hint; from 5 on: the notes of a growing
    /// road.
    /// </summary>
    public Speaker? Sounds;

    private const int SlideSound = 0, TurnSound = 1, HomeSound = 2, StarfishSound = 3, HintSound = 4, FirstNote = 5;

    private LevelLoader? _level; // The copy that is played.

    public int Level => levelindex + 1;

    public int LevelCount => allLevels.Count;

    public bool IsReady => _level.Alive()?.Game is { IsReady: true };

    public void OpenLevel(int level)
    {
        levelindex = level - 1;
        SpawnLevel();
    }

    public IEnumerable<SolutionTouch> Solve() => _level!.Game!.Solve();

    /// <summary>Index of the saved level of Urchin Home, from 0.</summary>
    public int getLevel() => earnedCoinsPuzzleManager?.SavedLevelOr(LevelKey) ?? 0;

    /// <summary>Saves the level of Urchin Home with this index, from 0, as the current one. Doesn't open it.</summary>
    public void setLevel(int index)
    {
        earnedCoinsPuzzleManager?.SaveCurrentEarnedCoinsPuzzleState(index);
        App.Preferences.Set(LevelKey, index);
    }

    /// <summary>Saves that the player has reached the next level of Urchin Home, and opens it. The first one follows the last.</summary>
    public void nextLevel()
    {
        earnedCoinsPuzzleManager?.MiniGameLevelCompleted(Level, Game);
        levelindex = Level % allLevels.Count;
        setLevel(levelindex);
        SpawnLevel();
    }

    public void resetLevel() => SpawnLevel();

    /// <summary>Opens the current level of Urchin Home anew, from its beginning.</summary>
    public void SpawnLevel()
    {
        if (_level.Alive() is { } old)
        {
            old.Node.Hide();
            old.Node.Destroy();
        }

        LevelText?.Text = $"{Level}";
        ShowStars(0);
        ShowPrice();
        ResetCounts();
        _level = allLevels[levelindex].Node.Copy(Node).Get<LevelLoader>();
        _level!.Node.Show();
    }

    /// <summary>Resets the number of moves that are left in the level, and the time that it has taken.</summary>
    partial void ResetCounts();

    /// <summary>Opens the win panel of Urchin Home, in which the player takes the stars.</summary>
    /// <param name="stars">How many the level pays.</param>
    public void showCoinCollectEffect(int stars) => earnedCoinsPuzzleManager?.ShowCoinCollectEffect(stars, 2f);

    /// <summary>Shows how many starfish the urchin has collected. Unless there are none, also plays the sound of a starfish.</summary>
    internal void ShowStars(int stars)
    {
        Stall?.Stake = stars;
        if (stars > 0)
            Play(StarfishSound);
    }

    internal void PlaySlide() => Play(SlideSound);

    internal void PlayTurn() => Play(TurnSound);

    internal void PlayHome() => Play(HomeSound);

    internal void PlayHint() => Play(HintSound);

    /// <summary>Plays a note. Called when the urchin's road has grown.</summary>
    /// <param name="step">Number of the note, from 0 for the lowest. After the highest, they begin again.</param>
    internal void PlayNote(int step) => Play(FirstNote + (step % (Sounds!.Clips.Count - FirstNote)));

    protected override void Started()
    {
        levelindex = getLevel();
        if (levelindex < 0 || levelindex >= allLevels.Count)
            levelindex = 0;
        OfferHelps();
        SpawnLevel();
    }

    private void Play(int sound)
    {
        if (GameManager.soundEnabled)
            Sounds?.PlayOnce(sound);
    }
}
