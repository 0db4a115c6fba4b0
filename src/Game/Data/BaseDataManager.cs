using System.Runtime.CompilerServices;
using System.Text;
using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>The part of the hub that levels need most: the purse, the settings, and what menus and levels tell each other.</summary>
public abstract partial class BaseDataManager : Component
{
    public static byte[] encryptionKey = Encoding.UTF8.GetBytes(BuildSetting.Get("SaveKey"));
    public static byte[] iv = Encoding.UTF8.GetBytes(BuildSetting.Get("SaveVector"));

    /// <summary>In place of a delay: the caller shows what was won, and then lets the counters follow by <see cref="DataManager.InvokeUIUpdate"/>.</summary>
    public const int ShownByCaller = -1;

    private static RecordFolder? _saves;

    // Anybody may raise these, and listens only while enabled.
    public Action? OnUIUpdate; // The purse or a price has changed: draw it again.
    public Action? OpenStorePage;
    public Action? OnSettingsPageClosed;
    public Action? OnStorePageClosed;
    public Action? OnPopUpPageClosed;

    // The player said yes.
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

    // An advert was watched to its end.
    public Action? OnPuzzleOutOfMovesWatchAds;
    public Action? OnMiniGameOutOfMovesWatchAds;
    public Action<int>? OnNeedSkipAdWatched;

    /// <summary>The player's folder. All records are saved through it, those of levels too.</summary>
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

    /// <summary>Helps cost nothing while a pass is running.</summary>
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

    /// <param name="delayTime">Seconds until counters show it, so that coins can fly there first; or <see cref="ShownByCaller"/>.</param>
    /// <param name="reason">For the purse's log. Where nothing is said, it names the operation that asks.</param>
    public abstract void AddGoldCoinCount(int addGoldCoin, int delayTime, [CallerMemberName] string reason = "");

    /// <param name="delayTime">Not used: what is spent shows at once.</param>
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
