using System.Globalization;
using Engine;
using Platform;

namespace Korb_Mirel;

/// <summary>
/// The panel in which the player chooses a currency and an amount, and then sends a friend a present or a request for one. A request is called wish in the
/// code.
/// </summary>
public sealed class ValuePanel : Component
{
    public InputField? valueField;
    public Label? sendTousernameText;

    /// <summary>
    /// How much the player has of each currency. Hidden while they ask for a present: below the friend's name, the numbers would seem to be the friend's.
    /// </summary>
    public Label? GoldToGive, SilverToGive, KeysToGive;

    public Button? GoldSelectButton, SilverSelectButton, KeySelectButton, IncrementButton, DecrementButton;
    public Node? GoldButtonGlow, SilverButtonGlow, keyButtonGlow;
    public Node? ShareButton, RequestButton;

    /// <summary>The shopkeeper's speech bubble, which shows the result when the panel closes.</summary>
    public PopUpDisplay? Popup;

    /// <summary>The line above the button. Says why nothing was sent, until the player changes the currency or amount.</summary>
    public Label? Problem;

    public FriendsListForSharing? Friends;

    public int incrementCountForGold = 10, incrementCountForSilver = 2, incrementCountForKey = 2;

    private const string NotFriends = "NotFriends";

    private string _type = PlayerTransfers.GoldCoin;
    private string _friend = "";
    private RequestItem? _wish; // The row of the friend's wish that the present grants; null if there is none.
    private (string Id, string Friend, string Type, int Value) _unconfirmedWish; // The last wish, if it got no answer. If it is repeated, its id stays the same.
    private (string Type, string? Value) _refused; // The currency and amount for which Problem is shown.
    private bool _isProcessing;
    private int _openCount; // Compared when an answer comes: the panel may have been opened again since, perhaps for another friend.

    /// <summary>What has become of a present or request.</summary>
    /// <param name="Text">The name of the text that tells the player, as <see cref="PopUpDisplay.openpopup"/> takes it.</param>
    /// <param name="IsSent">Whether it was sent, or will be sent without the player's help.</param>
    private readonly record struct Outcome(string Text, bool IsSent);

    private static DataManager Hub => DataManager.Instance;

    private int Step => _type switch
    {
        PlayerTransfers.GoldCoin => incrementCountForGold,
        PlayerTransfers.SilverCoin => incrementCountForSilver,
        _ => incrementCountForKey,
    };

    /// <summary>Opens the panel to give a friend a present.</summary>
    public void OpenForShareItems(string friendId, string friendName) => Open(friendId, friendName, isWish: false);

    /// <summary>Opens the panel to ask a friend for a present.</summary>
    public void OpenForRequestItems(string friendId, string friendName) => Open(friendId, friendName, isWish: true);

    /// <summary>Opens the panel to grant a friend's request for a present. Its currency and amount can't be changed.</summary>
    public void OpenForAcceptRequest(RequestItem wish)
    {
        Open(wish.Data.senderId, wish.Data.senderName, isWish: false);
        _wish = wish;
        SelectType(wish.Data.type);
        valueField?.Text = Write(wish.Data.value);
        SetEditable(false);
    }

    public void deActivateObject() => Node.Hide();

    /// <summary>Chooses the currency. If that was another one before, also sets the amount to one step of the new one, such as a single key.</summary>
    /// <param name="type">"Gold Coin", "Silver Coin" or "Key".</param>
    public void setsharingType(string type)
    {
        if (type == _type)
            return;
        SelectType(type);
        valueField?.Text = Write(Step);
    }

    public void incrementValue() => valueField?.Text = Write(ReadValue() + Step);

    public void decreamentvalue() => valueField?.Text = Write(Math.Max(0, ReadValue() - Step));

    /// <summary>Sends the present. If the player has less than the amount, shows a text that says so instead. Called by the button.</summary>
    public void share() => Send(async value =>
    {
        int owned = _type switch
        {
            PlayerTransfers.GoldCoin => Hub.gameData.GoldCoinCount,
            PlayerTransfers.SilverCoin => Hub.gameData.SilverCoinCount,
            _ => Hub.gameData.KeyCount,
        };
        if (value > owned)
            return new(_type == PlayerTransfers.GoldCoin ? "AmountHeigherGold" : "AmountHeigherKey", IsSent: false);
        RequestItem? wish = _wish;
        WriteResult result = await SharingManager.CreateShare(_friend, _type, value, wish?.Data.SharingId ?? "");
        if (result == WriteResult.Refused)
            return new(await ReasonForRefusal(), IsSent: false);
        if (wish.Exists())
            wish.Node.FindAbove<SharedItemList>()?.Hide(wish);
        return new(result == WriteResult.Done ? "Success" : "Later", IsSent: true); // Without an answer, the present is paid for, and sent again until it has arrived.
    });

    /// <summary>
    /// Sends the friend the request for a present. If its amount is larger than allowed, shows a text that says so instead. Called by the button.
    /// </summary>
    public void request() => Send(async value =>
    {
        if (value > SharingManager.MAX_SHARE)
            return new("MaxShare", IsSent: false);
        if (_unconfirmedWish != (_unconfirmedWish.Id, _friend, _type, value))
            _unconfirmedWish = (Document.NewId(), _friend, _type, value);
        string id = _unconfirmedWish.Id;
        WriteResult result = await SharingManager.CreateRequest(_friend, _type, value, id);
        if (result != WriteResult.NoAnswer && _unconfirmedWish.Id == id)
            _unconfirmedWish = default;
        return result switch
        {
            WriteResult.Done => new("Asked", IsSent: true),
            WriteResult.Refused => new(await ReasonForRefusal(), IsSent: false),
            _ => new("NoAnswer", IsSent: false),
        };
    });

