using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// The lists of chapters and small games on the news page, one for each of the first two tabs. The scene sets buttons, and links such as "game:chapter/37"
/// (<see cref="GameLink"/>); a button's link has the same index. Each button contains the objects Picture and Name, which are filled from its link.
/// </summary>
public sealed class Loadimage : Component
{
    public List<Button> TAB1LINKS = [], TAB2LINKS = [];
    public List<string> urlListForFirstTab = [], urlListForSecondTab = [];
    public Picture? newReleaseImg;
    public Label? newReleaseName;
    public Button? newReleaseImgBtn;
    public Node? newsPanel;
    public Button? closeBtn;

    public void LinkForUrlFirstTab(string url, int ID) => Open(url, TAB1LINKS[ID]);

    public void LinkForUrlSecondTab(string url, int ID) => Open(url, TAB2LINKS[ID]);

    public void OnClickNewReleaseGame()
    {
        UtilityClass.AnalyticsNewReleaseNEWS();
        GameLink.Open(UtilityData.defaultPromotionImgUrl);
    }

    public void CloseBtn() => newsPanel?.Hide();

    protected override void Created()
    {
        Bind(TAB1LINKS, urlListForFirstTab, LinkForUrlFirstTab);
        Bind(TAB2LINKS, urlListForSecondTab, LinkForUrlSecondTab);
    }

    protected override void Enabled()
    {
        Draw(TAB1LINKS, urlListForFirstTab);
        Draw(TAB2LINKS, urlListForSecondTab);
        if (GameLink.Read(UtilityData.defaultPromotionImgUrl) is not { } newest)
            return;
        newReleaseImg?.Art = newest.Picture;
        newReleaseName?.Key = newest.TitleKey;
    }

    protected override void Started()
    {
        closeBtn?.OnClick.Add(CloseBtn);
        newReleaseImgBtn?.OnClick.Add(OnClickNewReleaseGame);
    }

    private static void Bind(List<Button> buttons, List<string> links, Action<string, int> open)
    {
        foreach ((int i, (Button button, string link)) in buttons.Zip(links).Index())
            button.OnClick.Add(() => open(link, i));
    }

    /// <summary>
    /// Shows on each button the picture and name of the chapter or small game to which the link with the same index leads. Hides buttons of those that can't be
    /// played.
    /// </summary>
    private static void Draw(List<Button> buttons, List<string> links)
    {
        for (int i = 0; i < buttons.Count; i++)
        {
            Node tile = buttons[i].Node;
            GameLink? place = GameLink.Read(links.ElementAtOrDefault(i) ?? "");
            tile.IsOn = place?.IsAvailable == true;
            tile.FindNode("Picture")?.Get<Picture>()?.Art = place?.Picture;
            tile.FindNode("Name")?.Get<Label>()?.Key = place?.TitleKey ?? "";
        }
    }

    private void Open(string link, Button tile)
    {
        UtilityClass.AnalyticsMoreGamesNews(tile.Node.FindNode("Name")?.Get<Label>()?.Text ?? link);
        GameLink.Open(link);
    }
}
