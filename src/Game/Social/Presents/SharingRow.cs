using System.Globalization;
using Engine;

namespace Korb_Mirel;

/// <summary>The row of something that a friend has sent: a present, or a request for one.</summary>
public abstract class SharingRow : Component
{
    public Label? senderNameText, TypeanValueText;

    /// <summary>Shows the icon of the present's or request's currency.</summary>
    public Picture? Sign;
    public Art? GoldArt, SilverArt, KeyArt;

    public SharingData Data { get; private set; } = null!;

    public void Init(SharingData data)
    {
        Data = data;
        senderNameText?.Text = data.senderName;
        TypeanValueText?.Text = data.value.ToString(CultureInfo.InvariantCulture); // Many languages would read the comma in "2,000" as a decimal one.
        Sign?.Art = data.type switch { PlayerTransfers.GoldCoin => GoldArt, PlayerTransfers.SilverCoin => SilverArt, _ => KeyArt };
    }
}

/// <summary>The row of a received present, with the button that takes it.</summary>
public sealed class SharedItem : SharingRow
{
    public void Claim()
    {
        if (!SharingManager.Claim(Data))
            return;
        Node.FindAbove<StorePage>()?.ShowUsualSpeech();
        Node.FindAbove<SharedItemList>()?.Hide(this);
        DataManager hub = DataManager.Instance;
        Action<int>? flight = Data.type switch
        {
            PlayerTransfers.GoldCoin => hub.OnGoldCoinCollectEffect,
            PlayerTransfers.SilverCoin => hub.OnSilverCoinCollectEffect,
            _ => hub.OnKeyCollectEffect,
        };
        flight?.Invoke(Data.value);
    }
}

/// <summary>The row of a friend's request for a present, with the buttons that grant and decline it.</summary>
public sealed class RequestItem : SharingRow
{
    public ValuePanel? ValuePanel;
    public CanvasGroup? Answers;

    /// <summary>Opens the panel in which the player can grant the request.</summary>
    public void selectuser() => ValuePanel?.OpenForAcceptRequest(this);

    /// <summary>Removes the request from the server; the list then removes this row. The friend isn't notified.</summary>
    public async void decline()
    {
        Answers?.Interactable = false;
        Node.FindAbove<StorePage>()?.ShowUsualSpeech();
        if (!await SharingManager.RemoveRequest(Data) && this.Exists())
            Answers?.Interactable = true;
    }
}
