using Engine;

namespace Korb_Mirel;

/// <summary>The five files of the player. Each change is saved at once and whole.</summary>
public sealed partial class DataManager
{
    public const string saveFileName = "GameData.json";
    public const string saveLevelFileName = "QuorLevelData.json";
    public const string saveVersionFileName = "VersionData.json";
    public const string saveUserFileName = "UserData.json";
    public const string saveChatFileName = "ChatData.json";

    private readonly List<Action> _afterwards = [];
    private bool _cannotSave, _isTogether;

    public override void SaveGameData()
    {
        if (_isTogether)
            return;
        Save(saveFileName, gameData);
    }

    /// <summary>
    /// One save for all that these steps change in <see cref="gameData"/>: after a power cut, all of it has happened or nothing.
    /// Counters and flying coins wait for it, so that no page can break in between.
    /// </summary>
    /// <returns>Whether it was written.</returns>
    public bool Together(Action steps)
    {
        if (_isTogether)
        {
            steps(); // Those around it save.
            return true;
        }

        _isTogether = true;
        bool isWritten = false;
        try
        {
            steps();
        }
        finally
        {
            _isTogether = false;
            SaveGameData();
            isWritten = !_cannotSave;
            Action[] afterwards = [.. _afterwards];
            _afterwards.Clear();
            foreach (Action show in afterwards)
                Try(show);
        }

        return isWritten;
    }

    /// <summary>At once, or after the save that is being put together.</summary>
    public void Afterwards(Action show)
    {
        if (_isTogether)
            _afterwards.Add(show);
        else
            show();
    }

    public void SaveLevelData() => Save(saveLevelFileName, levelData);

    public void SaveVersionData() => Save(saveVersionFileName, versionData);

    public void SaveUserData() => Save(saveUserFileName, userData);

    public void SaveChatData() => Save(saveChatFileName, chatData);

    public override void LoadGameData()
    {
        if (IsNew(saveFileName, ref gameData))
            InitializeGameData();
        else
            CountBoardsOfPlaces();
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

    /// <summary>This one and the chats have no file before there is something to tell.</summary>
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

    public void DeleteUserData()
    {
        if (!Saves.Has(saveUserFileName))
            return;
        Saves.Delete(saveUserFileName);
        userData = new UserData();
    }

    /// <summary>A full disk must not end the game: the player is told, and the next change tries again.</summary>
    private void Save<T>(string file, T record)
    {
        try
        {
            Saves.Save(file, record);
            _cannotSave = false;
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            Log.Write($"{file} couldn't be saved: {trouble.Message}");
            if (!_cannotSave)
                TellThatNothingIsSaved();
            _cannotSave = true;
        }
    }

    private void TellThatNothingIsSaved() => Notify("Quor_SavesFail", "Your progress can't be saved. Is the disk full?");

    /// <summary>Reads a record, and tells whether there is none yet. One that is damaged beyond repair begins anew as well.</summary>
    private static bool IsNew<T>(string file, ref T record) => Saves.Load(file, ref record) is RecordFate.Missing or RecordFate.Lost;
}
