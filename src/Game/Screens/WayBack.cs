using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Leads the player back to where they were before a link opened the page of small games or a chapter's map, such as a recommendation in the store's Gazette.
/// </summary>
internal static class WayBack
{
    /// <summary>
    /// Pages that are complete as soon as they are shown. Others are filled by the code that opens them, so they would be empty after the scene was loaded
    /// again.
    /// </summary>
    private static readonly string[] _completePages = ["Chapters", "Map", "Pier", "StorePage", "News"];

    /// <summary>
    /// Returns to where the player was before the link. Called when they close the page of small games or the map. Null if no link has led there: then the home
    /// screen appears.
    /// </summary>
    public static Action? Next { get; set; }

    /// <summary>Calls <see cref="Next"/> once, if there is one.</summary>
    public static void Follow()
    {
        Action? next = Next;
        Next = null;
        next?.Invoke();
    }

    /// <summary>Remembers where the player is: the open pages of the menu or of a level's result, or the level.</summary>
    /// <returns>
    /// Leads the player there again, even if another scene was loaded meanwhile. Null in a friend's challenge, which ends when it is left. In a small game that
    /// has replaced the menu, returns <see cref="Next"/>, because its player returns to the page of small games.
    /// </returns>
    public static Action? FromHere()
    {
        Scene scene = App.Current.Scenes.Active;
        GameData data = DataManager.Instance.gameData;
        int level = data.CurrentLevel;
        if (scene.Name == UtilityData.newMainMenuSceneName)
            return ToMenu(scene);
        if (CurrentActiveChallenge.IsInChallenge)
            return null;
        if (scene.Name == UtilityData.congratulationPage)
            return ToResult(level, OpenPages(scene));
        return scene.Name == UtilityClass.GetCurrentSceneName(level) ? () => App.Current.Scenes.Find<MainMenuPage>()?.loadingPage?.EnterLevel(level) : Next;
    }

    private static Action ToMenu(Scene scene)
    {
        Action? before = Next;
        EnumLevelCategory chapter = DataManager.Instance.gameData.CurrentLevelCategory;
        Action open = OpenPages(scene);
        return () =>
        {
            Next = before;
            DataManager.Instance.gameData.CurrentLevelCategory = chapter; // The map shows this chapter.
            open();
            SocialNavigation.ShowHome(App.Current.Scenes.Find<MainMenuPage>());
        };
    }

    private static Action ToResult(int level, Action openPages) => () => App.Current.Scenes.Load(UtilityData.congratulationPage).Done += load =>
    {
        if (load.HasFailed)
            return;
        GameData data = DataManager.Instance.gameData;
        (data.CurrentLevel, data.CurrentLevelCategory) = (level, UtilityClass.GetCategoryFromLevelNumber(level));
        data.IsResultDue = data.IsResultPaid = true; // So that the page doesn't pay the level's rewards again.
        App.Current.Scenes.Find<CongratulationPage>()?.IsSeenAgain = true;
        openPages();
    };

    /// <summary>Returns an action that opens the pages again that are open now, and the store on the same shelf.</summary>
    private static Action OpenPages(Scene scene)
    {
        // A page can lie in another, such as the Gazette in the store. The outer one opens first.
        string[] pages = [.. BackKey.OpenPages
            .Where(page => page.Scene == scene)
            .SelectMany(static page => WithParents(page).Reverse())
            .Select(static node => $"{node}")
            .Distinct()];
        StorePageID shelf = scene.Find<StorePage>() is { Node.IsShown: true } store ? store.OpenShelf : UtilityData.StorePageID;
        return () =>
        {
            Scene now = App.Current.Scenes.Active;
            UtilityData.StorePageID = shelf;
            foreach (string page in now == scene ? pages : pages.Where(static page => _completePages.Contains(page.Split('/')[0])))
                now.Find(page)?.Show();
            if (UtilityClass.IsHarbourReachable())
                SocialNavigation.Reload(); // Social pages lose their content when they close.
        };
    }

    private static IEnumerable<Node> WithParents(Node node)
    {
        for (Node? at = node; at != null; at = at.Parent)
            yield return at;
    }
}
