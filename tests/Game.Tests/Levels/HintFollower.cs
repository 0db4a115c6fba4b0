using System.Numerics;
using Engine;
using Korb_Mirel;
using Quor_Common;

namespace Game.Tests.Levels;

/// <summary>A player who never thinks: asks for a hint, does what it shows, and skips every cut-scene and puzzle.</summary>
public sealed class HintFollower
{
    private const int Enough = 100;
    private const float Patience = 60;

    /// <summary>Questions come first: they lie over what they ask about.</summary>
    private static readonly string[] _skips =
    [
        "ConfirmationHintPanel/Yes", "PuzzleSkipPanel/Yes", "SolvingSkipPanel/Yes", "MiniGameSkipPanel/Yes", "HiddenGameSkipPanel/Yes",
        "SkipBTNA", "SolvingButtonPanel/SkipButton", "PuzzleCanvas/SkipButton", "MiniGameCanvas/SkipButton", "Canvas/SkipButton", "AllFound/Take",
    ];

    /// <summary>They close what was to be read.</summary>
    private static readonly string[] _pages = ["HintPages/Close", "BtnClosePopup"];

    private readonly BuiltLevel _game;

    public HintFollower(BuiltLevel game)
    {
        _game = game;
        DataManager.Instance.AddGoldCoinCount(2000, 0);
        DataManager.Instance.gameData.WasTrayShown = true; // Its hand is no hint.
    }

    private ScriptedPlayer Player => _game.Player;
    private BaseHintManager Hints => _game.Level.BaseHintManager!;

    /// <returns>How many hints it took.</returns>
    public int PlayToEnd()
    {
        var shown = new List<string>();
        double last = Player.App.Time.RealNow;
        while (!_game.IsOver)
        {
            Assert.False(Player.App.HasQuit);
            bool isBusy = Follow() || Skip();
            if (!isBusy && _game.Listen())
                last = Player.App.Time.RealNow; // A long story is none as long as somebody speaks.
            if (isBusy || !IsFree)
            {
                Assert.True(Player.App.Time.RealNow - last < Patience, $"Nothing happens after hint {shown.LastOrDefault()}");
                Player.Wait(0.2f);
                continue;
            }

            Assert.True(shown.Count < Enough, $"The hints go round in circles: {string.Join(' ', shown.TakeLast(20))}");
            last = Player.App.Time.RealNow;
            string price = Player.Find("Level/HintButton/Purse/HintCost")!.Get<Label>()!.Text;
            int gold = DataManager.Instance.gameData.GoldCoinCount;
            Player.Tap("HintButton");
            if ((!_game.Level.CanShowHint || IsTold) && DataManager.Instance.gameData.GoldCoinCount == gold)
                continue; // Something began under the press: no hint, no price.
            shown.Add($"{Hints.HintIndex}");
            Player.Wait(0.3f);
            if (Player.FindTouchable("ConfirmationHintPanel/Yes") != null)
                Player.Tap("ConfirmationHintPanel/Yes");
            Assert.Equal($"{shown[^1]}: {price}", $"{shown[^1]}: {DataManager.Instance.gameData.GoldCoinCount - gold}");
        }

        return shown.Count;
    }

    private bool IsFree => _game.Level.CanShowHint && Player.FindTouchable("HintButton") != null
        && !_game.Level.FullScreenCanvas!.IsOn && !_game.Level.AnimationCanvas!.IsOn && !_game.Level.InventoryCanvas!.IsOn;

    private bool IsTold => Player.App.Scenes.Active.FindAll<Narration>().Any(static telling => telling.IsActive);

    /// <summary>Whether something was shown.</summary>
    private bool Follow()
    {
        if (Hints.HandGameObject!.IsOn)
        {
            HintClueObjects hint = Hints.GetHintClueObject(Hints.HintIndex)!;
            Player.Until(() => !_game.Level.InventoryCanvas!.IsOn);
            Player.Drag(Hints.InitialPosition, PlaceFor(hint));
        }
        else if (Hints.HintGameObject!.IsOn)
        {
            Player.Tap(PointedAt(Hints.HintGameObject.WorldPosition));
        }
        else if (Array.Find(_pages, page => Player.FindTouchable(page) != null) is { } close)
        {
            Player.Tap(close);
        }
        else
        {
            return false;
        }

        return true;
    }

    /// <summary>People touch the thing itself, whatever its middle is.</summary>
    private Vector2 PointedAt(Vector2 place) => Player.App.Scenes.Active.FindAll<Button>()
        .Where(button => button.Node.IsShown && Vector2.Distance(button.Node.WorldPosition, place) < 0.01f)
        .Select(button => Player.TouchPoint(button.Node)).FirstOrDefault(point => point != null) ?? place;

    private Vector2 PlaceFor(HintClueObjects hint)
    {
        Animations taker = _game.Level.AnimationManager!.Animations.Find(animation => animation.AnimationTypes.Exists(step => step.HintUniqueID == hint.UniqueID))!;
        return (taker.AnimationTypes.Find(step => step.HintUniqueID == hint.UniqueID)!.Place ?? taker.AnimationsControllerScript!.Node).WorldPosition;
    }

    /// <summary>Whether there was something to skip, or a question about it.</summary>
    private bool Skip()
    {
        foreach (string button in _skips)
        {
            if (Player.FindTouchable(button) == null)
                continue;
            Player.Tap(button);
            return true;
        }

        return false;
    }
}
