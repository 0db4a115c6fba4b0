namespace Quor_Common;

/// <summary>What is kept of steps. One is kept as soon as it starts, so that nobody has to wait for its end before leaving.</summary>
public sealed partial class AnimationManager
{
    private bool _isRestored;

    /// <summary>Puts every step that was played into its end.</summary>
    public void LoadAnimationSaveData()
    {
        if (_isRestored)
            return; // The level was only switched off and on.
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
                step.IsProgressCounted = step.ReplaysIfInterrupted && saved.JSONUnfinishedAnimationTypesID.Exists(left => left.key == entry.key && left.values.Contains(id));
                if (!step.IsProgressCounted)
                    Restore(animation, step);
            }
        }

        foreach (int id in saved.completedAnimationsID)
        {
            if (FindAnimations(id) is { } animation)
                animation.IsDone = !animation.AnimationTypes.Exists(step => step.IsProgressCounted);
        }

        // When the level's own script has its memory back.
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

    /// <summary>The player left while these steps were playing: what they would have brought comes now.</summary>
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

    /// <summary>Comes last: whatever the step hands out is kept by then, and whoever begins to talk at its end was heard out.</summary>
    private void SaveFinished(Animations animation, AnimationType step)
    {
        if (BaseLevelManager.IsTalkGoingOn)
        {
            Later(0, () => SaveFinished(animation, step));
            return;
        }

        // A step that ended the level finds a new record, which knows nothing of it.
        JSONIntKeyListValue? entry = SaveManager.LevelData.JSONUnfinishedAnimationTypesID.Find(entry => entry.key == animation.UniqueID);
        if (entry?.values.Remove(step.UniqueID) != true)
            return;
        if (entry.values.Count == 0)
            SaveManager.LevelData.JSONUnfinishedAnimationTypesID.Remove(entry);
        BaseLevelManager.Save();
    }
}
