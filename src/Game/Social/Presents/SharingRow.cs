using System.Globalization;
using Engine;

namespace Korb_Mirel;

/// <summary>The row of a present or wish that a friend has sent.</summary>
public abstract class SharingRow : Component
{
    public Label? senderNameText, TypeanValueText;

    /// <summary>The picture of the currency.</summary>
    public Picture? Sign;
    public Art? GoldArt, SilverArt, KeyArt;

    public SharingData Data { get; private set; } = null!;

    public void Init(SharingData data)
    {
        Data = data;
        senderNameText?.Text = data.senderName;
        TypeanValueText?.Text = data.value.ToString("N0", CultureInfo.CurrentCulture);
        Sign?.Art = data.type switch { PlayerTransfers.GoldCoin => GoldArt, PlayerTransfers.SilverCoin => SilverArt, _ => KeyArt };
    }
}

/// <summary>The row of a present, with the button that takes it.</summary>
public sealed class SharedItem : SharingRow
{
    public void Claim()
    {
        if (!SharingManager.Claim(Data))
            return;
        Node.Hide();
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

/// <summary>The row of a wish, with the buttons that grant and decline it.</summary>
public sealed class RequestItem : SharingRow
{
    public ValuePanel? ValuePanel;
    public CanvasGroup? Answers;

    /// <summary>Opens the panel that grants the wish.</summary>
    public void selectuser() => ValuePanel?.OpenForAcceptRequest(this);

    /// <summary>Removes the wish; the list then removes its row. The friend isn't told.</summary>
    public async void decline()
    {
        Answers?.Interactable = false;
        if (!await SharingManager.RemoveRequest(Data) && this.Exists())
            Answers?.Interactable = true;
    }
}
