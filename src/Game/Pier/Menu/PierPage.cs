using System.Globalization;
using Engine;

namespace Korb_Mirel;

/// <summary>
/// The pier's page as a whole: it hangs up the cards and tickets of the games that are there, with their pictures, and tells about the chosen one.
/// </summary>
[CreationOrder(-10)]
public sealed class PierPage : PlayerDataView
{
    private const int Customs = 12;

    public EarnedCoinsMainMenu? Cards;
    public EarnedCoins? Tickets;
    public List<Node> TicketNodes = []; // Each name ends with its game's number.
    public Node? TicketStrip; // The strip of tickets.
    public Label? Name, Line, Pay;
    public Node? Chosen; // What is told about it.
    public Node? Editor; // Of yards for the customs.
    public Label? Stars;
    public List<Node> Shelves = [], Headings = []; // A shelf without cards has no heading.
    public List<Label> Progress = []; // Of each shelf.

    private const string TicketName = "EarnedCoinsBtn", CardName = "Game";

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
            card.MiniGameButton!.Node.IsOn = SmallGame.WithId(card.MiniGameID)!.IsAvailable; // Which barrows there are is known only when somebody has answered.
        foreach (Node ticket in TicketNodes)
        {
            SmallGame game = GameOf(ticket, TicketName);
            ticket.IsOn = game.IsAvailable && Data.KnownSmallGames.Contains(game.Number); // All others would only be there twice.
        }

        Tickets!.UiUpdate(); // Those that are used up go.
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

    private static SmallGame GameOf(Node node, string before) => SmallGame.Of(int.Parse(node.Name.AsSpan(before.Length), CultureInfo.InvariantCulture));

    private void FillCard(Node node, SmallGame game, Art? picture)
    {
        node.IsOn = game.IsAvailable;
        node.FindNode("Picture")?.Get<Picture>()?.Art = picture;
        node.FindNode("Name")?.Get<Label>()?.Key = $"Pier_Name{game.Number}";
    }

    private void ShowDetails(SmallGame game)
    {
        Chosen?.Show();
        Editor?.IsOn = game.Number == Customs;
        Name?.Key = $"Pier_Name{game.Number}";
        Line?.Key = $"Pier_Line{game.Number}";
        Pay?.Key = game.Number switch
        {
            1 or 4 or 5 => "Pier_PayBoard",
            6 or 8 or 9 => "Pier_PayAtOnce",
            11 => "Pier_PayStarfish",
            _ => "Pier_PayThree",
        };
    }

    private void OpenByTicket()
    {
        Action? open = SmallGame.WithId(Cards!.MiniGameIndex)?.Number switch
        {
            4 => Tickets!.LoadScene4,
            6 => Tickets!.LoadScene6,
            8 => Tickets!.LoadScene8,
            9 => Tickets!.LoadScene9,
            _ => null,
        };
        open?.Invoke();
    }
}
