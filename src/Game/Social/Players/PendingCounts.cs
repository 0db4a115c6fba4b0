namespace Korb_Mirel;

/// <summary>What friends can have sent that the player hasn't answered or seen yet. Wishes are requests for a present.</summary>
public enum PendingKind
{
    Requests,
    Challenges,
    Chat,
    Presents,
    Wishes,
}

/// <summary>
/// How many friend requests, challenges, chats, presents and wishes the player hasn't answered or seen yet, for the badges. The components that listen to the
/// server set these numbers.
/// </summary>
public static class PendingCounts
{
    private static Dictionary<PendingKind, int> _counts = [];

    /// <summary>How many things of these kinds the player hasn't answered or seen yet, in all.</summary>
    public static int Count(List<PendingKind> kinds)
    {
        int count = 0;
        foreach (PendingKind kind in kinds) // Badges call this in each frame, so it allocates nothing.
            count += _counts.GetValueOrDefault(kind);
        return count;
    }

    public static void Set(PendingKind kind, int count) => _counts[kind] = count;

    public static void Clear() => _counts.Clear();
}
