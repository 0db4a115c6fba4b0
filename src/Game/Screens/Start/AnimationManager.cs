using Engine;

namespace Korb_Mirel;

/// <summary>
/// Decides what follows after the studio's logo when the game starts. New players must accept the privacy policy and choose a language; for all others, the
/// menu opens.
/// </summary>
public sealed class AnimationManager : Component
{
    public MirelAnimation mirelAnimation = null!;
    public Node? titlePageAnimation; // Covers the screen while the menu is loading.
    public Node languagePanel = null!;
    public Node PrivacyPolicyPanel = null!;

    private bool _hasGoneOn;

    private static GameData Data => DataManager.Instance.gameData;

    /// <summary>
    /// Opens the page that follows the studio's logo: the privacy policy if the player hasn't accepted it yet, or else the list of languages or the menu. Called
    /// when the logo's animation has ended, and when the player skips it.
    /// </summary>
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

    /// <summary>
    /// Saves that the player has accepted the privacy policy. Then opens the menu, or the list of languages if they haven't chosen one yet.
    /// </summary>
    public void AcceptFunc()
    {
        Data.PrivacyPolicyAccepted = true;
        PrivacyPolicyPanel.Hide();
        CheckForLanguageOrMain();
        DataManager.Instance.SaveGameData();
        DataManager.Instance.ReportStart();
    }

    /// <summary>Asks whether to leave the game, because the player hasn't accepted the privacy policy.</summary>
    public void Leave() => DataManager.Instance.AskToQuit();

    /// <summary>Opens the menu. If the player hasn't chosen a language yet, opens the list of languages instead.</summary>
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
