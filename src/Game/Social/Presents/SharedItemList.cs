using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>The list of what friends have sent: first presents, then requests for presents. It is updated while it is shown.</summary>
public sealed class SharedItemList : Component
{
    private const float TimeoutSeconds = 10;

    /// <summary>Templates for the row of a present, and for that of a request. Each has a <see cref="SharingRow"/> that fills it.</summary>
    public Node? SharedItem, RequestItem;

    /// <summary>The parent of the rows of all presents and requests.</summary>
    public Node? Rows;

    /// <summary>
    /// LoadingAnimation is shown while the list is loading. LoadingStatus is shown if there are no rows, and says that nothing has come, or that the server
    /// hasn't answered.
    /// </summary>
    public Node? LoadingAnimation, LoadingStatus;

    private readonly List<Node> _shown = [];
    private IReadOnlyList<SharingData>? _presents, _wishes;
    private IDisposable? _presentListener, _wishListener;

    /// <summary>Loads the list again. The old rows stay until it is loaded.</summary>
    public void RefreshList()
    {
        Stop();
        LoadingStatus?.Hide();
        LoadingAnimation?.Show();
        _presentListener = SharingManager.ListenToShares(presents => Show(_presents = presents, _wishes));
        _wishListener = SharingManager.ListenToRequests(wishes => Show(_presents, _wishes = wishes));
        Later(UtilityClass.IsHarbourReachable() ? TimeoutSeconds : 0, EndLoading);
    }

    /// <summary>Hides a row, because the player has taken that present or granted that request. The list loads again once the server knows it.</summary>
    public void Hide(SharingRow row)
    {
        row.Node.Hide();
        RowsHaveChanged();
    }

    protected override void Enabled() => RefreshList();

    protected override void Disabled() => Stop();

    private void Stop()
    {
        CancelCalls(EndLoading);
        _presentListener?.Dispose();
        _wishListener?.Dispose();
        _presentListener = _wishListener = null;
        _presents = _wishes = null;
    }

    /// <summary>Hides the loading animation. Called when the list is loaded, or if the server hasn't answered in time: then the old rows stay.</summary>
    private void EndLoading()
    {
        LoadingAnimation?.Hide();
        LoadingStatus?.IsOn = _shown.Count == 0;
        LoadingStatus?.Find<Label>()?.Key = _presents != null && _wishes != null ? "Presents_None" : "Presents_NoAnswer";
    }

    /// <summary>Replaces all rows. Does nothing until both lists are loaded.</summary>
    /// <param name="presents">What friends have sent; null while it is loading.</param>
    /// <param name="wishes">What friends ask for; null while it is loading.</param>
    private void Show(IReadOnlyList<SharingData>? presents, IReadOnlyList<SharingData>? wishes)
    {
        if (presents == null || wishes == null || !this.Exists())
            return;
        CancelCalls(EndLoading);
        foreach (Node row in _shown)
        {
            row.Hide();
            row.Destroy();
        }

        _shown.Clear();
        _shown.AddRange(presents.Select(present => Add(SharedItem!, present)));
        _shown.AddRange(wishes.Select(wish => Add(RequestItem!, wish)));
        MainMenuOpenPageOrder.AddSeen(App.Preferences, presents.Concat(wishes).Select(data => data.SharingId));
        RowsHaveChanged();
        EndLoading();
    }

    private void RowsHaveChanged() => SettlingRows.Update(Rows, _shown.Where(row => row.IsOn).Select(row => row.Get<SharingRow>()!.Data.SharingId));

    private Node Add(Node row, SharingData data)
    {
        Node node = row.Copy(Rows);
        node.Get<SharingRow>()!.Init(data);
        node.Show();
        return node;
    }
}
