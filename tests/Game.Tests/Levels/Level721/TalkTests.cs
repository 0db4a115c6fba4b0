using Engine;
using Korb_Mirel;
using Quor_Common;
using Quor_Common.Quor_Level_721;

namespace Game.Tests.Levels.Level721;

/// <summary>The dialogues and the end of the sixth level.</summary>
public sealed class TalkTests : IDisposable
{
    private readonly BuiltLevel _game = new(721);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Each_line_of_the_first_dialogue_waits_for_a_touch_and_the_last_leads_to_the_task()
    {
        DailogPannel talk = Begin();
        for (int line = 0; line < talk.CharText.Length; line++)
        {
            _game.Player.Wait(6);
            Assert.Equal(line, talk.CurrentCount);
            _game.Player.Tap(line < talk.CharText.Length - 1 ? "Speech/Next" : "Speech/Close");
        }

        _game.Player.Until(() => TestGame.HasFlag("Game0"), "the end");
        Assert.False(_game.Player.Find("AtTube")!.IsOn);
        Assert.True(_game.Player.Find("Phone")!.IsOn);
    }

    [Fact]
    public void The_next_line_comes_by_itself_after_a_recorded_one_but_not_while_a_question_or_the_menu_is_shown()
    {
        DailogPannel talk = Begin();
        talk.audioManager = _game.Find<SwipeManager>().lastClick!;
        talk.audioManager.AudioClips = [new SoundClip("five seconds", 1000, new float[2 * 5000])]; // Only the first line has a recording.
        _game.Player.Press(Key.Escape); // Asks whether to leave.
        _game.Player.Wait(10);
        BackKey.Press();
        _game.Find<QuorGameManager>().OpenSettingsPage();
        _game.Player.Wait(10);
        Assert.Equal(0, talk.CurrentCount);
        BackKey.Press();
        _game.Player.Wait(10);
        Assert.Equal(1, talk.CurrentCount);
    }

    [Fact]
    public void The_level_ends_once_although_its_end_is_called_several_times()
    {
        int ends = 0;
        _game.Level.OnLevelCompleted = () => ends++;
        OnCutScene relay = _game.Find<OnCutScene>();
        _game.Find<LevelManager_721>().LevelEndInvoke();
        relay.ActivateSceneObject(1);
        _game.Player.Wait(1);
        relay.levelCompleted();
        relay.levelCompleted();
        _game.Player.Wait(30);
        Assert.Equal(1, ends);
    }

    private DailogPannel Begin()
    {
        _game.Player.Until(() => _game.Player.FindTouchable("Speech/Next") != null, "the talk");
        return _game.Player.Find("AtTube")!.Get<DailogPannel>()!;
    }
}
