using System.Runtime.CompilerServices;
using System.Text;
using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>Base class of <see cref="DataManager"/> with what levels need: saves, settings, the purse, and events between pages and levels.</summary>
public abstract partial class BaseDataManager : Component
{
    public static byte[] encryptionKey = Encoding.UTF8.GetBytes(BuildSetting.Get("SaveKey"));
    public static byte[] iv = Encoding.UTF8.GetBytes(BuildSetting.Get("SaveVector"));

    /// <summary>
    /// Passed as delayTime, this leaves the counters as they are: the caller shows the reward first, and then calls
    /// <see cref="DataManager.InvokeUIUpdate"/>.
    /// </summary>
    public const int UpdatedByCaller = -1;

    private static RecordFolder? _saves;

    // Events that any page or level can invoke. Pages and levels listen only while they are enabled.
    public Action? OnUIUpdate; // The purse or a price has changed: whatever shows them is drawn again.
    public Action? OpenStorePage;
    public Action? OnSettingsPageClosed;
    public Action? OnStorePageClosed;
    public Action? OnPopUpPageClosed;

    // The player has agreed in a dialog, for example to pay for a help: the level now does what the dialog was about.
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

    // A rewarded ad was watched to its end. OnNeedSkipAdWatched tells what to skip: 0: puzzle; 1: mini-game; 2: lock; 3: search.
    public Action? OnPuzzleOutOfMovesWatchAds;
    public Action? OnMiniGameOutOfMovesWatchAds;
    public Action<int>? OnNeedSkipAdWatched;

    /// <summary>The player's folder, in which all records are saved, those of levels too. The first read opens the folder.</summary>
    public static RecordFolder Saves
    {
        get
        {
            if (_saves == null)
            {
                _saves = new RecordFolder(App.Current.Settings.SaveFolder, new RecordCipher(encryptionKey, iv));
                App.Current.Ended += CloseSaves;
            }

            return _saves;
        }
    }

    public abstract void SaveGameData();
    public abstract void LoadGameData();

    /// <summary>Whether helps in levels cost nothing now, because a pass is running.</summary>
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

    /// <param name="delayTime">Seconds until the counters are updated, so that coins can fly there first; or <see cref="UpdatedByCaller"/>.</param>
    /// <param name="reason">Written to the purse's log. By default, the name of the calling method.</param>
    public abstract void AddGoldCoinCount(int addGoldCoin, int delayTime, [CallerMemberName] string reason = "");

    /// <param name="delayTime">Not used: the counters are updated at once.</param>
    public abstract void RemoveGoldCoinCount(int removeGoldCoin, int delayTime, [CallerMemberName] string reason = "");
    public abstract void AddSilverCoinCount(int addSilverCoin, int delayTime, [CallerMemberName] string reason = "");
    public abstract void AddSilverKeyCount(int addSilverKey, int delayTime, [CallerMemberName] string reason = "");
    public abstract void RemoveHintCount(int removeHint, int delayTime, [CallerMemberName] string reason = "");
    public abstract void RemoveVideoCount(int removeVideo, int delayTime, [CallerMemberName] string reason = "");
    public abstract void RemoveSkipCount(int removeSkip, int delayTime, [CallerMemberName] string reason = "");
    public abstract void SetNeedHintConfirmation(bool Value);
    public abstract bool GetNeedHintConfirmation();

    private static void CloseSaves()
    {
        _saves?.Dispose();
        _saves = null;
    }
}
