using System.Runtime.CompilerServices;
using System.Text;
using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Base class of <see cref="DataManager"/>, with the part that levels use: saves, settings, what the player can spend, and events between pages and levels.
/// </summary>
public abstract partial class BaseDataManager : Component
{
    public static byte[] encryptionKey = Encoding.UTF8.GetBytes(BuildSetting.Get("SaveKey"));
    public static byte[] iv = Encoding.UTF8.GetBytes(BuildSetting.Get("SaveVector"));

    /// <summary>
    /// Value for the parameter <c>delayTime</c> of methods that add coins and the like: the counters on the screen don't change yet. The caller first shows the
    /// reward, and then calls <see cref="DataManager.InvokeUIUpdate"/>, which redraws them.
    /// </summary>
    public const int UpdatedByCaller = -1;

    private static RecordFolder? _saves;

    // Events that any page or level can invoke. This component outlives all scenes, so pages and levels must unsubscribe when they close.
    public Action? OnUIUpdate; // The purse or a price has changed: whatever shows them is drawn again.
    public Action? OpenStorePage;
    public Action? OnSettingsPageClosed;
    public Action? OnStorePageClosed;
    public Action? OnPopUpPageClosed;

    // The player has agreed in a dialog, for example to pay for a hint: the level that has subscribed charges for it and gives it.
    public Action? OnHint;
    public Action? ShowLevelWalkthrough;
    public Action? OnWalkthrough;
    public Action? ShowLevelSkip;
    public Action? OnPuzzleSkipYes;
    public Action? OnPuzzlePaidHintYes;
    public Action? ShowPuzzleVideo;
    public Action? OnPuzzleVideoPayYes;
    public Action? OnPuzzleEasyYes;
    public Action? OnPuzzleMediumYes;
    public Action? OnSolvingSkipYes;
    public Action? OnMiniGamePaidHintYes;
    public Action? OnMiniGameSkipYes;
    public Action? OnMiniGameBuyYes;
    public Action? OnHiddenGameSkipYes;
    public Action? OnHiddenGameHintYes;
    public Action<bool>? OnToggleNeedHint;

    // The player has watched an ad to its end to get something in a level. OnNeedSkipAdWatched tells what to skip: 0: a puzzle; 1: a mini-game; 2: a lock with
    // a code; 3: a search for hidden objects.
    public Action? OnPuzzleOutOfMovesWatchAds;
    public Action? OnMiniGameOutOfMovesWatchAds;
    public Action<int>? OnNeedSkipAdWatched;

    /// <summary>
    /// The folder in which all of the player's records are saved, also those of single levels. The first read opens it, and it is closed when the game ends.
    /// </summary>
    public static RecordFolder Saves
    {
        get
        {
            if (_saves == null)
            {
                RecordFolder saves = _saves = new RecordFolder(App.Current.Settings.SaveFolder, new RecordCipher(encryptionKey, iv));
                Preferences preferences = App.Current.Preferences; // Has the boards of small games, which must fit to the stars in the records.
                preferences.IsReadOnly = saves.IsReadOnly;
                saves.Failed += () => preferences.IsReadOnly = true;
                saves.Saved += _ => preferences.IsReadOnly = false;
                App.Current.Ended += () => Close(saves);
            }

            return _saves;
        }
    }

    public abstract void SaveGameData();
    public abstract void LoadGameData();

    /// <summary>Whether hints and other helps in levels cost nothing now, because the player has a pass for free help.</summary>
    public abstract bool GetIsFreeForNow();
    public abstract void SetMusicAudioVolume(float newMusicVolume);
    public abstract float GetMusicVolume();
    public abstract void SetSFXAudioVolume(float newSFXVolume);
    public abstract float GetSFXVolume();
    public abstract void SetIsVoiceOverOn(bool Value);
    public abstract bool GetIsVoiceOverOn();
    public abstract int GetGoldCoinCount();
    public abstract int GetSilverCoinCount();
    public abstract int GetHintCount();
    public abstract int GetVideoCount();
    public abstract int GetSkipCount();

    /// <param name="delayTime">
    /// Seconds until the counters on the screen are updated, so that the coins can first fly there; or <see cref="UpdatedByCaller"/>.
    /// </param>
    /// <param name="reason">Written to the log of all changes (<see cref="PurseLog"/>). By default, the name of the calling method.</param>
    public abstract void AddGoldCoinCount(int addGoldCoin, int delayTime, [CallerMemberName] string reason = "");

    /// <param name="delayTime">Not used: the counters on the screen are updated at once.</param>
    public abstract void RemoveGoldCoinCount(int removeGoldCoin, int delayTime, [CallerMemberName] string reason = "");
    public abstract void AddSilverCoinCount(int addSilverCoin, int delayTime, [CallerMemberName] string reason = "");
    public abstract void AddSilverKeyCount(int addSilverKey, int delayTime, [CallerMemberName] string reason = "");
    public abstract void RemoveHintCount(int removeHint, int delayTime, [CallerMemberName] string reason = "");
    public abstract void RemoveVideoCount(int removeVideo, int delayTime, [CallerMemberName] string reason = "");
    public abstract void RemoveSkipCount(int removeSkip, int delayTime, [CallerMemberName] string reason = "");
    public abstract void SetNeedHintConfirmation(bool Value);
    public abstract bool GetNeedHintConfirmation();

    private static void Close(RecordFolder saves)
    {
        saves.Dispose();
        if (_saves == saves) // In tests, another game may have begun.
            _saves = null;
    }
}
