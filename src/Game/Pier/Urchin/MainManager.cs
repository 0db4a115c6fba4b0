using Engine;
using Korb_Mirel;

namespace Quor_Common.Earned_Coins.P11;

/// <summary>Urchin Home: which level is played, and what comes before and after it. Hints and films stand in MainManager.Helps.cs.</summary>
public sealed partial class MainManager : Component, ISolvableGame
{
    private const string LevelKey = "P11_Level", StartKey = "P11_Start", HintKey = "P11_hint", WalkKey = "P11_walk";
    private const int Game = 11;

    public List<LevelLoader> allLevels = [];
    public EarnedCoinsPuzzleManager? earnedCoinsPuzzleManager;
    public SmallGameFrame? Stall;
    public Label? LevelText;
    public Node? Table; // Each level has a copy.
    public int levelindex; // From 0.

    public Speaker? Sounds; // Its clips: slide, turn, home, a starfish, then the notes of a growing road.

    private const int SlideSound = 0, TurnSound = 1, HomeSound = 2, StarfishSound = 3, FirstNote = 4;

    private LevelLoader? _level;

    public int Level => levelindex + 1;

    public int LevelCount => allLevels.Count;

    public bool IsReady => _level.Alive()?.Game is { IsReady: true };

    public void OpenLevel(int level)
    {
        levelindex = level - 1;
        SpawnLevel();
    }

    public IEnumerable<SolutionTouch> Solve() => _level!.Game!.Solve();

    public int getLevel() => App.Preferences.Number(LevelKey);

    public void setLevel(int index)
    {
        earnedCoinsPuzzleManager?.SaveCurrentEarnedCoinsPuzzleState(index);
        App.Preferences.Set(LevelKey, index);
    }

    public void nextLevel()
    {
        earnedCoinsPuzzleManager?.MiniGameLevelCompleted(Level, Game);
        levelindex = Level % allLevels.Count;
        setLevel(levelindex);
        SpawnLevel();
    }

    public void resetLevel() => SpawnLevel();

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
        CountAnew();
        _level = allLevels[levelindex].Node.Copy(Node).Get<LevelLoader>();
        _level!.Node.Show();
    }

    /// <summary>For a scene that counts moves or seconds.</summary>
    partial void CountAnew();

    public void showCoinCollectEffect(int stars) => earnedCoinsPuzzleManager?.ShowCoinCollectEffect(stars, 2f);

    internal void ShowStars(int stars)
    {
        Stall?.Stake = stars;
        if (stars > 0)
            Play(StarfishSound);
    }

    internal void PlaySlide() => Play(SlideSound);

    internal void PlayTurn() => Play(TurnSound);

    internal void PlayHome() => Play(HomeSound);

    /// <summary>A longer road sounds higher.</summary>
    internal void PlayNote(int step) => Play(FirstNote + (step % (Sounds!.Clips.Count - FirstNote)));

    protected override void Started()
    {
        levelindex = getLevel();
        if ((uint)levelindex >= (uint)allLevels.Count)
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
