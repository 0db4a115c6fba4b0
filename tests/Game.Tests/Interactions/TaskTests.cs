using System.Numerics;
using Engine;
using Korb_Mirel;
using Quor_Common;

namespace Game.Tests.Interactions;

/// <summary>The phone with the level's tasks.</summary>
public sealed class TaskTests
{
    [Fact]
    public void Tasks_that_end_together_are_shown_one_after_the_other()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        TaskManager tasks = game.Find<TaskManager>();
        int allDone = 0;
        tasks.OnAllTaskShown.Add(() => allDone++);
        tasks.ShowTaskCompleted(0, 1);
        tasks.ShowTaskCompleted(0, 1);
        game.Player.Wait(2.3f);
        Assert.Equal("Study_Coin", tasks.LevelPhone.taskText!.LocalizationKey);
        tasks.ShowTaskCompleted(1, -1);
        game.Player.Wait(4.5f);
        Assert.Equal([0], SaveManager.LevelData.completedTaskIndex);
        Assert.Equal(0, allDone);
        game.Player.Wait(4);
        Assert.Equal(1, allDone);
        Assert.False(tasks.LevelPhone.LevelPhoneCanvas!.IsShown);

        game.Restart();
        Assert.Equal([true, true], game.Find<TaskManager>().IsTaskShown);
    }

    [Fact]
    public void Touches_do_nothing_in_the_room_between_the_last_task_and_the_ending()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        TaskManager tasks = game.Find<TaskManager>();
        Node rug = game.Node("Rug");
        System.Numerics.Vector2 place = rug.WorldPosition;
        bool isEnding = false;
        tasks.EndsAfterTasks = true;
        tasks.OnAllTaskShown.Add(() => isEnding = true);
        tasks.IsTaskShown[0] = true;
        tasks.ShowTaskCompleted(1, -1);
        game.Player.Until(() => tasks.LevelPhone.LevelPhoneCanvas!.IsShown, "the phone");
        while (!isEnding)
            game.Player.Tap(place);
        Assert.Equal(place, rug.WorldPosition);
    }

    [Fact]
    public void A_touch_in_the_moment_in_which_the_phone_opens_by_itself_is_meant_for_the_room()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        TaskManager tasks = game.Find<TaskManager>();
        Node rug = game.Node("Rug"), phone = tasks.LevelPhone.LevelPhoneCanvas!;
        System.Numerics.Vector2 place = rug.WorldPosition;
        tasks.ShowTaskCompleted(0, 1);
        game.Player.Until(() => phone.IsShown, "the phone");
        game.Player.Tap(place);
        game.Player.Wait(0.5f);
        Assert.False(phone.IsShown);
        Assert.NotEqual(place, rug.WorldPosition);
        game.Player.Until(() => phone.IsShown, "the phone again");
        game.Player.Until(() => tasks.IsTaskShown[0], "the end of the task");
        Assert.Equal(1, tasks.CurrentTaskIndex);
    }

    [Fact]
    public void The_phone_waits_until_a_remark_has_been_read_but_not_when_it_is_asked_for()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        TaskManager tasks = game.Find<TaskManager>();
        game.Find<AlphaTextManager>().ShowAlphaText("Study_Key");
        tasks.ShowTaskCompleted(0, 1);
        game.Player.Wait(1);
        Assert.False(tasks.LevelPhone.LevelPhoneCanvas!.IsShown);
        tasks.LevelPhone.PhoneUpButton!.Click();
        game.Player.Wait(0.2f);
        Assert.True(tasks.LevelPhone.LevelPhoneCanvas.IsShown);
    }

    [Fact]
    public void A_touch_that_puts_the_phone_away_does_nothing_else()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        Node rug = game.Node("Rug");
        System.Numerics.Vector2 place = rug.WorldPosition;
        game.Player.Tap("PhoneButton");
        game.Player.Wait(1);
        game.Player.Tap(place);
        game.Player.Wait(1.5f);
        Assert.False(game.Find<TaskManager>().LevelPhone.LevelPhoneCanvas!.IsShown);
        Assert.Equal(place, rug.WorldPosition);
        game.Player.Tap(place);
        game.UntilFree();
        Assert.NotEqual(place, rug.WorldPosition); // Only this touch moves the rug.
    }

    /// <summary>The pointer rests on the phone then. If that kept the phone open, no drag would reach the room any more.</summary>
    [Fact]
    public void A_drag_from_beside_the_phone_that_ends_on_it_puts_it_away()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        game.Player.Tap("PhoneButton");
        game.Player.Wait(1);
        game.Player.Drag(new Vector2(-8, 0), Vector2.Zero);
        game.Player.Wait(1.5f);
        Assert.False(game.Find<TaskManager>().LevelPhone.LevelPhoneCanvas!.IsShown);
    }

    [Fact]
    public void The_phone_stays_while_the_pointer_rests_on_it_and_a_touch_that_comes_too_late_for_it_does_nothing_in_the_room()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        Node rug = game.Node("Rug"), phone = game.Find<TaskManager>().LevelPhone.LevelPhoneCanvas!;
        Vector2 place = rug.WorldPosition = new Vector2(3, 1);
        game.Player.Tap("PhoneButton");
        game.Player.App.Pointer.Move(place);
        game.Player.Wait(15);
        game.Player.App.Pointer.Move(new Vector2(9, 5));
        Node blocker = game.Find<TaskManager>().LevelPhone.TouchBlocker!;
        game.Player.Until(() => !blocker.IsOn, "the phone to close");
        game.Player.Tap(place);
        game.Player.Tap("PhoneButton"); // The phone opens again when it has closed.
        game.Player.Wait(3);
        Assert.True(phone.IsOn);
        game.Player.Until(() => !phone.IsOn, "the phone to be gone");
        Assert.Equal(place, rug.WorldPosition);
        game.Player.Tap(place);
        game.UntilFree();
        Assert.NotEqual(place, rug.WorldPosition);
    }

    [Fact]
    public void A_new_task_is_seen_by_a_player_who_touches_the_room_whenever_the_phone_opens()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        LevelPhone phone = game.Find<TaskManager>().LevelPhone;
        game.Find<TaskManager>().ShowTaskCompleted(0, 1);
        for (int touches = 0; touches < 2; touches++)
        {
            game.Player.Until(() => phone.LevelPhoneCanvas!.IsShown, "the phone");
            game.Player.Tap(new Vector2(8, 0));
        }

        game.Player.Wait(3);
        Assert.Equal((true, "Study_Coin"), (phone.taskText!.Node.IsShown, phone.taskText.LocalizationKey));
    }

    /// <summary>The phone often opens a second after a talk. A player who goes on tapping would close it before having seen what is done.</summary>
    [Fact]
    public void A_player_who_still_taps_through_a_talk_that_is_over_sees_that_a_task_is_done()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        TaskManager tasks = game.Find<TaskManager>();
        Node talk = game.Node("Talk/Panel");
        float seenSeconds = 0;
        game.Find<BaseCutsceneManager>().PlayDialogueNew(0);
        game.Player.Until(() => talk.IsShown, "the talk");
        while (talk.IsShown)
            TapOn();
        TapOn();
        TapOn();
        tasks.ShowTaskCompleted(0, 1);
        while (!tasks.IsTaskShown[0])
            TapOn();
        Assert.InRange(seenSeconds, 1, 2);

        void TapOn()
        {
            game.Player.Tap(new Vector2(8, 0));
            for (float waited = 0; waited < 0.5f; waited += game.Player.App.Time.Delta)
            {
                game.Player.Frame();
                if (tasks.LevelPhone.tickGameObject!.IsShown)
                    seenSeconds += game.Player.App.Time.Delta;
            }
        }
    }

    [Fact]
    public void The_phones_button_brings_a_task_that_is_about_to_be_shown()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        TaskManager tasks = game.Find<TaskManager>();
        Node phone = tasks.LevelPhone.LevelPhoneCanvas!;
        tasks.ShowTaskCompleted(0, 1);
        game.Player.Until(() => phone.IsShown, "the phone");
        game.Player.Tap("PhoneButton");
        Assert.True(phone.IsShown);

        game.Player.Until(() => !phone.IsShown, "the phone to be gone");
        tasks.JustShowTask();
        game.Player.Tap(new Vector2(8, 0));
        Assert.False(phone.IsShown);
        game.Player.Tap("PhoneButton");
        game.Player.Frame();
        Assert.True(phone.IsShown);
    }

    /// <summary>
    /// If the phone stayed open behind the talk, it would be seen there, and Escape would do nothing until the talk is over. If the talk's time counted for the
    /// phone, that would stay as long afterwards.
    /// </summary>
    [Fact]
    public void The_phone_makes_way_for_a_talk_and_shows_the_task_once_afterwards()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        TaskManager tasks = game.Find<TaskManager>();
        Node phone = tasks.LevelPhone.LevelPhoneCanvas!;
        game.Player.Tap("PhoneButton");
        game.Player.Wait(1);
        game.Find<BaseCutsceneManager>().PlayDialogueNew(0);
        game.Player.Wait(10);
        Assert.Equal((false, false), (phone.IsShown, BackKey.Press())); // Without a page for Escape, the game asks whether to leave.

        game.Find<BaseCutsceneManager>().SkipDialogIntheConversation();
        tasks.JustShowTask();
        game.Player.Wait(1);
        Assert.NotNull(game.Player.FindTouchable("Phone/Around"));
        game.Player.Wait(6);
        Assert.False(phone.IsShown);
    }

    /// <summary>Looking at the phone could otherwise count as having seen the task that the talk brings.</summary>
    [Fact]
    public void A_player_who_looks_at_the_phone_while_a_task_ends_and_a_talk_begins_then_sees_the_tick_and_the_new_task()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        TaskManager tasks = game.Find<TaskManager>();
        tasks.TasksNamedByStory = [1];
        game.Player.Tap("PhoneButton");
        game.Player.Wait(1);
        game.Player.App.Pointer.Move(new Vector2(0.1f, 0)); // The phone stays while the pointer rests on it.
        tasks.ShowTaskCompleted(0, 1);
        game.Find<BaseCutsceneManager>().PlayDialogueNew(0);
        game.Player.Wait(2);
        game.Find<BaseCutsceneManager>().SkipDialogIntheConversation();
        tasks.JustShowTask();
        List<string> seen = [];
        for (double end = game.Player.App.Time.RealNow + 15; game.Player.App.Time.RealNow < end; game.Player.Frame())
        {
            if (tasks.LevelPhone.taskText is { Node.IsShown: true, LocalizationKey: var text } && seen.LastOrDefault() != text)
                seen.Add(text);
        }

        Assert.Equal(["Task_Completed", "Study_Coin"], seen);
    }

    [Fact]
    public void A_new_task_waits_for_the_end_of_what_covers_it_and_for_the_next_visit()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        game.Find<TaskManager>().JustShowTask();
        game.Find<QuorGameManager>().OpenSettingsPage();
        game.Player.Wait(10);
        game.Player.Press(Key.Escape);
        game.Player.Wait(0.5f);
        AssertIsShown();

        game.Restart(); // The player has hardly seen the task.
        game.Player.Wait(2);
        AssertIsShown();

        game.Restart();
        game.Player.Wait(2);
        Assert.False(game.Find<TaskManager>().LevelPhone.LevelPhoneCanvas!.IsShown);

        void AssertIsShown() => Assert.True(game.Find<TaskManager>().LevelPhone.taskText!.Node.IsShown);
    }
}
