namespace Quor_Common;

// Saves and restores which steps were played. A step is saved when it starts, so that it isn't lost if the player leaves the level before its end.
public sealed partial class AnimationManager
{
    private bool _isRestored;

    /// <summary>
    /// Restores the steps that were played: their objects look as after them. If the player has left during a step, what follows it is done in the next frame;
    /// but if it is to be played again (<see cref="AnimationType.ReplaysIfInterrupted"/>), it isn't restored. Only the first call does anything.
    /// </summary>
    public void LoadAnimationSaveData()
    {
        if (_isRestored)
            return; // The level was only hidden and shown again, so nothing was lost.
        _isRestored = true;

        LevelData saved = SaveManager.LevelData;
        foreach (JSONIntKeyListValue entry in saved.JSONCompletedAnimationTypesID)
        {
            if (FindAnimations(entry.key) is not { } animation)
                continue;
            foreach (int id in entry.values)
            {
                if (animation.AnimationTypes.Find(step => step.UniqueID == id) is not { } step)
                    continue;
                step.IsProgressCounted = step.ReplaysIfInterrupted
                    && saved.JSONUnfinishedAnimationTypesID.Exists(left => left.key == entry.key && left.values.Contains(id));
                if (!step.IsProgressCounted)
                    Restore(animation, step);
            }
        }

        foreach (int id in saved.completedAnimationsID)
        {
            if (FindAnimations(id) is { } animation)
                animation.IsDone = !animation.AnimationTypes.Exists(step => step.IsProgressCounted);
        }

        // In the next frame, because the level's script must have restored its own state first.
        if (saved.JSONUnfinishedAnimationTypesID.Count > 0)
            Later(0, RunPendingFollowUps);
    }

    private static void Restore(Animations animation, AnimationType step)
    {
        animation.MarkPlayed(step);
        step.SetCompletedState();
        animation.AnimationsControllerScript?.SetAnimationEndState(step);
        if (step.DoNextOnComplete == DoNextOnComplete.CanDoNextAnim)
            animation.StepAfter(step)?.AllowStart();
    }

    /// <summary>For steps during which the player left the level: does now what should have followed them.</summary>
    private void RunPendingFollowUps()
    {
        foreach (JSONIntKeyListValue entry in SaveManager.LevelData.JSONUnfinishedAnimationTypesID.ToList())
        {
            foreach (int id in entry.values.ToList())
            {
                if (FindAnimationTypes(entry.key, id) is not { IsProgressCounted: false } step)
                    continue;
                Animations animation = FindAnimations(entry.key)!;
                _player.RunFollowUps(animation, step);
                SaveFinished(animation, step);
            }
        }
    }

    private void SaveStarted(Animations animation, AnimationType step)
    {
        LevelData data = SaveManager.LevelData;
        data.JSONCompletedAnimationTypesID.AddOnce(animation.UniqueID, step.UniqueID);
        data.JSONUnfinishedAnimationTypesID.AddOnce(animation.UniqueID, step.UniqueID);
        if (animation.IsPlayedThrough)
            data.completedAnimationsID.AddOnce(animation.UniqueID);
        BaseLevelManager.Save();
    }

    /// <summary>
    /// Saves that a step has ended and what follows it was done. If that includes a dialogue, this waits for its end: if the player leaves earlier, what
    /// follows the step is done again at the next visit.
    /// </summary>
    private void SaveFinished(Animations animation, AnimationType step)
    {
        if (BaseLevelManager.IsTalkGoingOn)
        {
            Later(0, () => SaveFinished(animation, step));
            return;
        }

        // If the step has ended the level, its progress was replaced by an empty record, and there is no entry.
        JSONIntKeyListValue? entry = SaveManager.LevelData.JSONUnfinishedAnimationTypesID.Find(entry => entry.key == animation.UniqueID);
        if (entry?.values.Remove(step.UniqueID) != true)
            return;
        if (entry.values.Count == 0)
            SaveManager.LevelData.JSONUnfinishedAnimationTypesID.Remove(entry);
        BaseLevelManager.Save();
    }
}
