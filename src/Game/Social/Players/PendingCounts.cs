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
    private static Dictionary<PendingKind, string[]> _ids = [];

    /// <summary>How many things of these kinds the player hasn't answered or seen yet, in all.</summary>
    public static int Count(List<PendingKind> kinds)
    {
        int count = 0;
        foreach (PendingKind kind in kinds) // Badges call this in each frame, so it allocates nothing.
        {
            count += _counts.GetValueOrDefault(kind);
            foreach (string id in _ids.GetValueOrDefault(kind) ?? [])
                count += DataManager.Instance.Transfers.IsDone(id) ? 0 : 1;
        }

        return count;
    }

    public static void Set(PendingKind kind, int count) => _counts[kind] = count;

    /// <summary>
    /// Sets which presents, wishes or challenges wait. Each is counted until the player has taken or ended it, even if the server doesn't answer then.
    /// </summary>
    /// <param name="ids">The ids that they have on the server.</param>
    public static void Set(PendingKind kind, IEnumerable<string> ids) => _ids[kind] = [.. ids];

    public static void Clear()
    {
        _counts.Clear();
        _ids.Clear();
    }
}
