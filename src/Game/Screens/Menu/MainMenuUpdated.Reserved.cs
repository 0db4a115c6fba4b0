// Members whose names are fixed, and that nothing uses yet. Whoever uses one moves it to the file of its class.
namespace Korb_Mirel;

public sealed partial class MainMenuUpdated
{
    public void SetNewToOld() => Sort(0);

    public void SetExpert() => Sort(1);

    public void SetBeginner() => Sort(2);

    public void SetSortOldToNew() => Sort(3);

    public OfflineGameStatus? FindGameByIndex(int gameIndex) => offlineGameStatuses.Find(game => game.gameIndex == gameIndex);
}
