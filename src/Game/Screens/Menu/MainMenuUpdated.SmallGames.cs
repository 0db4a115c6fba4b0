using System.Globalization;
using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>The shelves of small games: how many boards of each are won, and which of the barrows are here.</summary>
public sealed partial class MainMenuUpdated
{
    public List<Node> MiniGamesNewToOld_1 = [], MiniGamesEasyToHard_1 = [];
    public List<Node> MiniGamesNewToOld_2 = [], MiniGamesEasyToHard_2 = [];
    public List<Node> MiniGamesNewToOld_3 = [], MiniGamesEasyToHard_3 = [];

    public Label? EyesBlastertext, Hexagontext, CarText, ScrewText, FruitText, DotText, TileMatchText, BubbleShooterText, TapToBlastText, BusTrafficText;
    public Label? FloatsText, SistersFloatsText, SealsText, TubaPiecesText;

    public List<OfflineGameStatus> offlineGameStatuses = [];
    public OfflineGameStatus? currentGame; // That the question is about.
    public Node? offlinePanel;
    public Label? SizeText, DownloadText;
    public Button? CommonDownloadBtn, CommonDeleteBtn;
    public Toggle? miniGameToggle;

    /// <summary>A game that is fetched when the player wants it.</summary>
    public sealed class OfflineGameStatus
    {
        public Node? offlineObj; // Shown while it is here.
        public int gameIndex;
        public string bundleName = "";
        public bool isCustomGames;
        public Button? DownloadBtn, DeleteBtn;
        public EarnedCoinsDownloadProgressUpdater? downloadUpdater;
        public float Size; // In kilobytes.
    }

    public void SetLevelCompleted()
    {
        Tell(EyesBlastertext, Hub.GetLevelCompletedEyesBlasterGame());
        Tell(Hexagontext, Hub.GetLevelCompletedHexaGame());
        Tell(CarText, Hub.GetLevelCompletedCarGame());
        Tell(ScrewText, Hub.GetLevelCompletedScrewGame());
        Tell(FruitText, Hub.GetLevelCompletedFruitsGame());
        Tell(DotText, Hub.GetLevelCompletedDotGame());
        Tell(TileMatchText, Hub.GetLevelCompletedTileMatchGame());
        Tell(BubbleShooterText, Hub.GetLevelCompletedBubbleShooterGame());
        Tell(TapToBlastText, Hub.GetLevelCompletedTapToBlastGame());
        Tell(BusTrafficText, Hub.GetLevelCompletedBusTrafficGame());
        Tell(FloatsText, Hub.LevelsOf(SmallGame.Of(1)).Won);
        Tell(SistersFloatsText, Hub.LevelsOf(SmallGame.Of(5)).Won);
        Tell(SealsText, Hub.LevelsOf(SmallGame.Of(3)).Won);
        Tell(TubaPiecesText, Hub.LevelsOf(SmallGame.Of(4)).Won);
    }

    public void StartOfflineMiniGamewStatus()
    {
        foreach (OfflineGameStatus game in offlineGameStatuses)
            game.offlineObj?.IsOn = IsHere(game);
        CheckOnlineOfflineAllGames();
    }

    public void CheckOnlineOfflineAllGames() => offlineGameStatuses.ForEach(CheckWhichBtnToShow);

    public void CheckWhichBtnToShow(OfflineGameStatus game)
    {
        bool isHere = IsHere(game);
        game.DeleteBtn?.Node.IsOn = isHere;
        game.DownloadBtn?.Node.IsOn = !isHere && Hub.Content?.Offers(game.bundleName) == true; // In a copy for players they come along.
    }

    public void AddListerMiniGmaeStatus()
    {
        offlinePanel?.Hide();
        foreach (OfflineGameStatus game in offlineGameStatuses)
        {
            game.DownloadBtn?.OnClick.Add(() => SetOfflineCurrentGame(game, false));
            game.DeleteBtn?.OnClick.Add(() => SetOfflineCurrentGame(game, true));
            CheckWhichBtnToShow(game);
            game.downloadUpdater?.gameIndex = game.gameIndex;
        }

        CommonDownloadBtn?.OnClick.Add(DownloadOrDeleteBtn);
        CommonDeleteBtn?.OnClick.Add(DownloadOrDeleteBtn);
        miniGameToggle?.OnChanged.Add(MiniGameToggle);
    }

