using Engine;

namespace Korb_Mirel;

// A page that appears when the player has completed 25, 50, 75 or 100 levels in the whole game, and after every 50 more.
public sealed partial class CongratulationPage
{
    public Node? levelCompletedObj;
    public Label? levelText;

    /// <summary>Shows the name by which other players know this one. Empty for players who have none.</summary>
    public Label? UserNameText;

    private bool _isFirstCompletion; // Whether the player has completed this level for the first time.

    /// <summary>Only tells whether the player is to be congratulated on this number of completed levels: on 25, 50, 75, 100 and every 50 more.</summary>
    public static bool HandleLevelActions(int finished) => finished is 25 or 75 || (finished > 0 && finished % 50 == 0);

    private void CheckLevelCompleted()
    {
        int finished = Hub.GetTotalLevelsCompleted();
        if (!_isFirstCompletion || !HandleLevelActions(finished))
            return;
        levelText?.Text = LocalizationManager.Localize("Result_Milestone", finished);
        UserNameText?.Text = Hub.userData.NameForOthers();
        levelCompletedObj?.Show();
    }
}
