using Engine;

namespace Korb_Mirel;

// Celebrates the player's number of finished levels at 25, 50, 75, 100 and every further 50.
public sealed partial class CongratulationPage
{
    public Node? levelCompletedObj;
    public Label? levelText;

    private bool _isFirstCompletion;

    /// <summary>Whether so many finished levels are celebrated.</summary>
    public static bool HandleLevelActions(int finished) => finished is 25 or 75 || (finished > 0 && finished % 50 == 0);

    private void CheckLevelCompleted()
    {
        int finished = Hub.GetTotalLevelsCompleted();
        if (!_isFirstCompletion || !HandleLevelActions(finished))
            return;
        levelText?.Text = LocalizationManager.Localize("Result_Milestone", finished);
        levelCompletedObj?.Show();
    }
}
