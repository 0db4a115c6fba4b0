using Engine;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>The dialogs of a level that is played without the game around it. They ask before a help is paid for.</summary>
public sealed partial class QuorPopUpPage : Component
{
    public QuorGameManager? GameManager;

    private QuorGameManager Helps => GameManager ??= Scenes.Find<QuorGameManager>(Node)!;

    public void OpenPopUpPage() => Node.Show();

    public void ClosePopUpPage()
    {
        HidePanels();
        Node.Hide();
        Helps.ClosePopUpPage();
    }

    public void ShowPopUpPage(PopPageID id) =>
        Open(id == PopPageID.NOT_ENOUGH_COINS, Questions().FirstOrDefault(question => question.Counter == id));

    public void ShowPopUpPage(PopUpPageID id) =>
        Open(id == PopUpPageID.NOT_ENOUGH_GOLD_COINS, Questions().FirstOrDefault(question => question.Gold == id));

    public void ConfirmationPanelToggleUpdate() => ConfirmationHintToggleButton?.SetQuietly(!Helps.QuorDataManager.GetNeedHintConfirmation());

    /// <param name="isOn">True if the player doesn't want to be asked again.</param>
    public void ConfirmationHintPanelToggleCheck(bool isOn) => Helps.QuorDataManager.SetNeedHintConfirmation(!isOn);

    public void NotEnoughCoinsPanelStore()
    {
        ClosePopUpPage();
        Helps.OpenStorePage();
    }

    protected override void Created()
    {
        NotEnoughCoinsCloseButton?.OnClick.Add(ClosePopUpPage);
        NotEnoughCoinStoreButton?.OnClick.Add(NotEnoughCoinsPanelStore);
        ConfirmationHintToggleButton?.OnChanged.Add(ConfirmationHintPanelToggleCheck);
        foreach (Question question in Questions())
        {
            question.No?.OnClick.Add(ClosePopUpPage);
            question.Yes?.OnClick.Add(() =>
            {
                ClosePopUpPage();
                question.Answer();
            });
        }
    }

    private void Open(bool isShortage, Question? question)
    {
        OpenPopUpPage();
        HidePanels();
        Node? panel = isShortage ? NotEnoughCoinsPanel : question?.Panel;
        if (panel == null)
        {
            ClosePopUpPage();
            return;
        }

        ConfirmationPanelToggleUpdate();
        question?.PriceText?.Text = $"{question.Price!()}";
        MiniGameBuyObjectImage?.Art = Helps._playingMiniGameBuyObjectSprite;
        panel.Show();
    }

    private void HidePanels()
    {
        NotEnoughCoinsPanel?.Hide();
        foreach (Question question in Questions())
            question.Panel?.Hide();
    }
}
