using System.Numerics;
using Engine;

namespace Korb_Mirel;

/// <summary>
/// Unlocks achievements, saves them, and announces each one for some seconds. Created by the game's first scene, and lives until the game ends. Achievements
/// are numbered from 1.
/// </summary>
[CreationOrder(-800)]
public sealed partial class AchievementManager : Component
{
    private const float ShownSeconds = 4;
    private const float RightOfClock = 0.55f; // How far right of the middle the message lies in levels, whose clock would be in its way.

    private readonly Queue<int> _queue = []; // Numbers of achievements to show. The first one is on the screen now.

    /// <summary>The message that announces an achievement, over any page. Hidden at other times.</summary>
    public Node? AchievementPopUp;
    public Label? achievementText;

    public static AchievementManager? Instance { get; private set; }

    private static GameData Data => DataManager.Instance.gameData;

    /// <summary>Unlocks an achievement: saves it, announces it and tells the server. Does nothing if it was unlocked before.</summary>
    /// <param name="id">The achievement's number minus 1, which is its index in the saved list.</param>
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

    protected override void EachFrame() => Node.Position = new Vector2(Data.isPlayerInLevel == 1 ? RightOfClock : 0, 0);

    private void Unlock(int number) => UnlockAcheivementById(number - 1);

    private void ShowAchievementPopUp(int index)
    {
        _queue.Enqueue(index + 1);
        if (_queue.Count == 1)
            ShowNext();
    }

    private void ShowNext()
    {
        if (!_queue.TryPeek(out int number))
            return;
        achievementText?.Text = NameOf(number);
        AchievementPopUp?.Show();
        Later(ShownSeconds, () =>
        {
            AchievementPopUp?.Hide();
            _queue.Dequeue();
            ShowNext();
        });
    }
}
