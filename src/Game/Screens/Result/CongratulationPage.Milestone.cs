using Engine;

namespace Korb_Mirel;

/// <summary>Now and then all that the player has finished is celebrated.</summary>
public sealed partial class CongratulationPage
{
    public Node? levelCompletedObj;
    public Label? levelText;

    private bool _isFirstTime;

    public static bool HandleLevelActions(int finished) => finished is 25 or 75 || (finished > 0 && finished % 50 == 0);

    private void CheckLevelCompleted()
    {
        int finished = Hub.GetTotalLevelsCompleted();
        if (!_isFirstTime || !HandleLevelActions(finished))
            return;
        levelText?.Text = LocalizationManager.Localize("Result_Milestone", finished);
        levelCompletedObj?.Show();
    }
}
