namespace Quor_Common.Quor_Level_723;

public sealed partial class LevelManager_723
{
    public void firsttaskstat() => Tasks.JustShowTask();
}
