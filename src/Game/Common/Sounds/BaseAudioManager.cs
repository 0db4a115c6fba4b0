using Engine;

namespace Korb_Mirel;

/// <summary>The sounds of the menus. One lives from the first scene on, so that a click is heard while its page is already closing.</summary>
[CreatedAt(-900)]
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
        if (!StayAlone(Instance))
            return;
        Instance = this;
        App.Clicked += OnClicked;
    }

    protected override void Destroyed() => App.Clicked -= OnClicked;

    private void OnClicked(string sound) => Play(sound == ButtonSound.Click ? ButtonClick : App.Assets.FindSound(sound));

    /// <summary>Cuts off the one before: many quick clicks shouldn't add up to a noise.</summary>
    private void Play(SoundClip? clip)
    {
        if (clip == null || AudioSource.Alive() is not { } source)
            return;
        source.Clip = clip;
        source.Play();
    }
}
