using Engine;

namespace Korb_Mirel;

/// <summary>Suggests chapters or small games that the player doesn't know yet. Opens once, and not for newcomers.</summary>
public sealed class Recommendation : Component, IAutoOpenPage
{
    public Node? RecommendedPopUp;

    /// <summary>One button for each suggestion. In it lie a picture and a label, called Picture and Name.</summary>
    public List<Button> RecommendedBtns = [];

    /// <summary>Links to suggest, as <see cref="GameLink"/> reads them. What can't be played, or is known, is left out.</summary>
    public List<string> Links = [];

    private static DataManager Hub => DataManager.Instance;

    public bool IsDue => Hub.gameData.OneTimeRecommendedPopUp && !Hub.IsNewcomer && Unknown(Links).Count() >= RecommendedBtns.Count;

    public void AutoOpen()
    {
        Hub.gameData.OneTimeRecommendedPopUp = false;
        Hub.SaveGameData();
        Offer(RecommendedBtns, Links);
        RecommendedPopUp?.Show();
    }

    /// <summary>Shows on the buttons, in order, what the player doesn't know yet. Buttons that are left over are hidden.</summary>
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
        from link in links let place = GameLink.Read(link) where place is { IsAvailable: true, IsKnown: false } select (link, place);
}
