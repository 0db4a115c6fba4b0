using Engine;

namespace Korb_Mirel;

/// <summary>Plays the sounds of the menus. A single one lives through all scenes, so that a click is heard to its end when its page closes.</summary>
[CreationOrder(-900)]
public sealed partial class BaseAudioManager : Component
{
    public Speaker? AudioSource;
    public SoundClip? ButtonClick;
    public SoundClip? CollectEffect;
    public SoundClip? ShowCollectPanelEffect;

    public static BaseAudioManager? Instance { get; private set; }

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

    /// <summary>Plays a sound and stops the one before, so that many quick clicks don't add up to a noise.</summary>
    private void Play(SoundClip? clip)
    {
        if (clip == null || AudioSource.Alive() is not { } source)
            return;
        source.Clip = clip;
        source.Play();
    }
}
