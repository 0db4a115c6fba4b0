using Engine;

namespace Korb_Mirel;

/// <summary>The sign beside a volume. A touch silences it, the next one brings it back as loud as it was.</summary>
public sealed class VolumeSign : HubView
{
    public bool IsMusic;
    public Picture? Sign;
    public Art? Heard, Silent;

    public void Turn()
    {
        if (IsMusic)
            Hub.MusicOnOff();
        else
            Hub.SoundOnOff();
    }

    protected override void Draw() => Sign?.Art = (IsMusic ? Hub.gameData.musicMover : Hub.gameData.soundMover) < 1 ? Silent : Heard;
}
