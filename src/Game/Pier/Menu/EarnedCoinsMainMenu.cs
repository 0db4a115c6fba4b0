using Engine;

namespace Korb_Mirel;

/// <summary>A card of the pier's page.</summary>
public sealed class MiniGameButtons
{
    public int MiniGameID;
    public Art? MiniGameSprite;
    public Button? MiniGameButton;
}

/// <summary>Look round and choose: a card shows its game in the banner, and one button opens what was chosen last.</summary>
public sealed partial class EarnedCoinsMainMenu : Component
{
    public LoadingPage? loadingPage;
    public List<MiniGameButtons> MiniGameButtons = [];
    public int MiniGameIndex = -1;
    public List<Node> ObjectsToHide = []; // Once something is chosen.
    public Picture? GameBanner;
    public Button? MiniGameContinueButton;
    public MainMenuUpdated? mainMenuUpdated;

    private static DataManager Hub => DataManager.Instance;

    /// <summary>As a press on its card does. The page may still be closed.</summary>
    public void Choose(int id)
    {
        if (MiniGameButtons.Find(entry => entry.MiniGameID == id) is { } card)
            MiniGameClicked(card);
    }

    protected override void Started()
    {
        MiniGameContinueButton?.OnClick.Add(MiniGameContinue);
        foreach (MiniGameButtons entry in MiniGameButtons)
            entry.MiniGameButton?.OnClick.Add(() => MiniGameClicked(entry));
        if (Hub.gameData.MiniGameIndex == -1)
            return;
        MiniGameIndex = Hub.gameData.MiniGameIndex;
        if (MiniGameButtons.Find(entry => entry.MiniGameID == MiniGameIndex) is { } chosen)
            Show(chosen);
    }

    private void MiniGameClicked(MiniGameButtons entry)
    {
        Show(entry);
        MiniGameIndex = Hub.gameData.MiniGameIndex = entry.MiniGameID;
        mainMenuUpdated?.MoveToTopValue();
        Hub.SaveGameData();
    }

    private void MiniGameContinue()
    {
        if (SmallGame.WithId(MiniGameIndex) is { OpensByTicket: false } game)
            game.Open(loadingPage!);
    }

    private void Show(MiniGameButtons entry)
    {
        foreach (Node node in ObjectsToHide)
            node.Hide();
        GameBanner?.Art = entry.MiniGameSprite;
    }
}
