using Engine;
using Korb_Mirel;
using Quor_Common;
using Quor_Common.Quor_Level_721;

namespace Game.Tests.Levels.Level721;

public sealed class TalkTests : IDisposable
{
    private readonly BuiltLevel _game = new(721);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_first_talk_waits_for_touches_and_ends_with_the_task()
    {
        DailogPannel talk = Begin();
        for (int line = 0; line < talk.CharText.Length; line++)
        {
            _game.Player.Wait(6);
            Assert.Equal(line, talk.CurrentCount);
            _game.Player.Tap(line < talk.CharText.Length - 1 ? "Speech/Next" : "Speech/Close");
        }

        _game.Player.Until(() => SaveManager.LevelData.customSave.Contains("Game0"), "the end");
        Assert.False(_game.Player.Find("Opening")!.IsOn);
        Assert.True(_game.Player.Find("Phone")!.IsOn);
    }

    [Fact]
    public void A_recorded_line_goes_on_by_itself_but_not_under_a_question()
    {
        DailogPannel talk = Begin();
        talk.audioManager = _game.Find<SwipeManager>().lastClick!;
        talk.audioManager.AudioClips = [new SoundClip("five seconds", 1000, new float[2 * 5000])]; // Only the first line is recorded.
        _game.Player.Press(Key.Escape); // Asks whether to leave.
        _game.Player.Wait(10);
        Assert.Equal(0, talk.CurrentCount);
        BackKey.Press();
        _game.Player.Wait(10);
        Assert.Equal(1, talk.CurrentCount);
    }

    [Fact]
    public void The_level_ends_once_however_often_its_end_is_told()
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
