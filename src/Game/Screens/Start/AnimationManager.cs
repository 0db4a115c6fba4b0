using Engine;

namespace Korb_Mirel;

/// <summary>What follows the studio's logo: new players are asked about privacy and language, all others go straight to the menu.</summary>
public sealed class AnimationManager : Component
{
    public MirelAnimation mirelAnimation = null!;
    public Node? titlePageAnimation;
    public Node languagePanel = null!;
    public Node PrivacyPolicyPanel = null!;

    private bool _hasGoneOn;

    private static GameData Data => DataManager.Instance.gameData;

    /// <summary>Goes on from the studio's logo. Called when its animation has ended or the player has skipped it.</summary>
    public void GoOn()
    {
        if (_hasGoneOn)
            return;
        _hasGoneOn = true;
        if (Data.PrivacyPolicyAccepted)
            CheckForLanguageOrMain();
        else
            PrivacyPolicyPanel.Show();
    }

    /// <summary>Saves that the player accepts the privacy policy, and goes on.</summary>
    public void AcceptFunc()
    {
        Data.PrivacyPolicyAccepted = true;
        PrivacyPolicyPanel.Hide();
        CheckForLanguageOrMain();
        DataManager.Instance.SaveGameData();
        DataManager.Instance.ReportStart();
    }

    /// <summary>Asks whether to quit. Called when the player doesn't accept the privacy policy.</summary>
    public void Leave() => DataManager.Instance.AskToQuit();

    /// <summary>Opens the menu, or at the first start the list of languages.</summary>
    public void CheckForLanguageOrMain()
    {
        if (Data.startLanguage != 0)
        {
            titlePageAnimation?.Show();
            mirelAnimation.LoadMainScene();
            return;
        }

        Data.currentLanguage = 1;
        DataManager.Instance.SaveGameData();
        LocalizationManager.AutoLanguage();
        languagePanel.Show();
    }
}
