using Engine;

namespace Quor_Common;

/// <summary>A building block of a level, with the ways to the others.</summary>
public abstract class LevelPart : Component
{
    private BaseLevelManager? _level;
    private AudioManager? _audio;

    /// <summary>The level's own, unless the scene names another. There from the beginning, also while this is hidden.</summary>
    public BaseLevelManager BaseLevelManager
    {
        get => _level ??= Scenes.Find<BaseLevelManager>(Node)!;
        set => _level = value;
    }

    /// <summary>The one on the same object, unless the scene names another.</summary>
    public AudioManager? AudioManager
    {
        get => _audio ??= Node.Get<AudioManager>();
        set => _audio = value;
    }

    protected QuorGameManager? Game => BaseLevelManager.MainContainerLevelManager?.GameManager;
    protected BaseHintManager? Hints => BaseLevelManager.BaseHintManager;

    /// <summary>The click of its buttons.</summary>
    protected void PlayClick() => AudioManager?.StartPlayingAudio(0);

    /// <summary>Gives buttons the click of this block in place of the common one.</summary>
    protected void AddClickSound(params IEnumerable<Button?> buttons)
    {
        if (AudioManager is not { AudioClips.Count: > 0 })
            return;
        foreach (Button button in buttons.OfType<Button>())
        {
            button.Sound = null;
            button.OnClick.Add(PlayClick);
        }
    }
}
