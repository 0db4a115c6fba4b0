using Engine;

namespace Quor_Common;

/// <summary>The last cut-scene, which ends the level, and its return when the player left too early to see it.</summary>
public abstract partial class LevelScript
{
    private BaseCutsceneManager? _cutscenes;
    private bool _isOver;

    /// <summary>The last cut-scene runs.</summary>
    protected bool IsEnding { get; private set; }

    /// <summary>Its player. A level that has several says which.</summary>
    protected virtual BaseCutsceneManager Cutscenes => _cutscenes ??= Scenes.Find<BaseCutsceneManager>(Node)!;

    /// <summary>Shows the last cut-scene, once.</summary>
    /// <param name="cutscene">Its place in <see cref="BaseCutsceneManager.CutsceneBlockCanvas"/>.</param>
    /// <param name="trigger">Starts its clip; empty if that begins by itself.</param>
    /// <param name="skip">The button that calls <see cref="EndLevel"/>.</param>
    /// <returns>False if it ran already.</returns>
    protected bool PlayEnding(int cutscene, string trigger = "", Node? skip = null)
    {
        if (IsEnding)
            return false;
        IsEnding = true;
        Cutscenes.TurnonCutsceneBlockCanvas(cutscene);
        if (trigger != "")
            Cutscenes.CutsceneAnimator?.ElementAtOrDefault(cutscene)?.Trigger(trigger);
        skip?.Show();
        return true;
    }

    /// <summary>An earlier cut-scene ran to its end, or was skipped.</summary>
    protected void LeaveCutscene(int cutscene, Node? skip = null)
    {
        Cutscenes.SkipDialogIntheConversation();
        Cutscenes.CutsceneBlockCanvas[cutscene].Hide();
        skip?.Hide();
    }

    /// <summary>For the button that the opening and the last cut-scene share.</summary>
    protected void SkipCutscene(Action endOpening)
    {
        if (IsEnding)
            EndLevel();
        else
            endOpening();
    }

    /// <summary>The level's last task was done at an earlier visit. The phone may not have told yet; then the ending follows it.</summary>
    protected void ReturnToEnding(int lastTask, Action ending)
    {
        if (BaseLevelManager.TaskManager is not { } tasks || tasks.IsTaskShown.ElementAtOrDefault(lastTask))
        {
            ending();
            return;
        }

        tasks.OnAllTaskShown.Add(ending);
        EndTask(lastTask, -1);
    }

    /// <summary>For the last cut-scene's end and its skip button, whichever comes first.</summary>
    public void EndLevel()
    {
        if (_isOver)
            return;
        _isOver = true;
        BaseLevelManager.OnLevelCompleted?.Invoke();
    }
}
