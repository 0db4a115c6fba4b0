using Engine;

namespace Korb_Mirel;

/// <summary>Announces achievements and remembers them. It lives from the first scene on. Numbers count from 1, as players see them.</summary>
[CreationOrder(-800)]
public sealed partial class AchievementManager : Component
{
    private const float ShownSeconds = 4;

    private readonly Queue<int> _coming = []; // The first one is shown.

    /// <summary>Comes down over whatever is shown. It lies in this object, hidden.</summary>
    public Node? AchievementPopUp;
    public Label? achievementText;

    public static AchievementManager? Instance { get; private set; }

    private static GameData Data => DataManager.Instance.gameData;

    /// <summary>Once for each achievement.</summary>
    /// <param name="id">Its place in the record, from 0.</param>
    public void UnlockAcheivementById(int id)
    {
        if (Data.achievementData.allAchievements[id])
            return;
        Data.achievementData.allAchievements[id] = true;
        DataManager.Instance.SaveGameData();
        DataManager.Instance.AchievementUnlocked?.Invoke(id);
        Report();
    }

    protected override void Created()
    {
        if (!KeepAsSingleton(Instance))
            return;
        Instance = this;
        DataManager.Instance.AchievementUnlocked += ShowAchievementPopUp;
    }

    private void Unlock(int number) => UnlockAcheivementById(number - 1);

    private void ShowAchievementPopUp(int index)
    {
        _coming.Enqueue(index + 1);
        if (_coming.Count == 1)
            ShowNext();
    }

    private void ShowNext()
    {
        if (!_coming.TryPeek(out int number))
            return;
        achievementText?.Text = NameOf(number);
        AchievementPopUp?.Show();
        Later(ShownSeconds, () =>
        {
            AchievementPopUp?.Hide();
            _coming.Dequeue();
            ShowNext();
        });
    }
}
