using Engine;

namespace Korb_Mirel;

/// <summary>Tells players who like the game, once, of two things in it that they don't know yet.</summary>
public sealed class Recommendation : Component, IMenuCaller
{
    private const int SomeLevels = 3;

    public Node? RecommendedPopUp;

    /// <summary>Each shows one of them, on a picture and a label that lie in it.</summary>
    public List<Button> RecommendedBtns = [];

    /// <summary>As <see cref="GameLink"/> reads them. What can't be played, or is known, is passed over.</summary>
    public List<string> Links = [];

    private static DataManager Hub => DataManager.Instance;

    public bool IsDue =>
        Hub.gameData.OneTimeRecommendedPopUp && Hub.GetTotalLevelsCompletedOnyEscapeGame() >= SomeLevels && Unknown().Count() >= RecommendedBtns.Count;

    public void Call()
    {
        Hub.gameData.OneTimeRecommendedPopUp = false;
        Hub.SaveGameData();
        foreach ((Button button, (string link, GameLink place)) in RecommendedBtns.Zip(Unknown()))
        {
            button.Node.FindNode("Picture")?.Get<Picture>()?.Art = place.Picture;
            button.Node.FindNode("Name")?.Get<Label>()?.Key = place.TitleKey;
            button.OnClick.Add(() => GameLink.Open(link));
        }

        RecommendedPopUp?.Show();
    }

    private IEnumerable<(string Link, GameLink Place)> Unknown() =>
        from link in Links let place = GameLink.Read(link) where place is { IsHere: true, IsKnown: false } select (link, place);
}
