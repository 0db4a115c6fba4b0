using System.Globalization;
using Engine;

namespace Korb_Mirel;

/// <summary>
/// The page of small games, called the pier. Shows cards and tickets for the games that can be played, how many levels the player has won, and a description
/// of the chosen game.
/// </summary>
[CreationOrder(-10)]
public sealed class PierPage : PlayerDataView
{
    private const int Customs = 12; // Number of the game Held at Customs.

    public EarnedCoinsMainMenu? Cards;
    public EarnedCoins? Tickets;
    public List<Node> TicketNodes = []; // Their names end with the number of the game, as do those of the cards.
    public Node? TicketStrip; // Holds the tickets and their caption.
    public Label? Name, Line, Pay; // Name of the chosen game, a sentence about it, and what it pays.
    public Node? Multiplier; // Shows by how much the player's rewards are multiplied. Hidden for games that pay while they are played: those stars aren't.
    public Node? Chosen; // Holds these labels.
    public Node? Editor; // Opens the editor for levels of Held at Customs. Only shown while that game is chosen.
    public Label? Stars; // How many stars the player has.
    public List<Node> Shelves = [], Headings = []; // Groups of cards, and the heading of each in the same order.
    public List<Label> Progress = []; // For each shelf, how many levels of its games are won.

    private const string TicketName = "EarnedCoinsBtn", CardName = "Game"; // What stands before the number in the names of tickets and cards.

    private static GameData Data => Hub.gameData;

    protected override void Created()
    {
        foreach (MiniGameButtons card in Cards!.MiniGameButtons)
        {
            SmallGame game = SmallGame.WithId(card.MiniGameID)!;
            card.MiniGameSprite = game.Picture;
            FillCard(card.MiniGameButton!.Node, game, card.MiniGameSprite);
            card.MiniGameButton.OnClick.Add(() => ShowDetails(game));
        }

        foreach (Node ticket in TicketNodes)
        {
            SmallGame game = GameOf(ticket, TicketName);
            FillCard(ticket, game, game.Picture);
        }
    }

    protected override void Enabled()
    {
        base.Enabled();
        Chosen?.Hide();
        if (SmallGame.WithId(Data.MiniGameIndex) is { } game && game.IsAvailable)
            ShowDetails(game);
    }

    protected override void Started() => Cards!.MiniGameContinueButton?.OnClick.Add(OpenByTicket);

    protected override void Draw()
    {
        Stars?.Text = $"{Data.TotalStarCount}";
        foreach (MiniGameButtons card in Cards!.MiniGameButtons)
            card.MiniGameButton!.Node.IsOn = SmallGame.WithId(card.MiniGameID)!.IsAvailable; // The list of games that can be downloaded may arrive later.
        foreach (Node ticket in TicketNodes)
        {
            SmallGame game = GameOf(ticket, TicketName);
            ticket.IsOn = game.IsAvailable && Data.KnownSmallGames.Contains(game.Number); // Tickets are for games that the player has opened before.
        }

        Tickets!.UiUpdate(); // Hides tickets of games that are completed. Turnover and Seals at Tea never are: after the last level, the first one follows.
        TicketStrip?.IsOn = TicketNodes.Exists(ticket => ticket.IsOn);
        for (int i = 0; i < Shelves.Count; i++)
            Headings[i].IsOn = Shelves[i].Children.Any(card => card.IsOn);
        for (int i = 0; i < Progress.Count; i++)
        {
            (int Won, int Total)[] games = [.. Shelves[i].Children.Where(card => card.IsOn).Select(card => Hub.LevelsOf(GameOf(card, CardName)))];
            int total = games.Sum(game => game.Total);
            Progress[i].Node.IsOn = total > 0;
            Progress[i].Text = LocalizationManager.Localize("Map_Progress", games.Sum(game => game.Won), total);
        }
    }

    /// <summary>Returns the game whose number is in the name of a card or ticket.</summary>
    /// <param name="before">What stands before the number, such as <c>Game</c> in <c>Game12</c>.</param>
    private static SmallGame GameOf(Node node, string before) => SmallGame.Of(int.Parse(node.Name.AsSpan(before.Length), CultureInfo.InvariantCulture));

    /// <summary>Shows a game's picture and name on a card or ticket, or hides the card if the game can't be played.</summary>
    /// <param name="picture">Null leaves the card without a picture.</param>
    private void FillCard(Node node, SmallGame game, Art? picture)
    {
        node.IsOn = game.IsAvailable;
        node.FindNode("Picture")?.Get<Picture>()?.Art = picture;
        node.FindNode("Name")?.Get<Label>()?.Key = $"Pier_Name{game.Number}";
    }

    /// <summary>Shows name, description and reward of the chosen game.</summary>
    private void ShowDetails(SmallGame game)
    {
        Chosen?.Show();
        Editor?.IsOn = game.Number == Customs;
        Name?.Key = $"Pier_Name{game.Number}";
        Line?.Key = $"Pier_Line{game.Number}";
        bool isEndless = SmallGame.IsEndless(game.Number);
        Multiplier?.IsOn = !isEndless;
        Pay?.Key = game.Number switch
        {
            1 => "Pier_PayFloats",
            4 or 5 => "Pier_PayBoard",
            _ when isEndless => "Pier_PayAtOnce",
            11 => "Pier_PayStarfish",
            _ => "Pier_PayThree",
        };
    }

    /// <summary>
    /// Opens the chosen game as its ticket does, if <see cref="SmallGame.OpensByTicket"/> says so. <see cref="EarnedCoinsMainMenu"/> opens all others.
    /// </summary>
    private void OpenByTicket()
    {
        if (SmallGame.WithId(Cards!.MiniGameIndex) is { OpensByTicket: true } game)
            Tickets!.Load(game.Number);
    }
}
