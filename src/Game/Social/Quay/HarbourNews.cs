namespace Korb_Mirel;

/// <summary>What can wait for the player on the pages between players.</summary>
public enum NewsKind
{
    Requests,
    Challenges,
    Chat,
    Presents,
    Wishes,
}

/// <summary>How much of each waits. Whoever listens to the harbour says so here, and badges show it.</summary>
public static class HarbourNews
{
    private static Dictionary<NewsKind, int> _waiting = [];

    public static int Count(List<NewsKind> kinds)
    {
        int count = 0;
        foreach (NewsKind kind in kinds) // Badges ask in each frame, so nothing may be left behind.
            count += _waiting.GetValueOrDefault(kind);
        return count;
    }

    public static void Tell(NewsKind kind, int count) => _waiting[kind] = count;

    /// <summary>Elsewhere, nothing waits yet.</summary>
    public static void Clear() => _waiting.Clear();
}
