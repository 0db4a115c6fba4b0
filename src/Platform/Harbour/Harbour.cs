using Engine;

namespace Platform;

/// <summary>
/// Sends requests to the game's servers. Also joins the servers in other players' games, and opens the server in this game to others. The player's word for the
/// server on which players meet is harbour.
/// </summary>
/// <param name="preferences">
/// Saves for the next start the address of the joined server, or that the server in this game was open. Null: nothing is saved.
/// </param>
/// <param name="server">The server in this game. Null if there is none, or if this object only sends requests to another server.</param>
/// <param name="identity">Makes the player's keys. Null: requests are sent without a key.</param>
public sealed partial class Harbour(Web web, Preferences? preferences = null, ILocalServer? server = null, Identity? identity = null) : IHarbour
{
    private const string Setting = "Harbour", OpenToAll = "open"; // The setting is "open", the address of the joined server, or empty.

    private string _place = preferences?.Text(Setting) ?? "";
    private string _joinAddress = "";
    private Task _closing = Task.CompletedTask;
    private int _lastRequest, _newestAnswered;
    private bool _isFull;

    public event Action? Changed;

    public HarbourState State { get; private set; } = preferences?.Text(Setting) is null or "" or OpenToAll ? HarbourState.Alone : HarbourState.Joined;

    public bool IsFull => State == HarbourState.Away && _isFull;

    public bool IsInUse => server is { IsInUse: true };

    public string OwnServer => server?.Address ?? "";

    public string AddressForOthers => State == HarbourState.Open && Complete(_joinAddress) is { } address ? address : Address;

    public string Id { get; private set; } = "";

    public string Invitation => Id == "" || identity == null ? "" : HarbourGreeting.InvitationOf(HarbourGreeting.HashOf(identity.KeyFor(Id)));

    public int Refusals { get; private set; }

    public string Address => State is HarbourState.Joined or HarbourState.Away ? _place : OwnServer;

    /// <summary>
    /// Called at the game's start. Opens the game's own server to other players again if it was opened for good, not only until the game ended, and not closed
    /// since.
    /// </summary>
    /// <param name="mayOpen">False: it stays closed, also at the next starts.</param>
    public async Task Resume(bool mayOpen = true)
    {
        if (_place != OpenToAll)
            return;
        if (mayOpen)
            await Open();
        else
            Remember("");
    }

    public async Task<string[]> Open(bool forGood = true)
    {
        if (server == null)
            return [];
        await _closing;
        string[] addresses = await server.Open();
        if (addresses.Length == 0)
        {
            if (State != HarbourState.Open)
                await server.Close(); // Otherwise others could join unnoticed when this machine connects to a network later.
            return [];
        }

        _joinAddress = addresses[0];
        GoTo(forGood || _place == OpenToAll ? OpenToAll : "", HarbourState.Open);
        return addresses;
    }

    public Task<string[]> JoinAddresses() => server?.JoinAddresses() ?? Task.FromResult<string[]>([]);

    public Task Close()
    {
        if (server == null)
            return Task.CompletedTask;
        if (State == HarbourState.Open)
            GoTo("", HarbourState.Alone); // Set before the server has closed: whoever opens it meanwhile must see that it was closed.
        return _closing = server.Close();
    }

    public async Task<JoinResult> Join(string address)
    {
        if (Complete(address) is not { } place)
            return JoinResult.NoAnswer;
        WebReply reply = await GetGreeting(place);
        if (!reply.IsGood)
            return reply.Status switch { 0 => JoinResult.NoAnswer, HarbourGreeting.FullStatus => JoinResult.Full, _ => JoinResult.NoHarbour };
        if (ReadGreeting(reply) is not { } greeting)
            return JoinResult.NoHarbour;
        if (greeting.Version != HarbourGreeting.CurrentVersion)
            return JoinResult.OtherVersion;
        HarbourGreeting? own = State == HarbourState.Open ? ReadGreeting(await GetGreeting(OwnServer)) : null;
        if (greeting == own)
            return JoinResult.OwnHarbour;
        if (server != null)
            await server.Close();
        bool hasClosed = own != null && !await IsThere(place, greeting); // Probably because its owner is joining this player's server at the same moment.
        if (hasClosed && !(IsGuestOf(own!, greeting) && await OpensAgain(place, greeting)))
        {
            await Open(_place == OpenToAll);
            return JoinResult.BothLeft;
        }

        GoTo(place, HarbourState.Joined);
        return JoinResult.Welcome;
    }

    public Task Leave()
    {
        if (State is HarbourState.Joined or HarbourState.Away)
            GoTo("", HarbourState.Alone);
        return Task.CompletedTask;
    }

    /// <summary>
    /// Who becomes the guest if two players join each other at the same moment, which closes both servers. Both games decide alike: one opens its server again,
    /// the other joins it.
    /// </summary>
    private static bool IsGuestOf(HarbourGreeting own, HarbourGreeting other) => string.CompareOrdinal(own.Id, other.Id) > 0;

    /// <summary>Waits until a server that has just closed answers again.</summary>
    /// <returns>False if it hasn't within two seconds.</returns>
    private async Task<bool> OpensAgain(string place, HarbourGreeting greeting)
    {
        for (int i = 0; i < 8; i++)
        {
            await Task.Delay(250, CancellationToken.None);
            if (await IsThere(place, greeting))
                return true;
        }

        return false;
    }

    /// <summary>Whether the server that has sent a greeting still answers at an address. By now, another one may do so.</summary>
    private async Task<bool> IsThere(string place, HarbourGreeting greeting) => ReadGreeting(await GetGreeting(place))?.Id == greeting.Id;

    /// <summary>Converts an address that a player has typed to "http://host:port"; null if it is invalid.</summary>
    private static string? Complete(string address)
    {
        address = address.Trim();
        if (!address.Contains("://", StringComparison.Ordinal))
            address = "http://" + address;
        if (!Uri.TryCreate(address, UriKind.Absolute, out Uri? uri) || uri.Scheme != Uri.UriSchemeHttp || uri.Host == "")
            return null;
        bool hasPort = !uri.IsDefaultPort || address.Contains(uri.Host + ":80", StringComparison.OrdinalIgnoreCase);
        return $"http://{uri.Host}:{(hasPort ? uri.Port : HarbourGreeting.Port)}";
    }

    private void GoTo(string place, HarbourState state)
    {
        Remember(place);
        (Id, _key) = ("", null);
        State = state;
        Changed?.Invoke();
    }

    private void Remember(string place)
    {
        _place = place;
        preferences?.Set(Setting, place);
    }

    /// <summary>
    /// Called after each request to the server on which players meet. Changes the state if a joined server has stopped answering, or answers again.
    /// </summary>
    /// <param name="number">The request's number. If a newer request has ended before, the state stays as it is.</param>
    /// <param name="answers">False if the server hasn't answered, or is full.</param>
    /// <param name="isFull">Whether the server has answered that it has no free connection.</param>
    private void UpdateState(int number, bool answers, bool isFull = false)
    {
        if (!answers)
            _key = null; // Another server, with another key, may answer at this address next time.
        if (number < _newestAnswered)
            return;
        (_newestAnswered, _isFull) = (number, isFull);
        HarbourState now = State switch
        {
            HarbourState.Joined when !answers => HarbourState.Away,
            HarbourState.Away when answers => HarbourState.Joined,
            _ => State,
        };
        if (now == State)
            return;
        State = now;
        Changed?.Invoke();
    }
}
