using Engine;
using Game.Services;

namespace Korb_Mirel;

/// <summary>Counts presents and wishes for the badges, as long as there is an account that they can come to.</summary>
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
        _presents = SharingManager.ListenToShares(presents => HarbourNews.Tell(NewsKind.Presents, presents.Count));
        _wishes = SharingManager.ListenToRequests(wishes => HarbourNews.Tell(NewsKind.Wishes, wishes.Count));
    }

    protected override void Destroyed() => Stop();

    private void Stop()
    {
        _presents?.Dispose();
        _wishes?.Dispose();
    }
}
