using System.Buffers;
using System.Text.Json;
using Engine;
using Korb_Mirel;
using Platform;
using Zeph;

namespace Game.Services;

/// <summary>
/// Stores copies of the player's records (<see cref="GameData"/> and <see cref="LevelData"/>) in their account on the server, for another machine or in case
/// that the saves are lost. Does nothing without an account. On the player's own server, each save also adds to this game what the account has from another
/// machine, such as completed levels. To another player's server, records are only sent. A copy from there changes this game only when the player asks for it,
/// because the owner of that server could have changed it.
/// </summary>
public static partial class GooglePlaySaveManager
{
    public static bool isSaving;

    private static bool _isSaveRequested; // Whether something has changed since the running save began, so that another one must follow.
    private static Task<bool> _saving = Task.FromResult(false);

    private static DataManager Hub => DataManager.Instance;

    private static SavedGames Account => new(Hub.Harbour);

    private static bool IsGuest => Hub.Harbour.State is HarbourState.Joined or HarbourState.Away;

    /// <summary>Sends the player's records to their account, as <see cref="Save()"/> does, without waiting for the end.</summary>
    public static async void SaveGame() => await Save();

    /// <summary>
    /// Sends <see cref="GameData"/> and <see cref="LevelData"/> to the player's account. If a save is running already, another one follows it. Does nothing in
    /// a second window of the game, whose records are older.
    /// </summary>
    /// <returns>Whether the account has the present records now. Completes when all saves have ended.</returns>
    public static Task<bool> Save()
    {
        if (isSaving)
            _isSaveRequested = true;
        else if (Hub.Account.IsSignedIn && !BaseDataManager.Saves.IsInUse)
            _saving = SaveRecords();
        else
            return Task.FromResult(false);
        return _saving;
    }

    /// <summary>
    /// Updates the copies in the player's account if this machine was the last to save them. Those from another machine stay, so that the player can still
    /// restore them here.
    /// </summary>
    public static async Task UpdateOwnCopy()
    {
        if (await Load(UtilityData.onlineSaveFileName, Hub.gameData) is { } copy && ProgressMerger.IsSavedHere(copy))
            await Save();
    }

    /// <summary>Loads the copy of <see cref="GameData"/> from the account.</summary>
    /// <param name="callback">Gets the copy; the player's own record if the account has none yet; null without a readable answer.</param>
    public static async void LoadGameData(Action<GameData?> callback) => callback(await Load(Account, UtilityData.onlineSaveFileName, Hub.gameData));

    /// <summary>Loads the copy of <see cref="LevelData"/> from the account.</summary>
    /// <param name="callback">Gets the copy; the player's own record if the account has none yet; null without a readable answer.</param>
    public static async void LoadLevelData(Action<LevelData?> callback) => callback(await Load(Account, UtilityData.onlineLevelDataSaveFileName, Hub.levelData));

    /// <summary>
    /// Adds the progress in the account to that of this machine, because the player has asked for it. Gold, keys and the like become what they are in the
    /// account, unless its copy is just an older state of this machine's record (<see cref="ProgressMerger.RestoreFrom"/>).
    /// </summary>
    /// <param name="callback">Gets whether that has worked.</param>
    public static async void LoadGameCallBack(Action<bool> callback)
    {
        await _saving; // Otherwise an older copy would be read than the one that is being sent.
        callback(Hub.Account.IsSignedIn && await Restore(Account));
    }

    /// <summary>
    /// Adds the progress in an account to that of this machine. Gold, keys and the like become what they are in the account, unless its copy is just an older
    /// state of this machine's record (<see cref="ProgressMerger.RestoreFrom"/>).
    /// </summary>
    /// <param name="account">The player's account, on the present server or on another one.</param>
    /// <param name="keepsLarger">Whether this machine keeps its gold, keys and the like where it has more (<see cref="ProgressMerger.JoinAccount"/>).</param>
    /// <returns>Whether the copies of both <see cref="GameData"/> and <see cref="LevelData"/> could be read. If not, nothing changes.</returns>
    public static async Task<bool> Restore(ISavedGames account, bool keepsLarger = false)
    {
        GameData? game = await Load(account, UtilityData.onlineSaveFileName, Hub.gameData);
        LevelData? levels = game == null ? null : await Load(account, UtilityData.onlineLevelDataSaveFileName, Hub.levelData);
        if (game == null || levels == null)
            return false;

        // In one step: after a kill in between, the player would have the rewards for levels that aren't completed, and could win them again.
        BaseDataManager.Saves.SaveTogether(() =>
        {
            if (game != Hub.gameData && keepsLarger && !ProgressMerger.IsSavedHere(game))
                ProgressMerger.JoinAccount(game);
            else if (game != Hub.gameData)
                ProgressMerger.RestoreFrom(game);
            if (levels != Hub.levelData)
                ProgressMerger.AddProgress(Hub.levelData, levels);
            Hub.SetNewLevelData();
        });
        Hub.InvokeUIUpdate();
        return true;
    }

