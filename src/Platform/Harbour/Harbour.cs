using Engine;

namespace Platform;

/// <summary>Where the player is, and who can come here.</summary>
/// <param name="memory">Keeps where the player is until the next start; none for a short visit.</param>
/// <param name="door">The server within this game; none where only an address is to be asked.</param>
public sealed partial class Harbour(Web web, Preferences? memory = null, IDoor? door = null, Identity? identity = null) : IHarbour
{
    private const string Place = "Harbour", OpenToAll = "open"; // Else the address of the one that was joined.

    private string _place = memory?.Text(Place) ?? "";
    private string _way = "";
    private Task _closing = Task.CompletedTask;
    private int _lastQuestion, _newestOutcome;
    private bool _isFull;

    public event Action? Changed;

    public HarbourState State { get; private set; } = memory?.Text(Place) is null or "" or OpenToAll ? HarbourState.Alone : HarbourState.Joined;

    public bool IsFull => State == HarbourState.Away && _isFull;

    public string Own => door?.Own ?? "";

    public string AddressForOthers => State == HarbourState.Open && AsTyped(_way) is { } way ? way : Address;

    public string Id { get; private set; } = "";

    public string Invitation => Id == "" || identity == null ? "" : HarbourGreeting.InvitationOf(HarbourGreeting.HashOf(identity.KeyFor(Id)));

    public string Address => State is HarbourState.Joined or HarbourState.Away ? _place : Own;

    /// <summary>Opens the door again that was open when the game ended.</summary>
    /// <param name="isWished">False forgets that the door was open.</param>
    public async Task Resume(bool isWished = true)
    {
        if (_place != OpenToAll)
            return;
        if (isWished)
            await Open();
        else
            Remember("");
    }

    public async Task<string[]> Open(bool forGood = true)
    {
        if (door == null)
            return [];
        await _closing;
        string[] numbers = await door.Open();
        if (numbers.Length == 0)
            return [];
        _way = numbers[0];
        GoTo(forGood || _place == OpenToAll ? OpenToAll : "", HarbourState.Open);
        return numbers;
    }

    public Task<string[]> Numbers() => door?.Numbers() ?? Task.FromResult<string[]>([]);

    public Task Close()
    {
        if (door == null)
            return Task.CompletedTask;
        if (State == HarbourState.Open)
            GoTo("", HarbourState.Alone); // At once: whoever opens it again while it closes has to close it, too.
        return _closing = door.Close();
    }

    public async Task<JoinResult> Join(string address)
    {
        if (AsTyped(address) is not { } place)
            return JoinResult.NoAnswer;
        WebReply reply = await Hail(place);
        if (!reply.IsGood)
            return reply.Status switch { 0 => JoinResult.NoAnswer, HarbourGreeting.FullStatus => JoinResult.Full, _ => JoinResult.NoHarbour };
        if (ReadGreeting(reply) is not { } greeting)
            return JoinResult.NoHarbour;
        if (greeting.Version != HarbourGreeting.CurrentVersion)
            return JoinResult.OtherVersion;
        if (State == HarbourState.Open && greeting == ReadGreeting(await Hail(Own)))
            return JoinResult.Own;
        if (door != null)
            await door.Close();
        if (State == HarbourState.Open && !(await Hail(place)).IsGood) // Its host has come here at the same moment, and put out the lamp as well.
        {
            await Open(_place == OpenToAll);
            return JoinResult.NoAnswer;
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

    /// <summary>Adds what people leave out.</summary>
    private static string? AsTyped(string address)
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
        memory?.Set(Place, place);
    }

    /// <summary>A host can go to bed and come back.</summary>
    /// <param name="question">Its number. What comes late tells how things were.</param>
    /// <param name="isFull">It only answers that it has no place.</param>
    private void Notice(int question, bool answers, bool isFull = false)
    {
        if (!answers)
            _key = null; // Somebody else may answer there next time.
        if (question < _newestOutcome)
            return;
        (_newestOutcome, _isFull) = (question, isFull);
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
