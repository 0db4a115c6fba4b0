using Engine;

namespace Quor_Common;

/// <summary>How the picture comes, goes, and hands over what was found.</summary>
public sealed partial class HiddenGameManager
{
    public BaseHiddenGameHintManager? BaseHiddenGameHintManager;

    public Button? SkipButton;
    public Button? BackButton;
    public Button? HintButton;

    /// <summary>The slots.</summary>
    public Node? HiddenObjectPanel;
    public Node? ClickCountPanel;

    // The window.
    public Node? HiddenGame;
    public Node? HiddenGameCamera;
    public Node? HiddenGameCanvas;
    public Node? HiddenGameClickBlock;

    /// <summary>Shown when all are found: a tap on it brings the story on.</summary>
    public Node? CollectObjectPanel;

    public SceneEvent OnOpened = new();
    public SceneEvent OnCompleted = new();
    public SceneEvent OnClosed = new();

    public bool HasBGPinchZoom;
    public QuorHGScrollRect? HiddenGameScrollRect;

    // What the paid buttons say, kept up to date by the level's container.
    public ValueCountButton HiddenGameHintText = new();
    public ValueCountButton HiddenGameSkipText = new();

    public bool IsSkipped;

    private bool _isTaken;

    /// <summary>Whoever found everything and left before taking it finds it waiting.</summary>
    public void HiddenGameOpen()
    {
        if (_isTaken)
            return;
        OnOpened.Raise();
        SetWindow(true);
        BaseLevelManager.ChangeBGAudioVolume(true);
        if (IsAllFound)
            OnAllObjectCollected();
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
        HideHintGameObject();
    }

    public void ShowDirectCollect() => Take(0);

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

    /// <summary>Once, however often the panel is tapped.</summary>
    private void Take(float seconds)
    {
        if (_isTaken)
            return;
        _isTaken = true;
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
