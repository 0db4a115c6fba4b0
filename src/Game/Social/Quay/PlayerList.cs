using Engine;

namespace Korb_Mirel;

/// <summary>A list of other players. What was there stays until new ones have come.</summary>
public sealed class PlayerList : Component
{
    /// <summary>From so many rows on, there is something to search in.</summary>
    public const int Many = 12;

    /// <summary>Copied for each player.</summary>
    public Node? Row;

    /// <summary>Where the rows go.</summary>
    public Node? Rows;

    public ScrollView? View;

    /// <summary>Shown while somebody is asked.</summary>
    public Node? Busy;

    /// <summary>Said when there is nobody at all, and when nobody has the name that is looked for.</summary>
    public Node? Empty, NoMatch;

    /// <summary>Only of use in a long list.</summary>
    public List<Node> ForMany = [];

    private List<QuorFriendUserProfile> _shown = [];
    private Node? _nobody; // What the last answer left to say.

    public IReadOnlyList<QuorFriendUserProfile> Shown => _shown;

    public void Wait()
    {
        Busy?.Show();
        Empty?.Hide();
        NoMatch?.Hide();
    }

    /// <param name="scope">What is told of where they live: 0 the country, 1 the region, 2 the town, 3 nothing.</param>
    /// <param name="isSearch">Then an empty list says that nobody has that name.</param>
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
        _nobody = _shown.Count > 0 ? null : isSearch ? NoMatch : Empty;
        _nobody?.Show();
        if (_shown.Count >= Many)
            ForMany.ForEach(node => node.Show());
        View?.VerticalPlace = 1;
    }

    /// <summary>Nobody answered: what there is stays.</summary>
    public void GiveUp()
    {
        Busy?.Hide();
        _nobody?.Show();
    }

    /// <summary>Brings those to the top whose names contain the text, first those that begin with it.</summary>
    public void Search(string text) => RowSearch.BringUp(_shown.OrderBy(row => row.Player.Name, NameOrder.Instance), text, static row => [row.Player.Name], View);

    private QuorFriendUserProfile Add(HarbourPlayer player, int scope)
    {
        Node node = Row!.Copy(Rows);
        QuorFriendUserProfile row = node.Get<QuorFriendUserProfile>()!;
        row.InitFriendUserProfile(player, scope);
        node.Show();
        return row;
    }
}
