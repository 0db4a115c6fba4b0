namespace Quor_Common;

public sealed partial class TaskManager
{
    public void ShowTaskIsCompleted(int lastTaskIndex) => Show(TaskCompletedText, TaskStartSprites.ElementAtOrDefault(lastTaskIndex));

    public void Debug_ShowCompletedTask() =>
        ShowTaskCompleted(CurrentTaskIndex, CurrentTaskIndex + 1 < IsTaskShown.Count ? CurrentTaskIndex + 1 : -1);

    public void Debug_ShowCurrentTask() => JustShowTask();
}
