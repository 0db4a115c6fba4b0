using Engine;

namespace Korb_Mirel;

/// <summary>What comes after the emblem: new players are asked about their privacy and their language, all others go straight to the menu.</summary>
public sealed class AnimationManager : Component
{
    public MirelAnimation mirelAnimation = null!;
    public Node? titlePageAnimation;
    public Node languagePanel = null!;
    public Node PrivacyPolicyPanel = null!;

    private bool _hasGoneOn;

    private static GameData Data => DataManager.Instance.gameData;

    /// <summary>The emblem has played, or the player can't wait.</summary>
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

    public void AcceptFunc()
    {
        Data.PrivacyPolicyAccepted = true;
        PrivacyPolicyPanel.Hide();
        CheckForLanguageOrMain();
        DataManager.Instance.SaveGameData();
        DataManager.Instance.CountStart();
    }

    /// <summary>Who doesn't agree needn't play.</summary>
    public void Leave() => DataManager.Instance.AskToQuit();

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
