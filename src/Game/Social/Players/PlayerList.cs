using Engine;

namespace Korb_Mirel;

/// <summary>A list of players. While new ones are being loaded, the old ones stay.</summary>
public sealed class PlayerList : Component
{
    /// <summary>Lists with at least this many rows have a search field.</summary>
    public const int MinRowsForSearch = 12;

    /// <summary>The row's template; one copy is made for each player.</summary>
    public Node? Row;

    /// <summary>The parent of all rows.</summary>
    public Node? Rows;

    public ScrollView? View;

    /// <summary>Shown while the list is loading.</summary>
    public Node? Busy;

    /// <summary>The texts for an empty list, and for a search that has found nobody.</summary>
    public Node? Empty, NoMatch;

    /// <summary>Shown only with a long list, such as a search field.</summary>
    public List<Node> ForMany = [];

    private List<QuorFriendUserProfile> _shown = [];
    private Node? _emptyText; // The text for the list as it was filled last; null if it has rows.

    public IReadOnlyList<QuorFriendUserProfile> Shown => _shown;

    /// <summary>Shows that the list is loading, until <see cref="Fill"/> or <see cref="GiveUp"/> is called.</summary>
    public void Wait()
    {
        Busy?.Show();
        Empty?.Hide();
        NoMatch?.Hide();
    }

    /// <summary>Replaces all rows.</summary>
    /// <param name="scope">What the rows say about where players live: 0 the country, 1 the region, 2 the town, 3 nothing.</param>
    /// <param name="isSearch">Whether the players were found by a name. An empty list then says that nobody has it.</param>
    public void Fill(IEnumerable<HarbourPlayer> players, int scope, bool isSearch = false)
    {
        Busy?.Hide();
        Empty?.Hide();
        NoMatch?.Hide();
        foreach (QuorFriendUserProfile row in _shown)
        {
            row.Node.Hide();
            row.Node.Destroy();
        }

        _shown = [.. players.Select(player => Add(player, scope))];
        _emptyText = _shown.Count > 0 ? null : isSearch ? NoMatch : Empty;
        _emptyText?.Show();
        if (_shown.Count >= MinRowsForSearch)
            ForMany.ForEach(node => node.Show());
        View?.VerticalPlace = 1;
    }

    /// <summary>Ends the loading without new players, because the harbour hasn't answered. The old ones stay.</summary>
    public void GiveUp()
    {
        Busy?.Hide();
        _emptyText?.Show();
    }

    /// <summary>Moves players to the top whose names match the text.</summary>
    public void Search(string text) => RowSearch.SortByMatch(_shown.OrderBy(row => row.Player.Name, NameOrder.Instance), text, static row => [row.Player.Name], View);

    private QuorFriendUserProfile Add(HarbourPlayer player, int scope)
    {
        Node node = Row!.Copy(Rows);
        QuorFriendUserProfile row = node.Get<QuorFriendUserProfile>()!;
        row.InitFriendUserProfile(player, scope);
        node.Show();
        return row;
    }
}
