using System.Globalization;
using Engine;

namespace Korb_Mirel;

/// <summary>Something that a friend has sent, and what can be done with it.</summary>
public abstract class SharingRow : Component
{
    public Label? senderNameText, TypeanValueText;

    /// <summary>The sign of the money.</summary>
    public Picture? Sign;
    public Art? GoldArt, SilverArt, KeyArt;

    public SharingData Data { get; private set; } = null!;

    public void Init(SharingData data)
    {
        Data = data;
        senderNameText?.Text = data.senderName;
        TypeanValueText?.Text = data.value.ToString("N0", CultureInfo.CurrentCulture);
        Sign?.Art = data.type switch { Owed.GoldCoin => GoldArt, Owed.SilverCoin => SilverArt, _ => KeyArt };
    }
}

/// <summary>A present, to be taken once.</summary>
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
            Owed.GoldCoin => hub.OnGoldCoinCollectEffect,
            Owed.SilverCoin => hub.OnSilverCoinCollectEffect,
            _ => hub.OnKeyCollectEffect,
        };
        flight?.Invoke(Data.value);
    }
}

/// <summary>A wish, to be granted or not.</summary>
public sealed class RequestItem : SharingRow
{
    public ValuePanel? ValuePanel;
    public CanvasGroup? Answers;

    public void selectuser() => ValuePanel?.OpenForAcceptRequest(this);

    /// <summary>The list drops the row when it hears of it. Who wished for it isn't told.</summary>
    public async void decline()
    {
        Answers?.Interactable = false;
        if (!await SharingManager.RemoveRequest(Data) && this.Exists())
            Answers?.Interactable = true;
    }
}
