using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>The ticket on the map that opens the board of the day. Once the player has won that, it shows how long it takes until the next one.</summary>
public sealed class DailyPuzzle : PlayerDataView
{
    public LoadingPage? loadingPage;
    public Button? dailyPuzzleBtn;
    public Picture? Card; // Picture of the game to which the board belongs.
    public Node? Clock; // Shown with timeLeftText while the player waits for the next board.
    public Label? timeLeftText;

    private SmallGame? _shownGame; // The game whose picture the ticket shows.

    /// <summary>Opens the board of the day, unless the player has won it.</summary>
    public void LoadDailyPuzzle()
    {
        if (!BoardOfTheDay.IsWon)
            BoardOfTheDay.Open(loadingPage!);
    }

    protected override void Started() => dailyPuzzleBtn?.OnClick.Add(LoadDailyPuzzle);

    protected override void Draw()
    {
        SmallGame game = _shownGame = BoardOfTheDay.Game;
        dailyPuzzleBtn?.Node.IsOn = game.IsAvailable;
        dailyPuzzleBtn?.Interactable = !BoardOfTheDay.IsWon;
        Card?.Art = game.Picture;
        Clock?.IsOn = BoardOfTheDay.IsWon;
    }

    protected override void EachFrame()
    {
        if (BoardOfTheDay.Game != _shownGame || (Clock is { IsOn: true } && !BoardOfTheDay.IsWon))
            Draw(); // After midnight there is a new board.
        else if (BoardOfTheDay.IsWon)
            timeLeftText?.Text = UtilityClass.FormatTimer(BoardOfTheDay.UntilNext);
    }
}
