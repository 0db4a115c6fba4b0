using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// The buttons that lead from one social page to another: friends, challenges, ranks, chat, presents and the page for connecting. Opening a page closes the one
/// before.
/// </summary>
public sealed class SocialNavigation : Component
{
    /// <summary>Raised when this page is to close. The scene sets the method that closes it.</summary>
    public SceneEvent OnLeave { get; } = new();

    /// <summary>The button that leads to this page itself. It gets a mark while the page is open.</summary>
    public Node? Here;

    /// <summary>The text on the button for the ranks. It says where the button leads: players who are alone get to their achievements.</summary>
    public Label? RanksText;

    /// <summary>
    /// The button that <see cref="Back"/> presses to open its page, unless another page has called <see cref="SetAsOrigin"/>. Null to return to the menu.
    /// </summary>
    public Node? BackTo;

    private static SocialNavigation? _open; // Only one page is open at a time, also if a notification opens it.

    private static Action? _nextOrigin; // Opens the page to which the social page that opens next will lead back.

    private Action? _origin;
    private bool _isBehindStore, _hasLeft;

    public void ToFriends() => Go(menu => menu.CheckOpenUserFriendsPage());

    public void ToChallenges() => Go(menu => menu.CheckOpenChallengeFriendsListPanel());

    public void ToRanks() => Go(menu => menu.CheckOpenUserRankPage());

    public void ToPresents() => Go(menu => menu.CheckOpenPresentsPage());

    public void ToChat() => Go(menu => menu.CheckOpenChatPage());

    public void ToHarbour() => Go(menu => menu.OpenHarbourPage());

    public void ToOwnProfile() => Go(menu => menu.CheckOpenUserProfilePage());

    /// <summary>Opens the list of players who aren't friends yet. It leads back to this page.</summary>
    public void ToFindFriends() => OpenFindFriends(() => Press(Here));

    /// <summary>
    /// Opens the page that shows this server's address. It leads back to the list of players who aren't friends yet, which then leads back to where this page
    /// does now. Called by the button in that list.
    /// </summary>
    public void FromFindFriendsToHarbour()
    {
        Action? origin = _origin;
        SetOrigin(() => OpenFindFriends(origin));
        ToHarbour();
    }

    /// <summary>Makes the page that opens next lead back to this one. Called before opening a page that has no button here.</summary>
    public void SetAsOrigin() => SetOrigin(() => Press(Here));

    /// <summary>Makes the social page that opens next lead back to any other page.</summary>
    /// <param name="open">Opens that other page. Called by <see cref="Back"/>.</param>
    public static void SetOrigin(Action open) => _nextOrigin = open;

    /// <summary>Closes this page, and opens the one to which it leads back. If the server doesn't answer, only closes this page.</summary>
    public void Back()
    {
        if (_hasLeft)
            return; // Pages in scenes of their own stay until the frame ends, and could be closed twice.
        Action open = _origin ?? (() => Press(BackTo));
        Leave();
        if (UtilityClass.IsHarbourReachable())
            open();
    }

    /// <summary>Opens the open social page again, so that it loads its content. Does nothing if none is open.</summary>
    public static void Reload() => Press(_open?.Here);

    /// <summary>
    /// Loads what the open social page shows. Presses the page's own button for that, Refresh, which keeps its tab open; a page without one is opened again.
    /// </summary>
    public static void Refresh()
    {
        if (_open?.Node.Child("Refresh") is { } button)
            Press(button);
        else
            Reload();
    }

    /// <summary>Closes the open social page, if there is one, without opening another.</summary>
    public static void Close() => _open?.Leave();

    /// <summary>
    /// Shows the menu's own buttons, or hides them while a social page, the list of levels or that of small games is open, because they would show through.
    /// </summary>
    internal static void ShowHome(MainMenuPage? menu) =>
        menu?.mainPanel?.IsOn = _open == null && menu is not ({ LevelPanel.IsOn: true } or { PierPanel.IsOn: true });

    protected override void Enabled()
    {
        (_origin, _nextOrigin, _hasLeft) = (_nextOrigin, null, false);
        SocialNavigation? before = _open;
        _open = this;
        before?.Leave();
        _isBehindStore = false;
        Here?.FindNode("Mark")?.Show();
        ShowMenu();
        Scenes.Find<QuorUserProfileManager>(Node)?.RefreshPlayerRank();
        NameRanks();
    }

    /// <summary>
    /// Makes the page invisible while the store is open, since it would show through. The page isn't closed, because the player returns to it.
    /// </summary>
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

    private async void NameRanks()
    {
        bool isAlone = await DataManager.Instance.IsAlone();
        if (this.Exists())
            RanksText?.Key = isAlone ? "Menu_Achievements" : "Ranks_Title";
    }

    private static void Press(Node? button) => button?.Get<Button>()?.OnClick.Raise();

    /// <param name="origin">Opens the page to which the list leads back; null for the menu.</param>
    private void OpenFindFriends(Action? origin) => Go(menu => menu.Open(profile =>
    {
        _nextOrigin = origin;
        profile.ShowFindFriendsPage();
    }));

    private void Leave()
    {
        if (_hasLeft)
            return;
        _hasLeft = true;
        OnLeave.Raise();
    }

    private void ShowMenu() => ShowHome(Scenes.Find<MainMenuPage>(Node));

    /// <summary>Opens another page. This one closes when the other is shown.</summary>
    private void Go(Action<MainMenuUpdated> open)
    {
        if (Scenes.Find<MainMenuUpdated>(Node) is { } menu)
            open(menu);
    }
}
