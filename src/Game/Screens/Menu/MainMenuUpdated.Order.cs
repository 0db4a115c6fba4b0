using Engine;
using Zeph;

namespace Korb_Mirel;

// Sorts the cards in the list of chapters as the player wants. The list has several groups of chapters. Those that can't be played yet are in a group at its
// end.
public sealed partial class MainMenuUpdated
{
    private const float SmallCard = 0.77f; // Scale of the cards in the last group.
    private const float TopPosition = 0.9f; // Scroll position from 0 at the end of the list to 1 at its top. Below this one, the button to the top appears.

    /// <summary>The objects that hold the cards of each group of chapters. The last group is <see cref="ComingCards"/>.</summary>
    public List<Node> Groups = [];

    /// <summary>The last group: holds the cards of chapters that can't be played yet.</summary>
    public Node? ComingCards;

    public DropDown? sortDropdown; // The player's choice of an order. See Sorted for its values.
    public ScrollView? LevelChaptersScrollRect;

    /// <summary>Button that scrolls to the top of the list. Shown when the player has scrolled down.</summary>
    public Button? moveToTop;

    private List<(Node Group, ChapterCard[] Cards)> _cards = []; // The cards that the scene has put into each group.

    public void OnDropdownChanged(int value)
    {
        Sort(value);
        Run(SmoothScrollToTop());
    }

    /// <summary>Sorts the cards again: a chapter may have become playable since the last time.</summary>
    public void RefreshCards() => PlaceCards(Hub.gameData.sortState);

    public void MoveToTopValue()
    {
        if (LevelChaptersScrollRect is { IsActive: true })
            Run(SmoothScrollToTop());
    }

    /// <summary>
    /// Called once when the menu appears. Finds the cards, sorts them as the player has chosen before, and connects the controls of the list.
    /// </summary>
    private void SetListenerDropDown()
    {
        _cards = [.. Groups.Select(group => (group, group.Children.Select(child => child.Get<ChapterCard>()).OfType<ChapterCard>().ToArray()))];
        Sort(Hub.gameData.sortState);
        sortDropdown?.SetQuietly(Hub.gameData.sortState);
        sortDropdown?.OnChanged.Add(OnDropdownChanged);
        moveToTop?.OnClick.Add(MoveToTopValue);
        LevelChaptersScrollRect?.OnChanged.Add(place => moveToTop?.Node.IsOn = place.Y < TopPosition);
    }

    /// <summary>Sorts the cards of chapters and small games, and saves the order. Does nothing if the number is unknown.</summary>
    /// <param name="order">See <see cref="Sorted"/>.</param>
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
            Place(cards.Where(card => ChapterInfo.IsAvailable(card.category)), group, 1);
        Place(_cards.SelectMany(group => group.Cards).Where(card => !ChapterInfo.IsAvailable(card.category)), ComingCards!, SmallCard);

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

    /// <summary>Sorts cards of chapters. Equal ones keep the order of the scene.</summary>
    /// <param name="order">0: new chapters first; 1: the hardest first; 2: the easiest first; 3: the reverse of 0.</param>
    private static IEnumerable<ChapterCard> Sorted(IEnumerable<ChapterCard> cards, int order) => order switch
    {
        1 => cards.OrderByDescending(card => UtilityClass.GetChapterState(card.category)),
        2 => cards.OrderBy(card => UtilityClass.GetChapterState(card.category)),
        0 => NewFirst(cards),
        _ => NewFirst(cards).Reverse(),
    };

    private static IEnumerable<ChapterCard> NewFirst(IEnumerable<ChapterCard> cards) =>
        cards.OrderByDescending(card => UtilityClass.IsNewCategory(card.category));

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
