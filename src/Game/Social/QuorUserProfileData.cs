using Platform;

namespace Korb_Mirel;

/// <summary>What the harbour has told about other players in this run, each as it came.</summary>
public static class QuorUserProfileData
{
    /// <summary>Friends by their ids, in the harbour's order.</summary>
    public static OrderedDictionary<string, string> PlayerFriends { get; } = [];

    /// <summary>Takes a reply apart. Empty pieces are none.</summary>
    public static IEnumerable<string[]> Records(string reply) =>
        reply.Split(PlayerText.RecordSeparator, StringSplitOptions.RemoveEmptyEntries).Select(record => record.Split(PlayerText.FieldSeparator));
}
