using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// What players are asked before anything is counted. The first page of the game asks it, so there is no form of its own. Cards need no consent:
/// they know nothing.
/// </summary>
public sealed partial class GDPRScript : Component
{
    public static GDPRScript? Instance { get; private set; }

    private static DataManager Hub => DataManager.Instance;

    protected override void Created()
    {
        if (!StayAlone(Instance))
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
