using Engine;

namespace Korb_Mirel;

/// <summary>A button beside a volume slider that mutes music or sounds. Pressed again, it restores the former volume.</summary>
public sealed class MuteButton : PlayerDataView
{
    public bool IsMusic;
    public Picture? Sign;
    public Art? Heard, Silent;

    public void Switch()
    {
        if (IsMusic)
            Hub.MusicOnOff();
        else
            Hub.SoundOnOff();
    }

    protected override void Draw() => Sign?.Art = (IsMusic ? Hub.gameData.musicMover : Hub.gameData.soundMover) < 1 ? Silent : Heard;
}