    private static async Task<bool> SaveRecords()
    {
        isSaving = true;
        bool isSaved;
        try
        {
            do
            {
                _isSaveRequested = false;
                isSaved = await SaveGameRecord() & await SaveLevelRecord();
            }
            while (_isSaveRequested);
        }
        finally
        {
            isSaving = false;
        }

        return isSaved;
    }

    private static async Task<bool> SaveGameRecord()
    {
        if (await Load(UtilityData.onlineSaveFileName, Hub.gameData) is not { } copy)
            return false;
        bool isFirst = !Hub.gameData.firstTimeLogin;
        if (isFirst && IsGuest)
            return false; // The record may be new because the old one was lost. It mustn't replace a copy before it was restored from the player's own server.
        bool isNews = isFirst || (copy != Hub.gameData && !IsGuest && !ProgressMerger.IsSavedHere(copy)); // Whether it may add anything to this game.
        if (copy != Hub.gameData)
        {
            if (isFirst)
                ProgressMerger.JoinAccount(copy);
            else
                ProgressMerger.BringUpToDate(copy, isMutual: !IsGuest);
        }

        copy.CopySavedBy = UtilityClass.DeviceId;
        if (!await Save(UtilityData.onlineSaveFileName, copy))
            return false;
        if (isNews)
        {
            Hub.gameData.firstTimeLogin = true;
            Hub.SaveGameData();
            Hub.InvokeUIUpdate();
        }

        return true;
    }

    private static async Task<bool> SaveLevelRecord()
    {
        if (await Load(UtilityData.onlineLevelDataSaveFileName, Hub.levelData) is not { } copy)
            return false;
        if (copy != Hub.levelData && IsGuest)
        {
            ProgressMerger.AddProgress(copy, Hub.levelData);
        }
        else if (copy != Hub.levelData)
        {
            bool isNews = ProgressMerger.AddProgress(Hub.levelData, copy);
            Hub.SaveLevelData();
            copy = Hub.levelData;
            if (isNews)
                Hub.InvokeUIUpdate();
        }

        if (!await Save(UtilityData.onlineLevelDataSaveFileName, copy))
            return false;
        if (!Hub.levelData.FirstTimeLogin)
        {
            Hub.levelData.FirstTimeLogin = true;
            Hub.SaveLevelData();
            Hub.InvokeUIUpdate();
        }

        return true;
    }

    /// <summary>Loads a record from the account on the present server.</summary>
    /// <param name="name">The record's name in the account, such as <see cref="UtilityData.onlineSaveFileName"/>.</param>
    /// <param name="own">The player's own record.</param>
    /// <returns>
    /// The account's copy, or <paramref name="own"/> if there is none yet. Null without a readable answer, or if the player has changed servers meanwhile.
    /// </returns>
    private static async Task<T?> Load<T>(string name, T own) where T : class
    {
        string place = Hub.Harbour.Address;
        T? copy = await Load(Account, name, own);
        return place == Hub.Harbour.Address ? copy : null;
    }

    /// <returns>The player's own record if the account has none yet; null without an answer, or if the answer can't be read.</returns>
    private static async Task<T?> Load<T>(ISavedGames account, string name, T own) where T : class
    {
        if (await account.Read(name) is not { } bytes)
            return null;
        if (bytes.Length == 0)
            return own;
        try
        {
            return await Task.Run(() => RecordJson.Read<T>(bytes));
        }
        catch (JsonException trouble)
        {
            Log.Write($"The copy of {name} can't be read: {trouble.Message}");
            return null;
        }
    }

    private static Task<bool> Save<T>(string name, T record)
    {
        // The account may have nothing that a kill would undo here: it would say that a level is completed whose rewards are lost.
        if (BaseDataManager.Saves.HasFailed)
            return Task.FromResult(false);
        var bytes = new ArrayBufferWriter<byte>();
        RecordJson.Write(record, bytes);
        return Account.Write(name, bytes.WrittenSpan.ToArray());
    }
}
