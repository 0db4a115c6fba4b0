using Engine;

namespace Korb_Mirel;

/// <summary>A card on the page of small games.</summary>
public sealed class MiniGameButtons
{
    public int MiniGameID; // See SmallGame.Id.
    public Art? MiniGameSprite; // Shown in the banner when the card is chosen.
    public Button? MiniGameButton;
}

/// <summary>The cards on the page of small games. A press on a card chooses its game and shows that in a banner, and a button opens the chosen game.</summary>
public sealed partial class EarnedCoinsMainMenu : Component
{
    public LoadingPage? loadingPage;
    public List<MiniGameButtons> MiniGameButtons = [];
    public int MiniGameIndex = -1; // Id of the chosen game; see SmallGame.Id. −1 if none was chosen yet.
    public List<Node> ObjectsToHide = []; // Only shown until a game is chosen.
    public Picture? GameBanner;
    public Button? MiniGameContinueButton;
    public MainMenuUpdated? mainMenuUpdated;

    private static DataManager Hub => DataManager.Instance;

    /// <summary>Selects a game and shows it in the banner, as a press on its card does. Doesn't open it. Works while the page is closed, too.</summary>
    /// <param name="id">See <see cref="SmallGame.Id"/>.</param>
    public void Choose(int id)
    {
        if (MiniGameButtons.Find(entry => entry.MiniGameID == id) is { } card)
            MiniGameClicked(card);
    }

    /// <summary>Shows the game that was chosen last, unless the player has opened a chapter since, or the game can't be played now.</summary>
    protected override void Enabled()
    {
        MiniGameIndex = Hub.gameData.MiniGameIndex;
        Show(MiniGameButtons.Find(entry => entry.MiniGameID == MiniGameIndex && entry.MiniGameButton is { Node.IsOn: true }));
    }

    protected override void Started()
    {
        MiniGameContinueButton?.OnClick.Add(MiniGameContinue);
        foreach (MiniGameButtons entry in MiniGameButtons)
            entry.MiniGameButton?.OnClick.Add(() => MiniGameClicked(entry));
    }

    private void MiniGameClicked(MiniGameButtons entry)
    {
        Show(entry);
        MiniGameIndex = Hub.gameData.MiniGameIndex = entry.MiniGameID;
        mainMenuUpdated?.MoveToTopValue();
        Hub.SaveGameData();
    }

    /// <summary>Opens the chosen game, unless <see cref="PierPage"/> does, as for all games with <see cref="SmallGame.OpensByTicket"/>.</summary>
    private void MiniGameContinue()
    {
        if (SmallGame.WithId(MiniGameIndex) is { OpensByTicket: false } game)
            game.Open(loadingPage!);
    }

    /// <param name="entry">The chosen game; null if there is none.</param>
    private void Show(MiniGameButtons? entry)
    {
        foreach (Node node in ObjectsToHide)
            node.IsOn = entry == null;
        GameBanner?.Art = entry?.MiniGameSprite;
    }
}