    /// <summary>Asks first, unless the player doesn't want to be asked any more.</summary>
    public void SetOfflineCurrentGame(OfflineGameStatus game, bool isDeleteBtn)
    {
        if (!isDeleteBtn && !UtilityClass.IsConnectedToInternet())
        {
            Hub.NoInternetPopUp?.Invoke();
            return;
        }

        currentGame = game;
        if (Hub.gameData.DontShowMiniGame)
        {
            DownloadOrDeleteBtn();
            return;
        }

        bool isHere = IsHere(game);
        offlinePanel?.Show();
        offlinePanel?.FindNode("Title")?.Get<Label>()?.Key = $"Pier_Name{game.gameIndex}";
        game.Size = MathF.Ceiling((Hub.Content?.SizeOf(game.bundleName) ?? 0) / 1000f);
        SizeText?.Text = game.Size.ToString(CultureInfo.CurrentCulture);
        SizeText?.Node.Parent?.IsOn = game.Size > 0; // Nobody knows it before the first one is packed.
        CommonDownloadBtn?.Node.IsOn = !isHere;
        CommonDeleteBtn?.Node.IsOn = isHere;
        DownloadText?.Key = isHere ? "Remove_Text" : "Download_Text";
    }

    /// <summary>What happens follows from what is here now, not from what was when the question came.</summary>
    public void DownloadOrDeleteBtn()
    {
        offlinePanel?.Hide();
        if (currentGame is not { } game)
            return;
        if (IsHere(game))
            Delete(game);
        else if (game.isCustomGames)
            Hub.DownloadCustomGamesAssetBundle(game.bundleName, game.gameIndex);
        else
            Hub.DownloadSpecificLevel(game.gameIndex);
    }

    public void MiniGameToggle(bool isOn)
    {
        Hub.gameData.DontShowMiniGame = isOn;
        Hub.SaveGameData();
    }

    /// <summary>Beside a tick, once there is one.</summary>
    private static void Tell(Label? label, int won)
    {
        label?.Text = $"{won}";
        label?.Node.Parent?.IsOn = won > 0;
    }

    private static bool IsHere(OfflineGameStatus game) =>
        game.isCustomGames ? File.Exists(BarrowContent.PlaceOf(game.bundleName)) : Hub.Content?.Has(game.bundleName) == true;

    private static void Delete(OfflineGameStatus game)
    {
        if (game.isCustomGames)
            File.Delete(BarrowContent.PlaceOf(game.bundleName));
        else
            Hub.Content?.Delete(game.bundleName);
        Hub.MiniGamesDownloadStatusChecker?.Invoke();
    }

    private void BeginSmallGames()
    {
        AddListerMiniGmaeStatus();
        Hub.MiniGamesDownloadStatusChecker += StartOfflineMiniGamewStatus;
        Hub.OnUIUpdate += RefreshSmallGames;
        RefreshSmallGames();
    }

    private void RefreshSmallGames()
    {
        SetLevelCompleted();
        StartOfflineMiniGamewStatus();
    }

    private void EndSmallGames()
    {
        if (!Hub.Exists())
            return;
        Hub.MiniGamesDownloadStatusChecker -= StartOfflineMiniGamewStatus;
        Hub.OnUIUpdate -= RefreshSmallGames;
    }

    private void SortSmallGames(int order)
    {
        List<Node>[] shelves = order is 0 or 3 ? [MiniGamesNewToOld_1, MiniGamesNewToOld_2, MiniGamesNewToOld_3] : [MiniGamesEasyToHard_1, MiniGamesEasyToHard_2, MiniGamesEasyToHard_3];
        foreach (List<Node> shelf in shelves)
        {
            for (int i = 0; i < shelf.Count; i++)
                shelf[i].Index = order is 1 or 3 ? shelf.Count - 1 - i : i;
        }
    }
}
