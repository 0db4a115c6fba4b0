using Engine;
using Korb_Mirel;
using Zeph;

namespace Quor_Common;

/// <summary>
/// Connects a level with the helps that can be paid for, such as hints and skips: creates the <see cref="QuorGameManager"/>, which sells them, binds the
/// buttons of all puzzles to it, and passes each help to the puzzle for which it was bought.
/// </summary>
[CreationOrder(-50)]
public sealed partial class MainContainerLevelManager : LevelPart
{
    private const int Click = 0;
    private const int LevelsOfNewChapter = 20;

    public QuorGameManager? GameManager;

    /// <summary>The level's number within its chapter, from 1.</summary>
    public int LevelID = -1;

    public Button? WalkthroughButton;
    public Button? SettingsButton;
    public AudioManager? MainContainerAudioManager;
    public string LevelWalkthroughLink = "";

    // All puzzles, locks, mini-games and hidden-object games of the level. Those that the scene doesn't list here are added when it starts.
    public List<PuzzleManager> PuzzleManagers = [];
    public List<SolvingManager> SolvingManagers = [];
    public List<MiniGameManager> MiniGameManagers = [];
    public List<HiddenGameManager> HiddenGameManagers = [];
    public ValueCountButton HintCountButton = new();
    public ValueCountButton VideoCountButton = new();

    public SceneEvent OpenedSettingsPage { get; } = new();
    public SceneEvent ClosedSettingsPage { get; } = new();
    public SceneEvent OpenedStorePage { get; } = new();
    public SceneEvent ClosedStorePage { get; } = new();

    /// <summary>Components that are told when the menu opens or closes. They add and remove themselves.</summary>
    public HashSet<EventOnSettingsPage> EventOnSettingsPages = [];

    public HashSet<EventOnStorePage> EventOnStorePages = [];

    /// <summary>Creates the level's <see cref="QuorGameManager"/>, unless the scene has set one. Called when this component is created.</summary>
    public void SetUpMainContainerLevelManager()
    {
        if (GameManager.Exists())
            return;
        Node helps = Node.Scene!.Add(BaseQuorCommonClass.GetQuorGameManagerName(BaseLevelManager.FolderName));
        QuorDataManager purse = helps.Add<QuorDataManager>();
        GameManager = helps.Add(new QuorGameManager { QuorDataManager = purse });
        GameManager.InitiateGameManager();
    }

    // Called by the hint managers when a hint has to be paid for.
    public void OnClickHintButton() => GameManager?.OnClickHintButton();

    public void OnClickHiddenGameHintButton(int hiddenGameID) => GameManager?.OnClickHiddenGameHintButton(hiddenGameID);

    public void OnClickWalkthroughButton()
    {
        MainContainerAudioManager?.StartPlayingAudio(Click);
        GameManager?.OnClickLevelWalkthroughButton();
    }

    public void OnClickSettingsButton()
    {
        MainContainerAudioManager?.StartPlayingAudio(Click);
        GameManager?.OpenSettingsPage();
    }

    public void OnClickStoreButton() => GameManager?.OpenStorePage();

    public void OnClickMiniGameBuy(MiniGameManager miniGame) => GameManager?.OnClickMiniGameBuy(miniGame.MiniGameUniqueID, miniGame.BuyObjectSprite);

    public PuzzleManager? FindPuzzleManager(int id) => PuzzleManagers.Find(puzzle => puzzle.PuzzleUniqueID == id);

    public SolvingManager? FindSolvingManager(int id) => SolvingManagers.Find(solving => solving.SolvingUniqueID == id);

    public MiniGameManager? FindMiniGameManager(int id) => MiniGameManagers.Find(game => game.MiniGameUniqueID == id);

    public HiddenGameManager? FindHiddenGameManager(int id) => HiddenGameManagers.Find(scene => scene.HiddenGameUniqueID == id);

    /// <summary>Whether the window of a puzzle, mini-game or hidden-object game is open.</summary>
    internal bool IsWindowOpen => PuzzleManagers.Exists(static puzzle => puzzle.IsOpen)
        || MiniGameManagers.Exists(static game => game.IsOpen)
        || HiddenGameManagers.Exists(static search => search.HiddenGame is { IsOn: true });

    /// <summary>
    /// Whether a puzzle, lock, mini-game or hidden-object game is finished, so that no help may be sold for it. For the level's hint: whether the lock or puzzle
    /// is finished that the hint is about.
    /// </summary>
    /// <param name="id">The scene's id of the puzzle, lock or game. Each kind has its own, counted from 1.</param>
    internal bool IsOver(HelpedPart part, int id) => part switch
    {
        HelpedPart.HiddenGame => FindHiddenGameManager(id) is { IsAllFound: true },
        _ => FindHost(part, id) is { IsOver: true } or SolvingManager { Wheels.IsDecided: true },
    };

    /// <summary>
    /// The frame of a puzzle, lock or mini-game; null for hidden-object games. For the level itself, the frame of the lock or puzzle that its hint is about, or
    /// null.
    /// </summary>
    private PuzzleHost? FindHost(HelpedPart part, int id) => part switch
    {
        HelpedPart.Puzzle => FindPuzzleManager(id),
        HelpedPart.Solving => FindSolvingManager(id),
        HelpedPart.MiniGame => FindMiniGameManager(id),
        HelpedPart.Level => BaseLevelManager.BaseHintManager?.OfferedLock,
        _ => null,
    };

    /// <summary>
    /// Gives the record of paid helps an entry for each level of the chapter. Entries that are there already stay. Called when the level starts.
    /// </summary>
    public void InitializeLevelGameManagerData()
    {
        QuorDataManager purse = GameManager!.QuorDataManager;
        EnumLevelCategory chapter = DataManager.Instance.gameData.CurrentLevelCategory;
        purse.SaveFolderName = chapter;
        purse.QuorGameData.numTotalLevels = Chapter.Of(chapter)?.LevelCount ?? LevelsOfNewChapter;
        purse.SetQuorGameData();
        purse.SaveGameData();
    }

    protected override void Created()
    {
        PuzzleManagers = WithAllInScene(PuzzleManagers);
        SolvingManagers = WithAllInScene(SolvingManagers);
        MiniGameManagers = WithAllInScene(MiniGameManagers);
        HiddenGameManagers = WithAllInScene(HiddenGameManagers);
        SetUpMainContainerLevelManager();
    }

    protected override void Started()
    {
        BindButtons();
        SubscribeTo(GameManager!);
        GameManager!.SetCurrentLevel(LevelID);
        InitializeLevelGameManagerData();
        BaseLevelManager.OnLevelCompleted += OnLevelCompleted;
        App.LinkFailed += RefundWalkthrough;
        GameManager.UpdateUI();
        if (GameManager.OnLevelRewarded())
            Scenes.Find<SilverManager>(Node)?.OnLevelRewarded();
    }

    private List<T> WithAllInScene<T>(List<T> named) where T : Component => [.. named.Union(Node.Scene!.FindAll<T>())];

    protected override void Destroyed() => App.LinkFailed -= RefundWalkthrough;
}
