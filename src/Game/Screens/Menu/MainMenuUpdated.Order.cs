using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// The order of the cards in each group of the list. The player chooses it, and finds it again. What can be played comes first; all that is still
/// to come stands small at the end.
/// </summary>
public sealed partial class MainMenuUpdated
{
    private const float SmallCard = 0.77f;
    private const float Top = 0.9f; // Of the list's height.

    /// <summary>Each holds the cards of one kind of story.</summary>
    public List<Node> Groups = [];

    /// <summary>Takes those that can't be played yet.</summary>
    public Node? ComingCards;

    public DropDown? sortDropdown;
    public ScrollView? LevelChaptersScrollRect;

    /// <summary>Shown to who has left the top behind.</summary>
    public Button? moveToTop;

    private List<(Node Group, ChapterCard[] Cards)> _cards = [];

    public void OnDropdownChanged(int value)
    {
        Sort(value);
        Run(SmoothScrollToTop());
    }

    /// <summary>Since the menu came, more may have been found to play.</summary>
    public void RefreshCards() => PlaceCards(Hub.gameData.sortState);

    public void MoveToTopValue()
    {
        if (LevelChaptersScrollRect is { IsAtWork: true })
            Run(SmoothScrollToTop());
    }

    private void SetListenerDropDown()
    {
        _cards = [.. Groups.Select(group => (group, group.Children.Select(child => child.Get<ChapterCard>()).OfType<ChapterCard>().ToArray()))];
        Sort(Hub.gameData.sortState);
        sortDropdown?.SetQuietly(Hub.gameData.sortState);
        sortDropdown?.OnChanged.Add(OnDropdownChanged);
        moveToTop?.OnClick.Add(MoveToTopValue);
        LevelChaptersScrollRect?.OnChanged.Add(place => moveToTop?.Node.IsOn = place.Y < Top);
    }

    private void Sort(int order)
    {
        if (order is < 0 or > 3)
            return;
        PlaceCards(order);
        SortSmallGames(order);
        if (Hub.gameData.sortState == order)
            return;
        Hub.gameData.sortState = order;
        Hub.SaveGameData();
    }

    private void PlaceCards(int order)
    {
        foreach ((Node group, ChapterCard[] cards) in _cards)
            Place(cards.Where(card => ChapterLook.IsHere(card.category)), group, 1);
        Place(_cards.SelectMany(group => group.Cards).Where(card => !ChapterLook.IsHere(card.category)), ComingCards!, SmallCard);

        foreach (GenreProgress heading in ComingCards!.Parent!.FindAll<GenreProgress>())
            heading.Node.IsOn = heading.Cards!.IsOn = heading.Cards.Children.Count > 0;

        void Place(IEnumerable<ChapterCard> cards, Node group, float scale)
        {
            int place = 0;
            foreach (ChapterCard card in Sorted(cards, order))
            {
                card.Node.SetParent(group, keepWorldPlace: false);
                card.Node.Index = place++;
                card.Node.Scale = new(scale);
            }
        }
    }

    /// <summary>Equals stay as the scene has them.</summary>
    private static IEnumerable<ChapterCard> Sorted(IEnumerable<ChapterCard> cards, int order) => order switch
    {
        1 => cards.OrderByDescending(card => UtilityClass.GetChapterState(card.category)),
        2 => cards.OrderBy(card => UtilityClass.GetChapterState(card.category)),
        0 => NewFirst(cards),
        _ => NewFirst(cards).Reverse(),
    };

    private static IEnumerable<ChapterCard> NewFirst(IEnumerable<ChapterCard> cards) => cards.OrderByDescending(card => UtilityClass.IsNewCategory(card.category));

    private IEnumerator<Wait?> SmoothScrollToTop()
    {
        const float Duration = 0.5f;
        float start = LevelChaptersScrollRect!.VerticalPlace;
        for (float time = 0; time < Duration; time += Time.Delta)
        {
            LevelChaptersScrollRect.VerticalPlace = float.Lerp(start, 1, time / Duration);
            yield return null;
        }

        LevelChaptersScrollRect.VerticalPlace = 1;
    }
}
