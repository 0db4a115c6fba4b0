using Quor_Common;

namespace Game.Tests.Levels.Level725;

/// <summary>Level 725 after its opening and first dialogue, when the phone has shown the task.</summary>
internal sealed class MarketGame : BuiltLevel
{
    private const float PhoneSeconds = 8;

    public MarketGame()
        : base(725)
    {
        Player.Tap("SkipBTN");
        Player.Wait(0.5f);
        Find<BaseCutsceneManager>().SkipDialogIntheConversation();
        Player.Wait(PhoneSeconds);
    }
}