    /// <summary>
    /// Disables the buttons that send the present or the request while the amount is 0 or negative. Also shows what the player has at the moment.
    /// </summary>
    protected override void EachFrame()
    {
        GoldToGive?.Text = LocalizationManager.LocalizeCount("Won_Pennies", Hub.gameData.GoldCoinCount);
        SilverToGive?.Text = LocalizationManager.LocalizeCount("Quor_Common_SilverCoins", Hub.gameData.SilverCoinCount);
        KeysToGive?.Text = LocalizationManager.LocalizeCount("Won_Keys", Hub.gameData.KeyCount);
        if (_refused != (_type, valueField?.Text))
            Problem?.Node.Hide();
        bool isNothing = int.TryParse(valueField?.Text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int value) && value <= 0;
        ShareButton?.Get<Button>()?.Interactable = !isNothing;
        RequestButton?.Get<Button>()?.Interactable = !isNothing;
    }

    /// <summary>Closes the panel when the store is closed or shows another tab, so that it isn't open when the player comes back.</summary>
    protected override void Disabled() => deActivateObject();

    private static string Write(int value) => value.ToString(CultureInfo.InvariantCulture);

    private void Open(string friendId, string name, bool isWish)
    {
        _openCount++;
        _isProcessing = false;
        _friend = friendId;
        _wish = null;
        _refused = default;
        sendTousernameText?.Text = isWish ? name : LocalizationManager.Localize("Presents_For", name);
        ShareButton?.IsOn = !isWish;
        RequestButton?.IsOn = isWish;
        foreach (Label? owned in (ReadOnlySpan<Label?>)[GoldToGive, SilverToGive, KeysToGive])
            owned?.Node.IsOn = !isWish;
        SetEditable(true);
        SelectType(PlayerTransfers.GoldCoin);
        valueField?.Text = Write(incrementCountForGold);
        Node.FindAbove<StorePage>()?.ShowUsualSpeech();
        Node.Show();
    }

    private void SelectType(string type)
    {
        _type = type;
        GoldButtonGlow?.IsOn = type == PlayerTransfers.GoldCoin;
        SilverButtonGlow?.IsOn = type == PlayerTransfers.SilverCoin;
        keyButtonGlow?.IsOn = type == PlayerTransfers.Key;
    }

    /// <summary>Sets whether the player can change the currency and the amount.</summary>
    private void SetEditable(bool isEditable)
    {
        foreach (Widget? widget in (Widget?[])[valueField, IncrementButton, DecrementButton])
            widget?.Interactable = isEditable;
        GoldSelectButton?.Interactable = isEditable || _type == PlayerTransfers.GoldCoin;
        SilverSelectButton?.Interactable = isEditable || _type == PlayerTransfers.SilverCoin;
        KeySelectButton?.Interactable = isEditable || _type == PlayerTransfers.Key;
    }

    /// <summary>
    /// Returns the name of the text that says why the server has refused a present or request. The friend may have ended the friendship, so this also loads the
    /// list of friends again.
    /// </summary>
    private async Task<string> ReasonForRefusal()
    {
        string friend = _friend;
        await (Friends?.Refresh() ?? Task.CompletedTask);
        if (QuorUserProfileData.PlayerFriends.ContainsKey(friend))
            return "Refused";
        if (this.Exists())
            Scenes.Find<QuorUserProfileManager>(Node)?.FriendsHaveChanged(); // The friends page may be open behind the store.
        return NotFriends;
    }

    private int ReadValue() => HarbourPlayer.Number(valueField?.Text ?? "");

    /// <summary>
    /// Sends the present, or the request for one, with the typed amount, and shows the result. The panel closes if it was sent, or if the two players aren't
    /// friends any more.
    /// </summary>
    /// <param name="send">Gets the amount, and sends the present or the request.</param>
    private async void Send(Func<int, Task<Outcome>> send)
    {
        if (_isProcessing || _friend == "")
            return;
        if (!int.TryParse(valueField?.Text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int value))
        {
            ShowProblem("NumbersOnly");
            return;
        }

        if (value <= 0)
            return;
        _isProcessing = true;
        int openCount = _openCount;
        (string text, bool isSent) = await send(value);
        bool isStillOpen = openCount == _openCount;
        if (isStillOpen)
            _isProcessing = false;
        if (!this.Exists() || (isSent && !isStillOpen))
            return;
        if (isStillOpen && Node.IsShown && !isSent && text != NotFriends)
        {
            ShowProblem(text);
            return;
        }

        Popup?.openpopup(text);
        if (isStillOpen)
            deActivateObject();
    }

    /// <summary>Shows in the panel why nothing was sent. The text fades in each time, so that a second try has a visible answer, too.</summary>
    /// <param name="name">The key of the text without "Presents_" at its beginning.</param>
    private void ShowProblem(string name)
    {
        _refused = (_type, valueField?.Text);
        Problem?.Node.Hide();
        Problem?.Key = $"Presents_{name}";
        Problem?.Node.Show();
    }
}
