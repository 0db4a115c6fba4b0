using System.Globalization;
using Engine;
using Zeph;

namespace Korb_Mirel;

// The list of small games: how many levels of each the player has completed, and which of the games that can be downloaded are stored.
public sealed partial class MainMenuUpdated
{
    /// <summary>
    /// The cards of the small games on their page, which has three shelves. _1: stalls, and _2: machines, two kinds of games that open over the menu; _3:
    /// barrows, games that are downloaded when the player opens them. Each shelf has two lists with the same cards: from new to old, and from easy to hard.
    /// </summary>
    public List<Node> MiniGamesNewToOld_1 = [], MiniGamesEasyToHard_1 = [];
    public List<Node> MiniGamesNewToOld_2 = [], MiniGamesEasyToHard_2 = [];
    public List<Node> MiniGamesNewToOld_3 = [], MiniGamesEasyToHard_3 = [];

    // Labels for the number of completed levels, one for each small game.
    public Label? EyesBlastertext, Hexagontext, CarText, ScrewText, FruitText, DotText, TileMatchText, BubbleShooterText, TapToBlastText, BusTrafficText;
    public Label? FloatsText, SistersFloatsText, SealsText, TubaPiecesText;

    public List<OfflineGameStatus> offlineGameStatuses = [];
    public OfflineGameStatus? currentGame; // The small game for which the dialog asks whether to download or delete it.
    public Node? offlinePanel;
    public Label? SizeText, DownloadText;
    public Button? CommonDownloadBtn, CommonDeleteBtn;
    public Toggle? miniGameToggle;

    private bool _asksToDelete; // Whether offlinePanel asks to delete the game. Otherwise, it offers to download it.

    /// <summary>A small game that the player can download and delete, with its buttons on the card.</summary>
    public sealed class OfflineGameStatus
    {
        public Node? offlineObj; // Shown while the game is stored.
        public int gameIndex; // See SmallGame.Number.
        public string bundleName = "";
        public bool isCustomGames; // Whether it is a single file (BarrowContent), not a folder like that of a level.
        public Button? DownloadBtn, DeleteBtn;
        public EarnedCoinsDownloadProgressUpdater? downloadUpdater;
        public float Size; // In kilobytes. 0 if the server hasn't packed the game yet.
    }

    /// <summary>Updates the number of completed levels on the card of each small game.</summary>
    public void SetLevelCompleted()
    {
        ShowWon(EyesBlastertext, Hub.GetLevelCompletedEyesBlasterGame());
        ShowWon(Hexagontext, Hub.GetLevelCompletedHexaGame());
        ShowWon(CarText, Hub.GetLevelCompletedCarGame());
        ShowWon(ScrewText, Hub.GetLevelCompletedScrewGame());
        ShowWon(FruitText, Hub.GetLevelCompletedFruitsGame());
        ShowWon(DotText, Hub.GetLevelCompletedDotGame());
        ShowWon(TileMatchText, Hub.GetLevelCompletedTileMatchGame());
        ShowWon(BubbleShooterText, Hub.GetLevelCompletedBubbleShooterGame());
        ShowWon(TapToBlastText, Hub.GetLevelCompletedTapToBlastGame());
        ShowWon(BusTrafficText, Hub.GetLevelCompletedBusTrafficGame());
        ShowWon(FloatsText, Hub.LevelsOf(SmallGame.Of(1)).Won);
        ShowWon(SistersFloatsText, Hub.LevelsOf(SmallGame.Of(5)).Won);
        ShowWon(SealsText, Hub.LevelsOf(SmallGame.Of(3)).Won);
        ShowWon(TubaPiecesText, Hub.LevelsOf(SmallGame.Of(4)).Won);
    }

    /// <summary>Updates which small games are marked as stored, and the buttons to download and delete them.</summary>
    public void StartOfflineMiniGamewStatus()
    {
        foreach (OfflineGameStatus game in offlineGameStatuses)
            game.offlineObj?.IsOn = IsHere(game);
        CheckOnlineOfflineAllGames();
    }

    public void CheckOnlineOfflineAllGames() => offlineGameStatuses.ForEach(CheckWhichBtnToShow);

    /// <summary>
    /// Shows the button to delete a small game if it is stored on this machine, or else the one to download it, if the server offers that.
    /// </summary>
    public void CheckWhichBtnToShow(OfflineGameStatus game)
    {
        bool isHere = IsHere(game);
        game.DeleteBtn?.Node.IsOn = isHere;
        bool isOffered = Hub.Content?.Offers(game.bundleName) == true; // Published copies of the game contain these games and offer no downloads.
        game.DownloadBtn?.Node.IsOn = !isHere && isOffered;
    }

