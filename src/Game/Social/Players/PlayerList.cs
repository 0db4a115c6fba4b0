using Engine;

namespace Korb_Mirel;

/// <summary>A list of players, with texts for an empty list and while it is loading. The old rows stay until the new players are loaded.</summary>
public sealed class PlayerList : Component
{
    /// <summary>Lists with at least this many rows have a search field.</summary>
    public const int MinRowsForSearch = 12;

    /// <summary>Template for the row of a player, with a <see cref="QuorFriendUserProfile"/> that fills it.</summary>
    public Node? Row;

    /// <summary>The parent of all rows.</summary>
    public Node? Rows;

    public ScrollView? View;

    /// <summary>Shown while the list is loading.</summary>
    public Node? Busy;

    /// <summary>Empty is the text for a list without players; NoMatch is shown instead if a search has found nobody.</summary>
    public Node? Empty, NoMatch;

    /// <summary>
    /// Objects that are shown once the list has at least <see cref="MinRowsForSearch"/> rows, such as the search field. They stay shown then.
    /// </summary>
    public List<Node> ForMany = [];

    private List<QuorFriendUserProfile> _shown = [];
    private PlayerScope? _scope;

    public IReadOnlyList<QuorFriendUserProfile> Shown => _shown;

    /// <summary>Shows that the list is loading, until <see cref="Fill"/> or <see cref="GiveUp"/> is called. The old rows stay.</summary>
    public void Wait() => ShowOnly(Busy);

    /// <summary>Replaces all rows, and scrolls to the first. Ends the loading.</summary>
    /// <param name="scope">The place from which the players are. Each row says where in it the player lives. With null, rows say nothing about that.</param>
    /// <param name="isSearch">
    /// Whether the players were found by a name. If there are none, <see cref="NoMatch"/> is shown in place of <see cref="Empty"/>.
    /// </param>
    public void Fill(IEnumerable<HarbourPlayer> players, PlayerScope? scope, bool isSearch = false)
    {
        if (!this.Exists())
            return; // The server has answered after the player has left the scene.
        foreach (QuorFriendUserProfile row in _shown)
        {
            row.Node.Hide();
            row.Node.Destroy();
        }

        _scope = scope;
        _shown = [.. players.Select(player => Add(player, scope))];
        SettlingRows.Update(Rows, _shown.Select(row => row.Player.Id));
        ShowOnly(_shown.Count > 0 ? null : isSearch ? NoMatch : Empty);
        if (_shown.Count >= MinRowsForSearch)
            ForMany.ForEach(node => node.Show());
        View?.VerticalPlace = 1;
    }

    /// <summary>
    /// Does the same as <see cref="Fill"/>, but keeps the rows if they are those of these players already, and only updates what they say. A press on one of their
    /// buttons then isn't lost.
    /// </summary>
    /// <returns>Whether the rows were replaced.</returns>
    public bool Refresh(IEnumerable<HarbourPlayer> players, PlayerScope? scope)
    {
        HarbourPlayer[] all = [.. players];
        if (all.Length == 0 || scope != _scope || !all.Select(static player => player.Id).SequenceEqual(_shown.Select(static row => row.Player.Id)))
        {
            Fill(all, scope);
            return true;
        }

        foreach ((QuorFriendUserProfile row, HarbourPlayer player) in _shown.Zip(all))
            row.InitFriendUserProfile(player, scope);
        ShowOnly(null);
        return false;
    }

    /// <summary>
    /// Ends the loading without new players, because the server hasn't answered. The old rows stay. If there are none, no text says so, because there may be
    /// players now.
    /// </summary>
    /// <param name="keepsRows">False to remove the old rows, because they belong to another tab or search than the chosen one.</param>
    public void GiveUp(bool keepsRows = true)
    {
        if (!keepsRows)
            Fill([], null);
        ShowOnly(null);
    }

    /// <summary>Moves the players whose names contain the text to the top of the list. The others stay below, ordered by name.</summary>
    public void Search(string text) =>
        RowSearch.SortByMatch(_shown.OrderBy(row => row.Player.Name, NameOrder.Instance), text, static row => [row.Player.Name], View);

    /// <param name="text"><see cref="Busy"/>, <see cref="Empty"/> or <see cref="NoMatch"/>; null hides all three.</param>
    private void ShowOnly(Node? text)
    {
        foreach (Node? one in (ReadOnlySpan<Node?>)[Busy, Empty, NoMatch])
            one?.IsOn = one == text;
    }

    private QuorFriendUserProfile Add(HarbourPlayer player, PlayerScope? scope)
    {
        Node node = Row!.Copy(Rows);
        QuorFriendUserProfile row = node.Get<QuorFriendUserProfile>()!;
        row.InitFriendUserProfile(player, scope);
        node.Show();
        return row;
    }
}
