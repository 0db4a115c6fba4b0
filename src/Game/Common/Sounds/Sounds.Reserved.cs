namespace Korb_Mirel;

public sealed partial class BaseAudioManager
{
    public void PlayButtonSound() => Play(ButtonClick);
}
