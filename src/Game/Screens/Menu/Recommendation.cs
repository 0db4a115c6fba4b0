using Engine;

namespace Korb_Mirel;

/// <summary>
/// Page that recommends chapters and small games that the player hasn't played yet. It opens by itself once, after the player's first levels.
/// </summary>
public sealed class Recommendation : Component, IAutoOpenPage
{
    public Node? RecommendedPopUp;

    /// <summary>A button for each recommendation, which contains a picture named Picture and a label named Name.</summary>
    public List<Button> RecommendedBtns = [];

    /// <summary>Links to the chapters and small games that can be recommended, such as "game:chapter/37" or "game:minigame/5", the best ones first.</summary>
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

    /// <summary>
    /// Shows recommendations on buttons. Leaves out what the player has played before and what can't be played yet. Hides the buttons that are left over.
    /// </summary>
    /// <param name="links">Links to the chapters and small games that can be recommended, such as "game:chapter/37", the best ones first.</param>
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
