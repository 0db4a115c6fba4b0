using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>The order of the cards in each group of the list. The player chooses it, and finds it again.</summary>
public sealed partial class MainMenuUpdated
{
    /// <summary>Each holds the cards of one kind of story.</summary>
    public List<Node> Groups = [];

    public DropDown? sortDropdown;
    public ScrollView? LevelChaptersScrollRect;

    private List<ChapterCard[]> _cards = [];

    public void SetNewToOld() => Sort(0);

    public void SetExpert() => Sort(1);

    public void SetBeginner() => Sort(2);

    public void SetSortOldToNew() => Sort(3);

    public void OnDropdownChanged(int value)
    {
        Sort(value);
        Run(SmoothScrollToTop());
    }

    public void MoveToTopValue()
    {
        if (LevelChaptersScrollRect is { IsAtWork: true })
            Run(SmoothScrollToTop());
    }

    private void SetListenerDropDown()
    {
        _cards = [.. Groups.Select(group => group.Children.Select(child => child.Get<ChapterCard>()).OfType<ChapterCard>().ToArray())];
        Sort(Hub.gameData.sortState);
        sortDropdown?.SetQuietly(Hub.gameData.sortState);
        sortDropdown?.OnChanged.Add(OnDropdownChanged);
    }

    private void Sort(int order)
    {
        if (order is < 0 or > 3)
            return;
        foreach (ChapterCard[] group in _cards)
        {
            int place = 0;
            foreach (ChapterCard card in Sorted(group, order).OrderBy(card => !ChapterLook.IsHere(card.category)))
                card.Node.Index = place++;
        }

        SortSmallGames(order);
        if (Hub.gameData.sortState == order)
            return;
        Hub.gameData.sortState = order;
        Hub.SaveGameData();
    }

    /// <summary>Equals stay as the scene has them. What is still to come goes last in every order.</summary>
    private static IEnumerable<ChapterCard> Sorted(ChapterCard[] cards, int order) => order switch
    {
        1 => cards.OrderByDescending(card => UtilityClass.GetChapterState(card.category)),
        2 => cards.OrderBy(card => UtilityClass.GetChapterState(card.category)),
        0 => NewFirst(cards),
        _ => NewFirst(cards).Reverse(),
    };

    private static IEnumerable<ChapterCard> NewFirst(ChapterCard[] cards) => cards.OrderByDescending(card => UtilityClass.IsNewCategory(card.category));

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
