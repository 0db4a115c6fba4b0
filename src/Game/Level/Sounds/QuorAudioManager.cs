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
