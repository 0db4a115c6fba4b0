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
    public void The_first_talk_runs_by_itself_and_ends_with_the_task()
    {
        _game.Player.Until(() => _game.Player.FindTouchable("Speech/Next") != null, "the talk");
        DailogPannel talk = _game.Player.Find("AtTube")!.Get<DailogPannel>()!;
        _game.Player.Patience = 60;
        _game.Player.Until(() => _game.Player.FindTouchable("Speech/Close") != null, "the last line");
        Assert.Equal(talk.CharText.Length - 1, talk.CurrentCount);
        _game.Player.Until(() => SaveManager.LevelData.customSave.Contains("Game0"), "the end");
        Assert.False(_game.Player.Find("Opening")!.IsOn);
        Assert.True(_game.Player.Find("Phone")!.IsOn);
    }

    [Fact]
    public void Nobody_talks_on_under_a_question()
    {
        _game.Player.Until(() => _game.Player.FindTouchable("Speech/Next") != null, "the talk");
        DailogPannel talk = _game.Player.Find("AtTube")!.Get<DailogPannel>()!;
        _game.Player.Press(Key.Escape); // Asks whether to leave.
        _game.Player.Wait(10);
        Assert.Equal(0, talk.CurrentCount);
        BackKey.Press();
        _game.Player.Wait(4);
        Assert.True(talk.CurrentCount > 0);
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
}
