using Engine;

namespace Korb_Mirel;

/// <summary>Button beside a volume slider that mutes the music or the sound effects. When it is pressed again, they have their former volume.</summary>
public sealed class MuteButton : PlayerDataView
{
    public bool IsMusic; // True for the music, false for the sound effects.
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