    /// <summary>Connects the buttons to download and delete small games. Called once, when the menu appears.</summary>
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

    /// <summary>
    /// Asks the player whether to download a small game or, if it is stored already, to delete it. If they have turned off such questions, does it at once.
    /// </summary>
    /// <param name="isDeleteBtn">Whether the button for deleting was pressed. If not, and the server can't be reached, only a message is shown.</param>
    public void SetOfflineCurrentGame(OfflineGameStatus game, bool isDeleteBtn)
    {
        if (!isDeleteBtn && !UtilityClass.IsConnectedToInternet())
        {
            Hub.NoInternetPopUp?.Invoke();
            return;
        }

        currentGame = game;
        bool isHere = _asksToDelete = IsHere(game);
        if (Hub.gameData.DontShowMiniGame)
        {
            DownloadOrDeleteBtn();
            return;
        }

        offlinePanel?.Show();
        offlinePanel?.FindNode("Icon")?.Get<Picture>()?.Art = App.Assets.FindArt(isHere ? "ui/icon-bin" : "ui/icon-download");
        offlinePanel?.FindNode("Title")?.Get<Label>()?.Key = $"Pier_Name{game.gameIndex}";
        game.Size = MathF.Ceiling((Hub.Content?.SizeOf(game.bundleName) ?? 0) / 1000f);
        SizeText?.Text = game.Size.ToString(CultureInfo.CurrentCulture);
        SizeText?.Node.Parent?.IsOn = game.Size > 0; // 0 until the server has packed the game.
        CommonDownloadBtn?.Node.IsOn = !isHere;
        CommonDeleteBtn?.Node.IsOn = isHere;
        DownloadText?.Key = isHere ? "Remove_Text" : "Download_Text";
    }

    /// <summary>
    /// Closes the dialog about a small game, and downloads or deletes the game as the dialog says. Does neither if that has happened since it was opened.
    /// </summary>
    public void DownloadOrDeleteBtn()
    {
        offlinePanel?.Hide();
        if (currentGame is not { } game || IsHere(game) != _asksToDelete)
            return; // An earlier download has ended while the dialog offered another one.
        if (_asksToDelete)
            Delete(game);
        else if (game.isCustomGames)
            Hub.DownloadCustomGamesAssetBundle(game.bundleName, game.gameIndex);
        else
            Hub.DownloadSpecificLevel(game.gameIndex);
    }

    /// <summary>Sets whether small games are downloaded and deleted without a question.</summary>
    public void MiniGameToggle(bool isOn)
    {
        Hub.gameData.DontShowMiniGame = isOn;
        Hub.SaveGameData();
    }

    /// <summary>
    /// Shows how many levels of a small game the player has completed. If they have completed none, hides the label's parent, which also holds a tick.
    /// </summary>
    private static void ShowWon(Label? label, int won)
    {
        label?.Text = $"{won}";
        label?.Node.Parent?.IsOn = won > 0;
    }

    private static bool IsHere(OfflineGameStatus game) =>
        game.isCustomGames ? File.Exists(BarrowContent.PathOf(game.bundleName)) : Hub.Content?.Has(game.bundleName) == true;

    private static void Delete(OfflineGameStatus game)
    {
        if (game.isCustomGames)
            File.Delete(BarrowContent.PathOf(game.bundleName));
        else
            Hub.Content?.Delete(game.bundleName);
        Hub.MiniGamesDownloadStatusChecker?.Invoke();
    }

    private void InitializeSmallGames()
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

    private void UnsubscribeSmallGames()
    {
        if (!Hub.Exists())
            return;
        Hub.MiniGamesDownloadStatusChecker -= StartOfflineMiniGamewStatus;
        Hub.OnUIUpdate -= RefreshSmallGames;
    }

    private void SortSmallGames(int order)
    {
        List<Node>[] groups = order is 0 or 3
            ? [MiniGamesNewToOld_1, MiniGamesNewToOld_2, MiniGamesNewToOld_3]
            : [MiniGamesEasyToHard_1, MiniGamesEasyToHard_2, MiniGamesEasyToHard_3];
        foreach (List<Node> cards in groups)
        {
            for (int i = 0; i < cards.Count; i++)
                cards[i].Index = order is 1 or 3 ? cards.Count - 1 - i : i;
        }
    }
}
