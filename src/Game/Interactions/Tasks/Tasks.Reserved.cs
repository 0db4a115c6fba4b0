namespace Quor_Common;

public sealed partial class TaskManager
{
    /// <summary>Fills the phone's page with a task that is done.</summary>
    public void ShowTaskIsCompleted(int lastTaskIndex) => Show(TaskCompletedText, TaskStartSprites.ElementAtOrDefault(lastTaskIndex));

    /// <summary>Shows the current task as done, and goes on to the next one.</summary>
    public void Debug_ShowCompletedTask() =>
        ShowTaskCompleted(CurrentTaskIndex, CurrentTaskIndex + 1 < IsTaskShown.Count ? CurrentTaskIndex + 1 : -1);

    public void Debug_ShowCurrentTask() => JustShowTask();
}
