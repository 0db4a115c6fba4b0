using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>The ticket on the map that leads to the board of the day. Once that is won, a clock tells when the next one comes.</summary>
public sealed class DailyPuzzle : PlayerDataView
{
    public LoadingPage? loadingPage;
    public Button? dailyPuzzleBtn;
    public Picture? Card; // Of the game that it is from.
    public Node? Clock;
    public Label? timeLeftText;

    public void LoadDailyPuzzle()
    {
        if (!BoardOfTheDay.IsWon)
            BoardOfTheDay.Open(loadingPage!);
    }

    protected override void Started() => dailyPuzzleBtn?.OnClick.Add(LoadDailyPuzzle);

    protected override void Draw()
    {
        SmallGame game = BoardOfTheDay.Game;
        dailyPuzzleBtn?.Node.IsOn = game.IsAvailable;
        dailyPuzzleBtn?.Interactable = !BoardOfTheDay.IsWon;
        Card?.Art = game.Picture;
        Clock?.IsOn = BoardOfTheDay.IsWon;
    }

    protected override void EachFrame()
    {
        if (Clock is not { IsOn: true })
            return;
        if (BoardOfTheDay.IsWon)
            timeLeftText?.Text = UtilityClass.FormatTimer(BoardOfTheDay.UntilNext);
        else
            Draw(); // It is tomorrow.
    }
}
