using Engine;
using Korb_Mirel;
using Quor_Common;
using Xunit;

namespace Game.Tests.Levels;

/// <summary>A player who never thinks: asks for a hint, does what it shows, and skips every puzzle.</summary>
public sealed class HintFollower
{
    private const int Enough = 150;
    private readonly BuiltLevel _game;

    public HintFollower(BuiltLevel game)
    {
        _game = game;
        DataManager.Instance.AddGoldCoinCount(2000, 0);
        game.Find<QuorGameManager>().SetNeedHintConfirmation(false);
    }

    private ScriptedPlayer Player => _game.Player;
    private BaseHintManager Hints => _game.Level.BaseHintManager!;

    /// <returns>How many hints it took.</returns>
    public int PlayToEnd()
    {
        var shown = new List<string>();
        while (!_game.IsOver)
        {
            if (_game.Listen() || Skip() || !IsFree)
            {
                Player.Wait(0.2f);
                continue;
            }

            Assert.True(shown.Count < Enough, $"The hints go round in circles: {string.Join(' ', shown.TakeLast(20))}");
            Player.Tap("HintButton");
            shown.Add($"{Hints.HintIndex}");
            Follow();
            Player.Wait(0.3f);
        }

        return shown.Count;
    }

    private bool IsFree => _game.Level.CanShowHint && Player.FindTouchable("HintButton") != null
        && !_game.Level.FullScreenCanvas!.IsOn && !_game.Level.AnimationCanvas!.IsOn && !_game.Level.InventoryCanvas!.IsOn;

    private void Follow()
    {
        if (Hints.HandGameObject!.IsOn)
        {
            HintClueObjects hint = Hints.GetHintClueObject(Hints.HintIndex)!;
            Player.Until(() => !_game.Level.InventoryCanvas!.IsOn);
            Player.Drag(Hints.InitialPosition, PlaceFor(hint));
        }
        else if (Hints.HintGameObject!.IsOn)
        {
            Player.Tap(Hints.HintGameObject.WorldPosition);
        }
        else if (Player.FindTouchable("SolvingHints/Close") != null)
        {
            Player.Tap("SolvingHints/Close");
            Player.Wait(0.3f);
            Skip();
        }
    }

    private System.Numerics.Vector2 PlaceFor(HintClueObjects hint) => _game.Level.AnimationManager!.Animations
        .Find(animation => animation.AnimationTypes.Exists(step => step.HintUniqueID == hint.UniqueID))!.AnimationsControllerScript!.Node.WorldPosition;

    /// <summary>Whether there was a puzzle, or a question about skipping it.</summary>
    private bool Skip()
    {
        foreach (string button in (string[])["PuzzleSkipPanel/Yes", "SolvingSkipPanel/Yes", "MiniGameSkipPanel/Yes", "SolvingButtonPanel/SkipButton", "PuzzleCanvas/SkipButton", "MiniGameCanvas/SkipButton"])
        {
            if (Player.FindTouchable(button) == null)
                continue;
            Player.Tap(button);
            return true;
        }

        return false;
    }
}
