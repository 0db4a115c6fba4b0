using Engine;

namespace Quor_Common;

/// <summary>One step of an object: a drawer slides out, a key turns.</summary>
public sealed class AnimationType
{
    public delegate void onAnimationPlayed(Animations animation, AnimationType animationType, InventorySlot? inventorySlot);

    public delegate void onAnimationCompleted(Animations animation, AnimationType animationType, InventorySlot? inventorySlot);

    public delegate void onShowText(string localizationText);

    public string Name = "";
    [Id] public int UniqueID = -1;
    public AnimationTriggerType AnimationTriggerType;

    /// <summary>What the animator is told; its clip's name will do if this is empty.</summary>
    public string TriggerName = "";

    /// <summary>The step takes as long as this does, and leaves the object as this ends.</summary>
    public AnimationClip? AnimationClip;

    /// <summary>What to tap, for steps that start so.</summary>
    public Button? TriggerButton;

    /// <summary>Which kind of thing fits, for steps that need one.</summary>
    [IdOf(typeof(InventoryObjects), typeof(HiddenObjects))] public int InventoryUniqueID = -1;

    /// <summary>Which of the kind's pieces is seen in its place afterwards, if they look different.</summary>
    public int Piece = -1;

    /// <summary>The part of the object on which the thing must be dropped; while it is hidden, the step waits. Without one, the thing is taken anywhere.</summary>
    public Node? Place;

    /// <summary>The remark while the object is pressed.</summary>
    [TextKey] public string LocalizationText = "";

    /// <summary>May start by itself.</summary>
    public bool CanPlay;
    public bool CanShowText;
    public bool CanClick;
    public bool CanDragDrop;

    /// <summary>It has been started at least once.</summary>
    public bool IsDone;

    /// <summary>A sight that nobody should miss: who leaves in its middle hasn't seen it yet, and the level's script lets it play again.</summary>
    public bool ReplaysIfInterrupted;

    /// <summary>Counted at the visit at which the player left in its middle.</summary>
    internal bool IsProgressCounted;

    /// <summary>The remark is one of several.</summary>
    public bool ShowMultipleText;
    [TextKey] public List<string> MultipleLocalizationText = [];

    /// <summary>What appears and disappears when the step is over.</summary>
    public InteractionState InteractionState = new();

    public SceneEvent OnStarted = new();

    /// <summary>The step is over, and so is what follows it. Comes at the next visit if the player leaves in between.</summary>
    public SceneEvent OnCompleted = new();
    public SceneEvent OnDroppedWrong = new();

    /// <summary>The hint that is done with this step.</summary>
    [IdOf(typeof(HintClueObjects))] public int HintUniqueID = -1;

    public DoNextOnComplete DoNextOnComplete;

    /// <summary>Which close-up or panel to open next.</summary>
    [IdOf(typeof(ZoomShots), typeof(InnerPanels))] public int NextID = -1;
    public float DelayTime;

    // How the object's component asks the manager to act.
    public onAnimationPlayed? OnAnimationPlayed;
    public onAnimationCompleted? OnAnimationCompleted;
    public onShowText? OnShowText;
    public onShowText? OnShowTexts;
    public onShowText? OnShowTextHeld;
    public Action? OnShowTextRelased;

    internal float Seconds => AnimationClip?.Length ?? 0;

    /// <summary>Applies what it changes in the scene. It doesn't react any more.</summary>
    public void SetCompletedState()
    {
        InteractionState.SetInteractionState();
        CanPlay = CanShowText = CanClick = CanDragDrop = false;
    }

    /// <summary>Lets it start in its own way.</summary>
    internal void AllowStart()
    {
        switch (AnimationTriggerType)
        {
            case AnimationTriggerType.Automatic:
                CanPlay = true;
                break;
            case AnimationTriggerType.Clicking:
                CanClick = true;
                break;
            case AnimationTriggerType.DragDrop:
                CanDragDrop = true;
                break;
        }
    }

    /// <summary>The remark to show, chosen by chance if there are several.</summary>
    internal string PickText(Random random) =>
        ShowMultipleText && MultipleLocalizationText.Count > 0 ? MultipleLocalizationText[random.Next(MultipleLocalizationText.Count)] : LocalizationText;
}
