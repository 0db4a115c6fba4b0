// The five files with the player's records. Each save writes a whole file.
using Engine;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    public const string saveFileName = "GameData.json";
    public const string saveLevelFileName = "QuorLevelData.json";
    public const string saveVersionFileName = "VersionData.json";
    public const string saveUserFileName = "UserData.json";
    public const string saveChatFileName = "ChatData.json";

    private readonly List<Action> _afterSave = [];
    private bool _isSavingTogether;

    /// <summary>Saves <see cref="gameData"/>. Within <see cref="SaveTogether"/> this does nothing, because that saves at its end.</summary>
    public override void SaveGameData()
    {
        if (!_isSavingTogether)
            Saves.Save(saveFileName, gameData);
    }

    /// <summary>
    /// Runs an action that changes <see cref="gameData"/> in several steps, and saves once at its end. So even after a power cut, either all of the steps have
    /// happened or none. If the action throws an exception, what it has changed until then is saved. Actions that the steps pass to <see cref="AfterSave"/> run
    /// after the save.
    /// </summary>
    /// <returns>
    /// False if the file couldn't be written. A call within another one always returns true, because only the outer one saves; so does any call while
    /// <see cref="BaseDataManager.Saves"/> is read-only, although nothing is written then.
    /// </returns>
    public bool SaveTogether(Action steps)
    {
        if (_isSavingTogether)
        {
            steps(); // The outer call saves.
            return true;
        }

        _isSavingTogether = true;
        bool isWritten = false;
        try
        {
            steps();
        }
        finally
        {
            _isSavingTogether = false;
            isWritten = Saves.Save(saveFileName, gameData);
            Action[] afterwards = [.. _afterSave];
            _afterSave.Clear();
            foreach (Action show in afterwards)
                Try(show);
        }

        return isWritten;
    }

    /// <summary>
    /// Runs an action after the save of the <see cref="SaveTogether"/> that is running, even if that save fails; if none is running, at once. Use it to show
    /// the player what has changed. If the action throws an exception, that is reported, and the caller goes on, since it may have to give what was paid for.
    /// </summary>
    public void AfterSave(Action show)
    {
        if (_isSavingTogether)
            _afterSave.Add(show);
        else
            Try(show);
    }

    public void SaveLevelData() => Saves.Save(saveLevelFileName, levelData);

    public void SaveVersionData() => Saves.Save(saveVersionFileName, versionData);

    public void SaveUserData() => Saves.Save(saveUserFileName, userData);

    public void SaveChatData() => Saves.Save(saveChatFileName, chatData);

    public override void LoadGameData()
    {
        if (IsNew(saveFileName, ref gameData))
            InitializeGameData();
        else
            MarkEarlierLevels();
    }

    public void LoadLevelData()
    {
        if (IsNew(saveLevelFileName, ref levelData))
            InitializeLevelData();
    }

    public void LoadVersionData()
    {
        if (IsNew(saveVersionFileName, ref versionData))
            InitializeVersionData();
    }

    /// <summary>Loads the player's profile. If there is no file, a new profile begins, which is saved with its first change.</summary>
    public void LoadUserData() => IsNew(saveUserFileName, ref userData);

    public void LoadChatData() => IsNew(saveChatFileName, ref chatData);

    public void InitializeGameData()
    {
        gameData = new GameData { AlreadyPlayed = true, chapterNewPlayer = true, FirstTimeInstallRefferal = true, OneTimeRecommendedPopUp = true, HasBoardsOfPlaces = true };
        PurseLog.Write("A new player's purse");
        SaveGameData();
    }

    public void InitializeVersionData()
    {
        versionData = new VersionData();
        SaveVersionData();
    }

    /// <summary>Deletes the player's profile, and begins a new one. Called when their account was deleted. Does nothing if no profile was saved.</summary>
    public void DeleteUserData()
    {
        if (!Saves.Has(saveUserFileName))
            return;
        Saves.Delete(saveUserFileName);
        userData = new UserData();
    }

    private void ShowSaveError() => Notify("Quor_SavesFail", "Your progress can't be saved. Is the disk full?");

    /// <summary>Loads a record from its file.</summary>
    /// <param name="file">The file's name in the folder of saves.</param>
    /// <param name="record">Gets the record that was loaded. Stays as it is if none could be loaded.</param>
    /// <returns>True if the player needs a new record: there is no file, or it is damaged and its backup, too.</returns>
    private static bool IsNew<T>(string file, ref T record) => Saves.Load(file, ref record) is RecordFate.Missing or RecordFate.Lost;
}
