using Engine;

namespace Quor_Common;

/// <summary>The sounds of close-ups, panels and the inventory, which are the same in the whole level.</summary>
public sealed class QuorAudioManager : Component
{
    public Speaker? AudioSource;
    public SoundClip? ZoomShotOpenSound;
    public SoundClip? ZoomShotCloseSound;
    public SoundClip? InventoryObjectClickSound;
    public SoundClip? InventoryObjectMoveSound;
    public SoundClip? InventoryObjectRefusedSound;
    public SoundClip? InnerPanelOpenSound;
    public SoundClip? InnerPanelCloseSound;

    private static QuorAudioManager? _instance;

    /// <summary>The instance in the current level; null if the level has none.</summary>
    public static QuorAudioManager? Instance => _instance.Alive();

    public void PlayZoomShotOpenSound() => Play(ZoomShotOpenSound);

    public void PlayZoomShotCloseSound() => Play(ZoomShotCloseSound);

    public void PlayInventoryObjectClickSound() => Play(InventoryObjectClickSound);

    public void PlayInventoryObjectMoveSound() => Play(InventoryObjectMoveSound);

    public void PlayInventoryObjectRefusedSound() => Play(InventoryObjectRefusedSound);

    public void PlayInnerPanelOpenSound() => Play(InnerPanelOpenSound);

    public void PlayInnerPanelCloseSound() => Play(InnerPanelCloseSound);

    /// <summary>Plays one of these sounds or, in a level without this component, a clip of another player of sounds.</summary>
    /// <param name="play">Calls the method that plays the sound.</param>
    /// <param name="substitute">The other player; null for none.</param>
    /// <param name="clip">Index of the clip there.</param>
    internal static void Play(Action<QuorAudioManager> play, AudioManager? substitute, int clip)
    {
        if (Instance is { } sounds)
            play(sounds);
        else
            substitute?.StartPlayingAudio(clip);
    }

    protected override void Created()
    {
        if (Instance != null)
        {
            Node.Destroy();
            return;
        }

        _instance = this;
    }

    private void Play(SoundClip? clip)
    {
        if (clip != null)
            AudioSource.Alive()?.PlayOnce(clip);
    }
}
