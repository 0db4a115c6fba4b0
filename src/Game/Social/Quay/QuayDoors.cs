using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>Leads from one page between players to the others. The open one closes as its own cross would do it.</summary>
public sealed class QuayDoors : Component
{
    /// <summary>Closes the page that they stand on.</summary>
    public SceneEvent OnLeave { get; } = new();

    /// <summary>The door of this page, which shows its Mark.</summary>
    public Node? Here;

    /// <summary>The door that the way back goes through, unless another page has led here. Without one, it leads to the menu.</summary>
    public Node? BackTo;

    private static QuayDoors? _open; // One page at a time, also when a notice opens it.

    private static QuayDoors? _leadsOn; // What opens next is reached only from there.

    private QuayDoors? _behind;
    private bool _isBehindStore, _hasLeft;

    public void ToFriends() => Go(menu => menu.CheckOpenUserFriendsPage());

    public void ToChallenges() => Go(menu => menu.CheckOpenChallengeFriendsListPanel());

    public void ToRanks() => Go(menu => menu.CheckOpenUserRankPage());

    public void ToPresents() => Go(menu => menu.CheckOpenPresentsPage());

    public void ToChat() => Go(menu => menu.CheckOpenChatPage());

    public void ToHarbour() => Go(menu => menu.OpenHarbourPage());

    public void ToYou() => Go(menu => menu.CheckOpenUserProfilePage());

    /// <summary>Comes before the opening of a page that has no door: its way back leads here.</summary>
    public void LeadOn() => _leadsOn = this;

    public void Back()
    {
        if (_hasLeft)
            return; // A scene is there until the frame ends.
        Node? door = _behind?.Here ?? BackTo;
        Leave();
        if (UtilityClass.IsHarbourThere())
            door?.Get<Button>()?.OnClick.Raise();
    }

    /// <summary>Closes the open page, if there is one, and leads nowhere.</summary>
    public static void Close() => _open?.Leave();

    protected override void Enabled()
    {
        (_behind, _leadsOn, _hasLeft) = (_leadsOn, null, false);
        QuayDoors? before = _open;
        _open = this;
        before?.Leave();
        _isBehindStore = false;
        Here?.FindNode("Mark")?.Show();
        ShowMenu();
    }

    /// <summary>It would shine through the store, which leads back here.</summary>
    protected override void EachFrame()
    {
        if (_isBehindStore == UtilityData.storePageOpen)
            return;
        _isBehindStore = UtilityData.storePageOpen;
        Node.Alpha = _isBehindStore ? 0 : 1;
    }

    protected override void Disabled()
    {
        if (_open == this)
            _open = null;
        ShowMenu();
    }

    private void Leave()
    {
        if (_hasLeft)
            return;
        _hasLeft = true;
        OnLeave.Raise();
    }

    /// <summary>The menu's buttons would shine through, as they would through the list of chapters, from which the map leads here.</summary>
    private void ShowMenu()
    {
        if (Scenes.Find<MainMenuPage>(Node) is { } menu)
            menu.mainPanel?.IsOn = _open == null && menu is not ({ LevelPanel.IsOn: true } or { PierPanel.IsOn: true });
    }

    /// <summary>This page stays until the other is there.</summary>
    private void Go(Action<MainMenuUpdated> way)
    {
        if (Scenes.Find<MainMenuUpdated>(Node) is { } menu)
            way(menu);
    }
}
