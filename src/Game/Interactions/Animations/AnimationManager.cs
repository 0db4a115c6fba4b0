using Engine;

namespace Quor_Common;

/// <summary>
/// Lists the objects of a level that have steps (animations such as a lid that opens). Plays the steps, counts them for the progress bar, saves which
/// were played, and restores that when the player comes back.
/// </summary>
public sealed partial class AnimationManager : LevelPart
{
    private readonly StepPlayer _player;

    public AnimationManager() => _player = new StepPlayer(this, () => BaseLevelManager, (animation, next) => OnAnimationStarted(animation, next, null));

    public List<Animations> Animations = [];

    public void SetUpAnimationManager() => SetUpMultipleAnimations();

    /// <summary>Plays a step, even if it was played before. Does nothing once all steps of the object are done.</summary>
    /// <param name="animationUniqueID">Id of the object's record in <see cref="Animations"/>.</param>
    /// <param name="animationTypeUniqueID">Id of the step. -1: the next one. This needs steps that are played in their order, with ids from 0.</param>
    /// <param name="PlayNow">False only allows the step to start by itself, when its object comes into view.</param>
    public void PlayAnimation([IdOf(typeof(Animations))] int animationUniqueID, int animationTypeUniqueID = -1, bool PlayNow = true)
    {
        if (FindAnimations(animationUniqueID) is not { } animation)
            return;
        int id = animationTypeUniqueID == -1 ? animation.CurrentIndex : animationTypeUniqueID;
        if (animation.AnimationTypes.Find(step => step.UniqueID == id) is not { } step)
            return;
        if (PlayNow)
            OnAnimationPlayed(animation, step, null);
        else
            step.CanPlay = true;
    }

    public void SetCanPlay([IdOf(typeof(Animations))] int animationUniqueID, int animationTypeUniqueID = 0, bool newValue = true) =>
        FindAnimationTypes(animationUniqueID, animationTypeUniqueID)?.CanPlay = newValue;

    public void SetCanClick([IdOf(typeof(Animations))] int animationUniqueID, int animationTypeUniqueID = 0, bool newValue = true) =>
        FindAnimationTypes(animationUniqueID, animationTypeUniqueID)?.CanClick = newValue;

    public void SetCanDragDrop([IdOf(typeof(Animations))] int animationUniqueID, int animationTypeUniqueID = 0, bool newValue = true) =>
        FindAnimationTypes(animationUniqueID, animationTypeUniqueID)?.CanDragDrop = newValue;

    public void SetCanShowText([IdOf(typeof(Animations))] int animationUniqueID, int animationTypeUniqueID = 0, bool newValue = true) =>
        FindAnimationTypes(animationUniqueID, animationTypeUniqueID)?.CanShowText = newValue;

    public void SetFollowOrder([IdOf(typeof(Animations))] int animationUniqueID, bool newValue = true) =>
        FindAnimations(animationUniqueID)?.FollowOrder = newValue;

    public Animations? FindAnimations(int uniqueID) => Animations.Find(animation => animation.UniqueID == uniqueID);

    public AnimationType? FindAnimationTypes(int animationUniqueID, int animationTypeUniqueID) =>
        FindAnimations(animationUniqueID)?.AnimationTypes.Find(step => step.UniqueID == animationTypeUniqueID);

    protected override void Destroyed()
    {
        foreach (Animations animation in Animations)
        {
            if (BaseLevelManager.Exists() && animation.AnimationsControllerScript is { } controller)
                BaseLevelManager.OnZoomShotFullyOpened -= controller.OnZoomShotFullyOpened;
        }
    }

    private void SetUpMultipleAnimations()
    {
        foreach (Animations animation in Animations)
        {
            foreach (AnimationType step in animation.AnimationTypes)
                SetUp(animation, step);
            if (animation.AnimationsControllerScript is not { } controller)
                continue;
            controller.Animations = animation;
            animation.Animator ??= controller.Node.Get<Animator>();
            BaseLevelManager.OnZoomShotFullyOpened += controller.OnZoomShotFullyOpened;
        }
    }

    private void SetUp(Animations animation, AnimationType step)
    {
        if (step is { AnimationTriggerType: AnimationTriggerType.Clicking, TriggerButton: { } button })
        {
            button.AddUse(() => CanTap(animation, step), () => OnTapped(animation, step));
            button.CanBePulled = true;
        }

        step.OnAnimationPlayed = OnAnimationPlayed;
        step.OnAnimationCompleted = OnAnimationCompleted;
        step.OnShowText = step.OnShowTexts = text => BaseLevelManager.ShowAlphaText(text);
        step.OnShowTextHeld = text => BaseLevelManager.ShowAlphaTextHeld(text);
        step.OnShowTextRelased = () => BaseLevelManager.HideAlphaText();
    }

    /// <summary>Whether a tap on a step's button starts that step now. If it was played before, only the level's script can repeat it.</summary>
    private static bool CanTap(Animations animation, AnimationType step) => step is { CanClick: true, IsDone: false } && !animation.IsDone;

    private void OnTapped(Animations animation, AnimationType step)
    {
        BaseLevelManager.AlphaTextManager?.HideUnlessNew(); // An old remark would seem to be about this object.
        OnAnimationStarted(animation, step, null);
    }

    private void OnAnimationPlayed(Animations animation, AnimationType step, InventorySlot? slot)
    {
        step.AllowStart();
        if (!animation.IsDone)
            OnAnimationStarted(animation, step, step.AnimationTriggerType == AnimationTriggerType.DragDrop ? slot : null);
    }

    private void OnAnimationStarted(Animations animation, AnimationType step, InventorySlot? slot) => _player.Start(animation, step, slot, () =>
    {
        if (!step.IsProgressCounted)
            BaseLevelManager.ProgressManager?.SetProgressPercent();
        SaveStarted(animation, step);
    });

    private void OnAnimationCompleted(Animations animation, AnimationType step, InventorySlot? slot)
    {
        _player.Complete(animation, step, slot);
        SaveFinished(animation, step);
    }
}
