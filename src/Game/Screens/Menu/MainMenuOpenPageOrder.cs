using Engine;
using Game.Services;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Opens the pages on which friends have left something new for the player, such as presents and challenges. They open one after the other, once in each run of
/// the game. After a level or small game in which a notification came, opens the page of that notification instead.
/// </summary>
public sealed class MainMenuOpenPageOrder : Component, IAutoOpenPage
{
    private const float OpenTimeout = 5; // How many seconds to wait for a page to open, before the next one is tried.
    private const int MaxSeen = 200; // How many ids are kept. Friends can't leave that many documents at once.

    /// <summary>The lists on the server in which friends can leave something for the player. The pages of those that aren't empty open in this order.</summary>
    public List<Notice> Notices = [];

    // Saved preference: ids of the documents that waited when the pages opened by themselves last, and of those that the player has seen since.
    private const string KnownKey = "KnownNotices";

    private readonly List<Notice> _waiting = []; // Notices whose list has a document that waits for the first time.
    private readonly List<string> _documents = []; // Ids of all documents that wait.
    private Action? _openMissed; // Opens the page of a notification that came outside the menu. Null if there was none.

    /// <summary>A list on the server in which friends leave something for the player, and the page that shows it.</summary>
    public sealed class Notice
    {
        /// <summary>
        /// Collection and List: first and last part of the list's path on the server, such as "QuorPlayers" and "Sharing". The player's id stands between them.
        /// </summary>
        public string Collection = "", List = "";

        public Node? Page;

        /// <summary>Raised to open <see cref="Page"/>: the scene adds the method that does it.</summary>
        public SceneEvent OnOpen { get; } = new();
    }

    /// <summary>Whether it is known if friends have left something: the server has answered or has failed to, or it needn't be asked.</summary>
    public bool IsReady { get; private set; }

    public bool IsDue => _openMissed != null || _waiting.Count > 0;

    public float DelaySeconds => 1.5f;

    /// <summary>Keeps the page for some documents from opening by itself, because the player has seen them.</summary>
    /// <param name="ids">The ids of the documents.</param>
    public static void AddSeen(Preferences preferences, IEnumerable<string> ids) =>
        preferences.Set(KnownKey, string.Join(' ', preferences.Text(KnownKey).Split(' ', StringSplitOptions.RemoveEmptyEntries).Union(ids).TakeLast(MaxSeen)));

    public void AutoOpen()
    {
        if (_openMissed != null)
            _openMissed();
        else
            Run(OpenAll());
    }

    protected override void Started()
    {
        _openMissed = QuorFirebaseManager.Instance.Alive()?.TakeMissed();
        bool isFirst = !UtilityData.bIsStartOrderDone && DataManager.Instance.userData.PlayerID != "";
        UtilityData.bIsStartOrderDone |= isFirst;
        if (isFirst && _openMissed == null && UtilityData.NotificationType == "")
            FindWaiting(DataManager.Instance.userData.PlayerID);
        else
            IsReady = true;
    }

    /// <summary>
    /// Asks the server in which lists (<see cref="Notices"/>) friends have left something new for a player, such as a present. <see cref="IsReady"/> is true
    /// afterwards, even if the server doesn't answer.
    /// </summary>
    /// <param name="player">The player's id.</param>
    private async void FindWaiting(string player)
    {
        await HomeServer.Ready; // If the player has skipped the logo, the game's own server is still starting.
        string[] known = App.Preferences.Text(KnownKey).Split(' ');
        foreach (Notice notice in Notices)
        {
            if (HomeServer.Documents is not { } documents || await documents.Read($"{notice.Collection}/{player}/{notice.List}") is not { } found)
                break;
            _documents.AddRange(found.Select(document => document.Id));
            bool isPageOpening = _waiting.Exists(other => other.Page == notice.Page); // Lists that share a page open it only once.
            if (!isPageOpening && found.Any(document => !known.Contains(document.Id)))
                _waiting.Add(notice);
        }

        IsReady = true;
    }

    private IEnumerator<Wait?> OpenAll()
    {
        App.Preferences.Set(KnownKey, string.Join(' ', _documents));
        for (int i = 0; i < _waiting.Count; i++) // If the server answers slowly, more are added meanwhile.
        {
            if (BackKey.OpenPage != null)
                yield break; // The player has gone on to another page.
            Notice notice = _waiting[i];
            notice.OnOpen.Raise();
            double end = Time.Now + OpenTimeout;
            yield return Wait.Until(() => notice.Page is not { IsShown: false } || Time.Now > end);
            yield return Wait.Until(() => notice.Page is not { IsShown: true });
        }
    }
}
