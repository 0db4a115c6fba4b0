using Engine;
using Quor_Common;

namespace Korb_Mirel;

// The first coins, for players who didn't take them in the menu.
public sealed partial class GameManager
{
    private const float OpeningDelaySeconds = 1; // By then, the level's opening has begun.
    private const float QuietSeconds = 0.5f; // How long nothing must have covered the level, since a quick player may be about to open the menu.

    /// <summary>
    /// Waits until the level's opening, the phone with the first task, any dialog and the window of any game are gone, and then pays the gold that every new
    /// player gets once. So the player sees it. Players who have taken it in the menu get nothing here.
    /// </summary>
    private IEnumerator<Wait?> GiveWelcomeCoinsWhenSeen()
    {
        NarrationTracker? story = Scenes.Find<NarrationTracker>(Node);
        Node? phone = Scenes.Find<TaskManager>(Node)?.LevelPhone.LevelPhoneCanvas;
        BaseLevelManager? level = Scenes.Find<BaseLevelManager>(Node);
        yield return Wait.Seconds(OpeningDelaySeconds);
        do
        {
            yield return Wait.Until(IsLevelSeen);
            yield return Wait.Seconds(QuietSeconds);
        }
        while (!IsLevelSeen());

        if (!Hub.GiveWelcomeCoins())
            yield break;
        PlayEffect(GoldCoinCollectEffect, DataManager.WelcomeCoins, Hub.InvokeUIUpdate);
        Scenes.Find<AlphaTextManager>(Node)?.ShowAlphaText("Welcome_Text"); // The menu says the same beside the coins.

        bool IsLevelSeen() => story is not ({ IsNarrating: true } or { IsCovered: true }) && phone is not { IsShown: true }
            && level is not { IsWindowOpen: true };
    }
}
