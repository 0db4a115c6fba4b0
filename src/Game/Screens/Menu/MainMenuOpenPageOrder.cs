using Engine;
using Game.Services;
using Zeph;

namespace Korb_Mirel;

/// <summary>What friends have left for the player opens first: one page after the other, each when the one before is closed. Once in a run.</summary>
public sealed class MainMenuOpenPageOrder : Component, IMenuCaller
{
    private const float Patience = 5; // Seconds for a page to come.

    /// <summary>In the order in which they open.</summary>
    public List<Letter> Letters = [];

    private readonly List<Letter> _waiting = [];

    /// <summary>A kind of thing that can wait for the player.</summary>
    public sealed class Letter
    {
        /// <summary>Where it lies at the harbour: the player's id stands between these two.</summary>
        public string Collection = "", List = "";

        public Node? Page;

        public SceneEvent OnOpen { get; } = new();
    }

    /// <summary>The harbour has answered.</summary>
    public bool IsReady { get; private set; }

    public bool IsDue => !UtilityData.bIsStartOrderDone && _waiting.Count > 0;

    public void Call()
    {
        UtilityData.bIsStartOrderDone = true;
        Run(OpenAll());
    }

    protected override void Started()
    {
        if (!UtilityData.bIsStartOrderDone && UtilityData.NotificationType == "" && DataManager.Instance.userData.PlayerID is not "" and var player)
            Look(player);
        else
            IsReady = true;
    }

    private async void Look(string player)
    {
        await HomeServer.Known; // Whoever clicks the emblem away is here before the server.
        foreach (Letter letter in Letters)
        {
            if (HomeServer.Documents is not { } documents || await documents.Read($"{letter.Collection}/{player}/{letter.List}") is not { } found)
                break;
            if (found.Count > 0 && !_waiting.Exists(other => other.Page == letter.Page)) // One page may show both.
                _waiting.Add(letter);
        }

        IsReady = true;
    }

    private IEnumerator<Wait?> OpenAll()
    {
        foreach (Letter letter in _waiting)
        {
            letter.OnOpen.Raise();
            double end = Time.Now + Patience;
            yield return Wait.Until(() => letter.Page is not { IsShown: false } || Time.Now > end);
            yield return Wait.Until(() => letter.Page is not { IsShown: true });
        }
    }
}
