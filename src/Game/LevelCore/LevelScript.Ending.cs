using Engine;

namespace Quor_Common;

// The last cut-scene, which ends the level. Players who left before it see it when they return.
public abstract partial class LevelScript
{
    private BaseCutsceneManager? _cutscenes;
    private bool _isOver;

    /// <summary>Whether the last cut-scene has begun.</summary>
    protected bool IsEnding { get; private set; }

    /// <summary>
    /// Manager of the cut-scenes that <see cref="PlayEnding"/> shows and <see cref="LeaveCutscene"/> hides. Levels with several managers override this to name
    /// the one with the ending.
    /// </summary>
    protected virtual BaseCutsceneManager Cutscenes => _cutscenes ??= Scenes.Find<BaseCutsceneManager>(Node) ?? throw Missing("Talk");

    /// <summary>Starts the last cut-scene. Further calls do nothing.</summary>
    /// <param name="cutscene">The cut-scene's index in <see cref="BaseCutsceneManager.CutsceneBlockCanvas"/>.</param>
    /// <param name="trigger">Trigger that starts its animation; empty if that starts by itself.</param>
    /// <param name="skip">The cut-scene's skip button, to be shown with it. In the scene, a press on it must end the level.</param>
    /// <returns>False if it had been started before.</returns>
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

    /// <summary>
    /// Hides a cut-scene, with its dialogue and skip button. Call this when it has ended or is skipped. Not for the level's last cut-scene, after which
    /// <see cref="EndLevel"/> follows.
    /// </summary>
    /// <param name="cutscene">The cut-scene's index in <see cref="BaseCutsceneManager.CutsceneBlockCanvas"/>.</param>
    /// <param name="skip">The cut-scene's skip button.</param>
    protected void LeaveCutscene(int cutscene, Node? skip = null)
    {
        Cutscenes.SkipDialogIntheConversation();
        Cutscenes.CutsceneBlockCanvas[cutscene].Hide();
        skip?.Hide();
    }

    /// <summary>Skips the cut-scene that is running: the last one or the opening. For a button that both share.</summary>
    /// <param name="endOpening">Ends the opening. Called unless the last cut-scene has begun.</param>
    protected void SkipCutscene(Action endOpening)
    {
        if (IsEnding)
            EndLevel();
        else
            endOpening();
    }

    /// <summary>
    /// Starts the ending for a player who has left the level after its last task, and enters it again. Called by the level's script. If the phone with the
    /// level's tasks hasn't shown the last one as done, it does so first.
    /// </summary>
    /// <param name="lastTask">Index of the last task in <see cref="TaskManager.TaskTexts"/>.</param>
    /// <param name="ending">Starts the ending.</param>
    protected void ReturnToEnding(int lastTask, Action ending)
    {
        if (Tasks.IsTaskShown.ElementAtOrDefault(lastTask))
        {
            ending();
            return;
        }

        Tasks.OnAllTaskShown.Add(ending);
        EndTask(lastTask, -1);
    }

    /// <summary>Ends the level as completed. Called by the last cut-scene's end and by its skip button; the second call does nothing.</summary>
    public void EndLevel()
    {
        if (_isOver)
            return;
        _isOver = true;
        BaseLevelManager.OnLevelCompleted?.Invoke();
    }
}
