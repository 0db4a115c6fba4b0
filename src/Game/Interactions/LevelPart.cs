using Engine;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>Base of the components that make up a level. It gives them the level's manager, its hints and their own sounds.</summary>
public abstract class LevelPart : Component
{
    private const float CoverCheckSeconds = 0.1f;

    private BaseLevelManager? _level;
    private AudioManager? _audio;

    /// <summary>The level's manager. It is looked up in the scene at the first use, unless it was set before.</summary>
    public BaseLevelManager BaseLevelManager
    {
        get => _level ??= Scenes.Find<BaseLevelManager>(Node)!;
        set => _level = value;
    }

    /// <summary>Sounds of this component. If the scene doesn't set them, they are those on the same object, or null if it has none.</summary>
    public AudioManager? AudioManager
    {
        get => _audio ??= Node.Get<AudioManager>();
        set => _audio = value;
    }

    protected QuorGameManager? Game => BaseLevelManager.MainContainerLevelManager?.GameManager;
    protected BaseHintManager? Hints => BaseLevelManager.BaseHintManager;

    /// <summary>Plays the first of this component's own sounds, which is the click of its buttons.</summary>
    protected void PlayClick() => AudioManager?.StartPlayingAudio(0);

    /// <summary>
    /// Plays the sound of a click for an object that answers a touch by a remark. Does nothing if the object is a button, which does so itself.
    /// </summary>
    protected void PlayTouchSound()
    {
        if (Node.Get<Widget>() == null)
            BaseAudioManager.Instance.Alive()?.PlayButtonSound();
    }

    /// <summary>Calls back after some seconds. If a page covers the level then, such as the menu, waits until that has closed.</summary>
    protected void LaterWhenSeen(float seconds, Action call) => Later(seconds, () =>
    {
        if (BaseLevelManager.IsCovered)
            LaterWhenSeen(CoverCheckSeconds, call);
        else
            call();
    });

    /// <summary>Lets buttons play this component's own click instead of their usual sound. Does nothing if the component has no sounds.</summary>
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
