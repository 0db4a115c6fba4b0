using Engine;
using Korb_Mirel;
using Zeph;

namespace Quor_Common;

/// <summary>
/// Connects a level to its helps: brings the <see cref="QuorGameManager"/>, binds the buttons of every puzzle to it, and hands what it gives to
/// the puzzle with that id. Labels and the level's end have files of their own.
/// </summary>
[CreatedAt(-50)]
public sealed partial class MainContainerLevelManager : Component
{
    private const int Click = 0;
    private const int LevelsOfNewChapter = 20;

    public QuorGameManager? GameManager;
    public BaseLevelManager? BaseLevelManager;

    /// <summary>The level's number within its chapter.</summary>
    public int LevelID = -1;

    public Button? WalkthroughButton;
    public Button? SettingsButton;
    public AudioManager? MainContainerAudioManager;
    public string LevelWalkthroughLink = "";

    // Those in the scene, whether it names them or not.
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

    /// <summary>Who wants to hear of it; they enter and leave by themselves.</summary>
    public HashSet<EventOnSettingsPage> EventOnSettingsPages = [];

    public HashSet<EventOnStorePage> EventOnStorePages = [];

    /// <summary>Brings the helps into the level, if they aren't there.</summary>
    public void SetUpMainContainerLevelManager()
    {
        if (GameManager.Exists())
            return;
        BaseLevelManager ??= Scenes.Find<BaseLevelManager>(Node);
        Node helps = Node.Scene!.Add(BaseQuorCommonClass.GetQuorGameManagerName(BaseLevelManager!.FolderName));
        QuorDataManager purse = helps.Add<QuorDataManager>();
        GameManager = helps.Add(new QuorGameManager { QuorDataManager = purse });
        GameManager.InitiateGameManager();
    }

    // The roads of the hint buttons.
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

    /// <summary>Solved, or all found: help for it would be paid for in vain.</summary>
    internal bool IsOver(HelpedPart part, int id) => part switch
    {
        HelpedPart.Puzzle => FindPuzzleManager(id) is { IsOver: true },
        HelpedPart.Solving => FindSolvingManager(id) is { IsOver: true },
        HelpedPart.MiniGame => FindMiniGameManager(id) is { IsOver: true },
        HelpedPart.HiddenGame => FindHiddenGameManager(id) is { IsAllFound: true },
        _ => false,
    };

    /// <summary>Gives every level of the chapter its place among what was paid for.</summary>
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
        PuzzleManagers = WithAll(PuzzleManagers);
        SolvingManagers = WithAll(SolvingManagers);
        MiniGameManagers = WithAll(MiniGameManagers);
        HiddenGameManagers = WithAll(HiddenGameManagers);
        SetUpMainContainerLevelManager();
    }

    protected override void Started()
    {
        BindButtons();
        Follow(GameManager!);
        GameManager!.SetCurrentLevel(LevelID);
        InitializeLevelGameManagerData();
        BaseLevelManager!.OnLevelCompleted += OnLevelCompleted;
        App.LinkFailed += TakeFilmBack;
        GameManager.UpdateUI();
        if (GameManager.OnLevelRewarded())
            Scenes.Find<SilverManager>(Node)?.OnLevelRewarded();
    }

    private List<T> WithAll<T>(List<T> named) where T : Component => [.. named.Union(Node.Scene!.FindAll<T>())];

    protected override void Destroyed()
    {
        BaseLevelManager?.OnLevelCompleted -= OnLevelCompleted;
        App.LinkFailed -= TakeFilmBack;
    }
}
