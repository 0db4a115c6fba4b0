using Engine;
using Quor_Common;

namespace Korb_Mirel;

// The first coins, for players who didn't take them in the menu.
public sealed partial class GameManager
{
    private const float OpeningDelaySeconds = 1; // By then, the level's opening has begun.

    /// <summary>
    /// Pays the first coins when the opening and the phone are gone, so that the player sees them. Until then, they can still be taken in the menu.
    /// </summary>
    private IEnumerator<Wait?> GiveWelcomeCoinsWhenSeen()
    {
        NarrationTracker? story = Scenes.Find<NarrationTracker>(Node);
        Node? phone = Scenes.Find<TaskManager>(Node)?.LevelPhone.LevelPhoneCanvas;
        yield return Wait.Seconds(OpeningDelaySeconds);
        yield return Wait.Until(() => story is not ({ IsNarrating: true } or { IsMenuOpen: true }) && phone is not { IsShown: true });
        if (Hub.GiveWelcomeCoins())
            PlayEffect(GoldCoinCollectEffect, DataManager.WelcomeCoins, Hub.InvokeUIUpdate);
    }
}
