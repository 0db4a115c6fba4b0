using Engine;

namespace Korb_Mirel;

/// <summary>Plays the sounds of buttons and rewards. There is one instance for all scenes, so that a sound doesn't end when the scene is closed.</summary>
[CreationOrder(-900)]
public sealed class BaseAudioManager : Component
{
    public Speaker? AudioSource;
    public SoundClip? ButtonClick;
    public SoundClip? CollectEffect;
    public SoundClip? ShowCollectPanelEffect;

    public static BaseAudioManager? Instance { get; private set; }

    public void PlayButtonSound() => Play(ButtonClick);

    public void PlayCollectSound() => Play(CollectEffect);

    public void PlayShowCollectPanelSound() => Play(ShowCollectPanelEffect);

    protected override void Created()
    {
        if (!KeepAsSingleton(Instance))
            return;
        Instance = this;
        App.Clicked += OnClicked;
    }

    protected override void Destroyed() => App.Clicked -= OnClicked;

    private void OnClicked(string sound) => Play(sound == ButtonSound.Click ? ButtonClick : App.Assets.FindSound(sound));

    /// <summary>Plays a sound; null does nothing. If the same sound is still playing, it starts anew, because those of many fast clicks would add up.</summary>
    private void Play(SoundClip? clip)
    {
        if (clip == null || AudioSource.Alive() is not { } source)
            return;
        source.Clip = clip;
        source.Play();
    }
}
