using Quor_Common;

namespace Game.Tests.Levels.Level725;

/// <summary>The level when Bisk has told what it is about, and the phone has shown the task.</summary>
internal sealed class Market : BuiltLevel
{
    private const float PhoneSeconds = 8;

    public Market()
        : base(725)
    {
        Player.Tap("SkipBTN");
        Player.Wait(0.5f);
        Find<BaseCutsceneManager>().SkipDialogIntheConversation();
        Player.Wait(PhoneSeconds);
    }
}
