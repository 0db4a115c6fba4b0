using Engine;
using Quor_Common;

namespace Korb_Mirel;

/// <summary>A newcomer who went past the first coins in the menu gets them here, where they are seen: as soon as there is a purse to fly to.</summary>
public sealed partial class GameManager
{
    private const float OpeningBegins = 1; // After so many seconds at the latest.

    /// <summary>Nothing is paid before. Who leaves during the opening finds the coins in the menu again.</summary>
    private IEnumerator<Wait?> BringWelcomeCoins()
    {
        StoryTime? story = Scenes.Find<StoryTime>(Node);
        Node? phone = Scenes.Find<TaskManager>(Node)?.LevelPhone.LevelPhoneCanvas;
        yield return Wait.Seconds(OpeningBegins);
        yield return Wait.Until(() => story is not ({ GoesOn: true } or { IsPutAside: true }) && phone is not { IsShown: true });
        if (Hub.GiveWelcomeCoins())
            Fly(GoldCoinCollectEffect, DataManager.WelcomeCoins, Hub.InvokeUIUpdate);
    }
}
