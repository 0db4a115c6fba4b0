using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Allows analytics once the player has accepted the privacy policy, which the game's first page shows. They also need the <see cref="AnalyticsSwitch"/> to be
/// on. Ads need no consent, because they collect no data.
/// </summary>
public sealed partial class GDPRScript : Component
{
    public static GDPRScript? Instance { get; private set; }

    private static DataManager Hub => DataManager.Instance;

    protected override void Created()
    {
        if (!KeepAsSingleton(Instance))
            return;
        Instance = this;
        Run(InitializeConsentForm());
    }

    private static IEnumerator<Wait?> InitializeConsentForm()
    {
        yield return Wait.Until(() => Hub.Exists() && Hub.gameData.PrivacyPolicyAccepted);
        UtilityData.firebaseInstantiated = 1;
        if (Hub.gameData.isConsentFormShown)
            yield break;
        Hub.gameData.isConsentFormShown = true;
        Hub.SaveGameData();
    }
}
