// The window of a hidden-object game, and its end.
using Engine;

namespace Quor_Common;

public sealed partial class HiddenGameManager
{
    public BaseHiddenGameHintManager? BaseHiddenGameHintManager;

    public Button? SkipButton;
    public Button? BackButton;
    public Button? HintButton;

    /// <summary>Holds the slots into which found things fly.</summary>
    public Node? HiddenObjectPanel;

    /// <summary>Shows how many taps may still miss the things until the player has to wait for some seconds.</summary>
    public Node? ClickCountPanel;

    // Shown while the window is open: the picture, the buttons, and what counts misses.
    public Node? HiddenGame;
    public Node? HiddenGameCamera;
    public Node? HiddenGameCanvas;
    public Node? HiddenGameClickBlock;

    /// <summary>Shown when all things are found. Its button ends the game, and the level goes on.</summary>
    public Node? CollectObjectPanel;

    public SceneEvent OnOpened = new();
    public SceneEvent OnCompleted = new();
    public SceneEvent OnClosed = new();

    /// <summary>Whether the picture with the hidden things lies in the <see cref="HiddenGameScrollRect"/>, in which the player can zoom it.</summary>
    public bool HasBGPinchZoom;
    public QuorHGScrollRect? HiddenGameScrollRect;

    // The prices on the buttons that sell help. MainContainerLevelManager updates them.
    public ValueCountButton HiddenGameHintText = new();
    public ValueCountButton HiddenGameSkipText = new();

    public bool IsSkipped;

    private bool _isFinished;

    /// <summary>
    /// Opens the hidden-object game, unless the player has ended it since entering the level. If everything was found before, saves that and shows
    /// <see cref="CollectObjectPanel"/>, so that the player can end the game.
    /// </summary>
    public void HiddenGameOpen()
    {
        if (_isFinished)
            return;
        BaseLevelManager.AlphaTextManager?.HideUnlessNew(); // A remark about the room would cover a part of the picture.
        OnOpened.Raise();
        SetWindow(true);
        BaseLevelManager.ChangeBGAudioVolume(true);
        BaseLevelManager.MainContainerLevelManager?.OnUIUpdate(); // The next hint is free if it was bought at an earlier visit.
        CheckAllHiddenGameObjectCollected();
    }

    public void HiddenGameClose()
    {
        OnClosed.Raise();
        SetWindow(false);
        BaseLevelManager.ChangeBGAudioVolume(false);
    }

    public void OnClickBackButton()
    {
        PlayClick();
        HideHintGameObject();
        BaseLevelManager.AlphaTextManager?.HideUnlessNew(); // Hides the remark about a miss.
        HiddenGameClose();
    }

    public void OnClickSkipButton()
    {
        PlayClick();
        HideHintGameObject();
    }

    public void HiddenGameSkip()
    {
        IsSkipped = true;
        CurrentCount = MaxCount;
        HiddenGameObjects.ForEach(static thing => thing.PutIntoSlot());
        CheckAllHiddenGameObjectCollected();
    }

    public void OnAllObjectCollected()
    {
        CollectObjectPanel?.Show();
        SkipButton?.Node.Hide();
        BackButton?.Node.Hide();
        HintButton?.Node.Hide();
        HiddenObjectPanel?.Hide();
        ClickCountPanel?.Hide();
        BaseLevelManager.AlphaTextManager?.HideNow(); // The remark about a miss would lie beneath the panel's button.
        HideHintGameObject();
    }

    public void ShowDirectCollect() => FinishAfter(0);

    public void OnHiddenGameCompleted()
    {
        OnCompleted.Raise();
        HiddenGameClose();
        HiddenGameCompleted();
    }

    public void HiddenGameCompleted()
    {
        if (BaseQuorCommonClass.GiveRewardOnComplete && !IsSkipped)
            Game?.OnGoldCoinCollectEffectMove(BaseQuorCommonClass.HIDDEN_GAME_COMPLETE_REWARD_VALUE);
    }

    public void HideHintGameObject() => BaseHiddenGameHintManager?.HideHintGameObject();

    public void RevertQuorScrollRectScale()
    {
        if (HasBGPinchZoom)
            HiddenGameScrollRect?.RevertPinchZoom();
    }

    public void SetUpQuorScrollRect()
    {
        if (HasBGPinchZoom && HiddenGameScrollRect is { } view)
            view.OnPinchZoom += HideHintGameObject;
        RevertQuorScrollRectScale();
    }

    public void RemoveQuorScrollRect()
    {
        if (HasBGPinchZoom && HiddenGameScrollRect is { } view)
            view.OnPinchZoom -= HideHintGameObject;
        RevertQuorScrollRectScale();
    }

    protected override void Enabled() => SetUpQuorScrollRect();

    protected override void Disabled() => RemoveQuorScrollRect();

    protected override void Started()
    {
        BackButton?.OnClick.Add(OnClickBackButton);
        SkipButton?.OnClick.Add(OnClickSkipButton);
    }

    /// <summary>
    /// Ends the hidden-object game as completed, after some seconds. Further calls do nothing, so the player may tap the button several times.
    /// </summary>
    private void FinishAfter(float seconds)
    {
        if (_isFinished)
            return;
        _isFinished = true;
        PlayClick();
        CollectObjectPanel?.Hide();
        if (seconds > 0)
            Later(seconds, OnHiddenGameCompleted);
        else
            OnHiddenGameCompleted();
    }

    private void SetWindow(bool isShown)
    {
        HiddenGame?.IsOn = isShown;
        HiddenGameCamera?.IsOn = isShown;
        HiddenGameCanvas?.IsOn = isShown;
        HiddenGameClickBlock?.IsOn = isShown;
    }
}
