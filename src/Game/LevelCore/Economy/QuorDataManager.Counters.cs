using System.Runtime.CompilerServices;
using Korb_Mirel;

namespace Quor_Common;

// The player's money and settings, for use in levels. DataManager keeps them; nothing is stored here. The meaning of "delay" and "reason" is told there, too.
public partial class QuorDataManager
{
    private static DataManager Hub => DataManager.Instance;

    public bool GetIsFreeForNow() => Hub.GetIsFreeForNow();

    public int GetGoldCoinCount() => Hub.GetGoldCoinCount();

    public int GetHintCount() => Hub.GetHintCount();

    public int GetVideoCount() => Hub.GetVideoCount();

    public int GetSkipCount() => Hub.GetSkipCount();

    public void AddGoldCoinCount(int amount, int delay) => Add(Hub.AddGoldCoinCount, amount, delay);

    public void AddSilverCoinCount(int amount, int delay) => Add(Hub.AddSilverCoinCount, amount, delay);

    public void AddSilverKeyCount(int amount, int delay) => Add(Hub.AddSilverKeyCount, amount, delay);

    public void RemoveGoldCoinCount(int amount, int delay, [CallerMemberName] string reason = "") => Hub.RemoveGoldCoinCount(amount, delay, reason);

    public void RemoveHintCount(int amount, int delay, [CallerMemberName] string reason = "") => Hub.RemoveHintCount(amount, delay, reason);

    public void RemoveVideoCount(int amount, int delay, [CallerMemberName] string reason = "") => Hub.RemoveVideoCount(amount, delay, reason);

    public void RemoveSkipCount(int amount, int delay, [CallerMemberName] string reason = "") => Hub.RemoveSkipCount(amount, delay, reason);

    public void SetMusicAudioVolume(float volume) => Hub.SetMusicAudioVolume(volume);

    public void SetSFXAudioVolume(float volume) => Hub.SetSFXAudioVolume(volume);

    public float GetMusicVolume() => Hub.GetMusicVolume();

    public float GetSFXVolume() => Hub.GetSFXVolume();

    public void SetNeedHintConfirmation(bool value)
    {
        if (value != GetNeedHintConfirmation()) // Pages change the setting in DataManager first, and then call this as well.
            Hub.SetNeedHintConfirmation(value);
    }

    public bool GetNeedHintConfirmation() => Hub.GetNeedHintConfirmation();

    public void SetCurrentLevel(int level)
    {
        QuorGameData.CurrentLevel = level;
        SaveGameData();
    }

    private void Add(Action<int, int, string> add, int amount, int delay, [CallerMemberName] string reason = "")
    {
        add(amount, delay, reason);
        UpdateSaveData();
    }
}
