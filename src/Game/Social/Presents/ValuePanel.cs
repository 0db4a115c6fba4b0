using System.Globalization;
using Engine;
using Platform;

namespace Korb_Mirel;

/// <summary>How much is given, or asked for, and of what.</summary>
public sealed class ValuePanel : Component
{
    private const float DoubleClick = 0.4f;

    public InputField? valueField;
    public Label? sendTousernameText;
    public Button? GoldSelectButton, SilverSelectButton, KeySelectButton, IncrementButton, DecrementButton;
    public Node? GoldButtonGlow, SilverButtonGlow, keyButtonGlow;
    public Node? ShareButton, RequestButton;
    public PopUpDisplay? Popup;

    public int incrementCountForGold = 10, incrementCountForKey = 2;

    private string _type = Owed.GoldCoin;
    private string _friend = "";
    private RequestItem? _wish; // That is being granted.
    private (string Id, string Friend, string Type, int Value) _sent; // A wish of which nobody knows yet whether it has arrived.
    private bool _isProcessing;
    private double _openedAt;
    private int _opening; // An answer that comes after the next one belongs to somebody else.

    private static DataManager Hub => DataManager.Instance;

    private int Step => _type == Owed.GoldCoin ? incrementCountForGold : incrementCountForKey;

    public void OpenForShareItems(string friend, string playerName) => Open(friend, playerName, isWish: false);

    public void OpenForRequestItems(string friend, string playerName) => Open(friend, playerName, isWish: true);

    /// <summary>What a friend has wished for, and nothing else.</summary>
    public void OpenForAcceptRequest(RequestItem wish)
    {
        Open(wish.Data.senderId, wish.Data.senderName, isWish: false);
        _wish = wish;
        Choose(wish.Data.type);
        valueField?.Text = Write(wish.Data.value);
        SetFree(false);
    }

    public void deActivateObject() => Node.Hide();

    /// <summary>The cross lies where the button was that has led here: its second click doesn't count.</summary>
    public void Close()
    {
        if (App.Time.Now > _openedAt + DoubleClick)
            deActivateObject();
    }

    /// <param name="type">As friends are sent it: "Gold Coin", "Silver Coin" or "Key".</param>
    public void setsharingType(string type)
    {
        if (type == _type)
            return;
        Choose(type);
        valueField?.Text = "0";
    }

    public void incrementValue() => valueField?.Text = Write(ReadValue() + Step);

    public void decreamentvalue() => valueField?.Text = Write(Math.Max(0, ReadValue() - Step));

    public void share() => Send(async value =>
    {
        int owned = _type switch
        {
            Owed.GoldCoin => Hub.gameData.GoldCoinCount,
            Owed.SilverCoin => Hub.gameData.SilverCoinCount,
            _ => Hub.gameData.KeyCount,
        };
        if (value > owned)
            return _type == Owed.GoldCoin ? "AmountHeigherGold" : "AmountHeigherKey";
        // Without an answer it is on its way all the same: the hub sends it on.
        RequestItem? wish = _wish;
        if (await SharingManager.CreateShare(_friend, _type, value, wish?.Data.SharingId ?? "") == WriteResult.Refused)
            return "Refused";
        wish.Alive()?.Node.Hide();
        return "Success";
    });

    public void request() => Send(async value =>
    {
        if (value > SharingManager.MAX_SHARE)
            return "MaxShare";
        if (_sent != (_sent.Id, _friend, _type, value))
            _sent = (Document.NewId(), _friend, _type, value);
        string id = _sent.Id;
        WriteResult result = await SharingManager.CreateRequest(_friend, _type, value, id);
        if (result != WriteResult.NoAnswer && _sent.Id == id)
            _sent = default;
        return result switch { WriteResult.Done => "Asked", WriteResult.Refused => "Refused", _ => "NoAnswer" };
    });

    /// <summary>Nothing can't be sent.</summary>
    protected override void EachFrame()
    {
        bool isNothing = int.TryParse(valueField?.Text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int value) && value <= 0;
        ShareButton?.Get<Button>()?.Interactable = !isNothing;
        RequestButton?.Get<Button>()?.Interactable = !isNothing;
    }

    private static string Write(int value) => value.ToString(CultureInfo.InvariantCulture);

    private void Open(string friend, string playerName, bool isWish)
    {
        _opening++;
        _openedAt = App.Time.Now;
        _isProcessing = false;
        _friend = friend;
        _wish = null;
        sendTousernameText?.Text = isWish ? playerName : LocalizationManager.Localize("Presents_For", playerName);
        ShareButton?.IsOn = !isWish;
        RequestButton?.IsOn = isWish;
        SetFree(true);
        Choose(Owed.GoldCoin);
        valueField?.Text = Write(incrementCountForGold);
        Node.Show();
    }

    private void Choose(string type)
    {
        _type = type;
        GoldButtonGlow?.IsOn = type == Owed.GoldCoin;
        SilverButtonGlow?.IsOn = type == Owed.SilverCoin;
        keyButtonGlow?.IsOn = type == Owed.Key;
    }

    /// <summary>A wish is granted as it is, or not at all.</summary>
    private void SetFree(bool isFree)
    {
        foreach (Widget? widget in (Widget?[])[valueField, IncrementButton, DecrementButton])
            widget?.Interactable = isFree;
        GoldSelectButton?.Interactable = isFree || _type == Owed.GoldCoin;
        SilverSelectButton?.Interactable = isFree || _type == Owed.SilverCoin;
        KeySelectButton?.Interactable = isFree || _type == Owed.Key;
    }

    private int ReadValue() => HarbourPlayer.Number(valueField?.Text ?? "");

    /// <param name="send">Returns what there is to say about it.</param>
    private async void Send(Func<int, Task<string>> send)
    {
        if (_isProcessing || _friend == "")
            return;
        if (!int.TryParse(valueField?.Text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int value))
        {
            Popup?.openpopup("NumbersOnly");
            return;
        }

        if (value <= 0)
            return;
        _isProcessing = true;
        int opening = _opening;
        string answer = await send(value);
        bool isGood = answer is "Success" or "Asked", isPresent = opening == _opening;
        if (isPresent)
            _isProcessing = false;
        if (!this.Exists() || (isGood && !isPresent))
            return;
        Popup?.openpopup(answer);
        if (isGood)
            deActivateObject();
    }
}
