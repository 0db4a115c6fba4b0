using Engine;
using Game.Services;

namespace Korb_Mirel;

/// <summary>
/// Counts the presents that friends have sent, and their requests for presents, for the badges. Lies in the menu and on the result page themselves, so that it
/// counts while none of their pages is open.
/// </summary>
public sealed class ShareAnRequestSum : Component
{
    private IDisposable? _presents, _wishes;
    private string _listensFor = "";

    protected override void EachFrame()
    {
        string player = DataManager.Instance.userData.PlayerID;
        if (player == _listensFor || HomeServer.Documents == null) // The menu may be there before the server.
            return;
        Stop();
        _listensFor = player;
        _presents = SharingManager.ListenToShares(presents => PendingCounts.Set(PendingKind.Presents, presents.Select(present => present.SharingId)));
        _wishes = SharingManager.ListenToRequests(wishes => PendingCounts.Set(PendingKind.Wishes, wishes.Select(wish => wish.SharingId)));
    }

    protected override void Destroyed() => Stop();

    private void Stop()
    {
        _presents?.Dispose();
        _wishes?.Dispose();
    }
}
