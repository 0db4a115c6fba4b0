using Engine;

namespace Korb_Mirel;

/// <summary>Tells players who like the game, once, of two things in it that they don't know yet.</summary>
public sealed class Recommendation : Component, IMenuCaller
{
    public Node? RecommendedPopUp;

    /// <summary>Each shows one of them, on a picture and a label that lie in it.</summary>
    public List<Button> RecommendedBtns = [];

    /// <summary>As <see cref="GameLink"/> reads them. What can't be played, or is known, is passed over.</summary>
    public List<string> Links = [];

    private static DataManager Hub => DataManager.Instance;

    public bool IsDue => Hub.gameData.OneTimeRecommendedPopUp && !Hub.IsNewcomer && Unknown(Links).Count() >= RecommendedBtns.Count;

    public void Call()
    {
        Hub.gameData.OneTimeRecommendedPopUp = false;
        Hub.SaveGameData();
        Offer(RecommendedBtns, Links);
        RecommendedPopUp?.Show();
    }

    /// <summary>Puts what the player doesn't know yet on buttons, each with a picture and a label in it. A button without anything isn't there.</summary>
    internal static void Offer(List<Button> buttons, List<string> links)
    {
        (string Link, GameLink Place)[] unknown = [.. Unknown(links)];
        for (int i = 0; i < buttons.Count; i++)
        {
            Button button = buttons[i];
            button.Node.IsOn = i < unknown.Length;
            if (!button.Node.IsOn)
                continue;
            (string link, GameLink place) = unknown[i];
            button.Node.FindNode("Picture")?.Get<Picture>()?.Art = place.Picture;
            button.Node.FindNode("Name")?.Get<Label>()?.Key = place.TitleKey;
            button.OnClick.RemoveAll();
            button.OnClick.Add(() => GameLink.Open(link));
        }
    }

    private static IEnumerable<(string Link, GameLink Place)> Unknown(List<string> links) =>
        from link in links let place = GameLink.Read(link) where place is { IsHere: true, IsKnown: false } select (link, place);
}
