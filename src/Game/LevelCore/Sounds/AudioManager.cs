using Engine;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>Plays the sounds of one object in a level, by their index in <see cref="AudioClips"/>.</summary>
public sealed class AudioManager : Component
{
    private const float GlideSeconds = 0.4f; // Music fades to half its volume and back: a sudden change would be heard.

    public BaseLevelManager? BaseLevelManager;
    public List<SoundClip> AudioClips = [];

    /// <summary>What plays the sounds. If the scene doesn't set it, this is the speaker on the same object.</summary>
    public Speaker? audioSource;

    public bool IsMusic;

    /// <summary>True for voices. They are silent if the player had switched voices off when their object was shown.</summary>
    public bool IsVoiceOver;

    /// <summary>Volume of music while it isn't made quieter. Set to that of <see cref="audioSource"/> when the object is created.</summary>
    public float defaultVolume = 1;

    private bool _isQuiet;

    public void StartPlayingAudio(int index)
    {
        if (index < 0 || index >= AudioClips.Count)
        {
            BaseQuorCommonClass.ShowDebugText($"Audio Clips Array is Null For {Node.Name}", "#FFFF00", 1);
            return;
        }

        if ((audioSource ??= Node.Get<Speaker>()) is not { } speaker)
            return;
        speaker.Clip = AudioClips[index];
        speaker.Play();
    }

    public void StopPlayingAudio()
    {
        audioSource?.Stop();
        audioSource?.Clip = null;
    }

    /// <summary>Lets music fade to half its volume, or back. Does nothing for other sounds.</summary>
    /// <param name="decrease">True: to half the volume; false: to the full one.</param>
    public void ChangeBGMusicVolume(bool decrease) => _isQuiet = decrease;

    protected override void Created()
    {
        audioSource ??= Node.Get<Speaker>();
        if (audioSource != null)
            defaultVolume = audioSource.Volume;
    }

    protected override void Enabled()
    {
        if (IsVoiceOver)
            audioSource?.IsOn = DataManager.Instance.gameData.IsVoiceOverOn;
    }

    protected override void Started()
    {
        BaseLevelManager ??= Scenes.Find<BaseLevelManager>(Node);
        audioSource?.Group = IsMusic ? SoundPurpose.Music : SoundPurpose.Effects;
    }

    protected override void EachFrame()
    {
        if (!IsMusic || audioSource is not { } speaker)
            return;

        float wanted = _isQuiet ? defaultVolume / 2 : defaultVolume, step = defaultVolume / 2 * Time.RealDelta / GlideSeconds;
        if (speaker.Volume != wanted)
            speaker.Volume += Math.Clamp(wanted - speaker.Volume, -step, step);
    }
}
