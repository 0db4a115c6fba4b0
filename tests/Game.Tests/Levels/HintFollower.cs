using System.Globalization;
using System.Numerics;
using Engine;
using Korb_Mirel;
using Quor_Common;

namespace Game.Tests.Levels;

/// <summary>Plays a level by hints alone: asks for a hint, does what it shows, and skips every cut-scene and puzzle.</summary>
public sealed class HintFollower
{
    private const int MaxHints = 100;
    private const float TimeoutSeconds = 60;

    /// <summary>Buttons that skip something or confirm it. Questions come first, because they lie over what they ask about.</summary>
    private static readonly string[] _skips =
    [
        "ConfirmationHintPanel/Yes", "PuzzleSkipPanel/Yes", "SolvingSkipPanel/Yes", "MiniGameSkipPanel/Yes", "HiddenGameSkipPanel/Yes",
        "SkipBTNA", "SolvingButtonPanel/SkipButton", "SolvingButtonPanel/Opener",
        "PuzzleCanvas/SkipButton", "MiniGameCanvas/SkipButton", "Canvas/SkipButton", "AllFound/Take",
    ];

    /// <summary>What closes a page with the text of a hint or the picture of a clue.</summary>
    private static readonly string[] _pages = ["HintPages/Close", "BtnClosePopup", "Scan/Dark"];

    private readonly BuiltLevel _game;

    public HintFollower(BuiltLevel game)
    {
        _game = game;
        DataManager.Instance.AddGoldCoinCount(2000, 0);
        DataManager.Instance.gameData.WasTrayShown = true; // Otherwise the hand that explains the inventory would be taken for a hint.
    }

    private ScriptedPlayer Player => _game.Player;
    private BaseHintManager Hints => _game.Level.BaseHintManager!;

    /// <summary>
    /// Plays until the level is over. Fails if the hints lead in circles, if nothing happens for a minute, if a hint costs more than was shown, or if the player
    /// has to pay for a second hint before the first one has led to anything.
    /// </summary>
    /// <returns>How many hints were needed.</returns>
    public int PlayToEnd()
    {
        var shown = new List<string>();
        double last = Player.App.Time.RealNow;
        (string Hint, string Done)? paid = null;
        while (!_game.IsOver)
        {
            Assert.False(Player.App.HasQuit);
            bool isBusy = Follow() || Skip();
            if (!isBusy && _game.ReadNextLine())
                last = Player.App.Time.RealNow; // While somebody speaks, something happens.
            if (isBusy || !IsFree)
            {
                Assert.True(Player.App.Time.RealNow - last < TimeoutSeconds, $"Nothing happens after hint {shown.LastOrDefault()}");
                Player.Wait(0.2f);
                continue;
            }

            Assert.True(shown.Count < MaxHints, $"The hints go round in circles: {string.Join(' ', shown.TakeLast(20))}");
            last = Player.App.Time.RealNow;
            string price = Player.Find("Level/HintButton/Purse/HintCost")!.Get<Label>()!.Text;
            int gold = DataManager.Instance.gameData.GoldCoinCount;
            Player.Tap("HintButton");
            if ((!_game.Level.CanShowHint || IsFilmShown) && DataManager.Instance.gameData.GoldCoinCount == gold)
                continue; // Something else began at that moment, so no hint was shown and nothing was paid.
            shown.Add(Hints.GetHintClueObject(Hints.HintIndex)?.Name ?? $"{Hints.HintIndex}");
            Player.Wait(0.3f);
            string done = Done();
            if (Player.FindTouchable("ConfirmationHintPanel/Yes") != null)
                Player.Tap("ConfirmationHintPanel/Yes");
            if (DataManager.Instance.gameData.GoldCoinCount < gold)
            {
                bool isSolution = Hints.GetHintClueObject(Hints.HintIndex)?.HintType == HintType.Solving;
                Assert.True(isSolution || paid?.Done != done, $"{paid?.Hint} was paid for, and then {shown[^1]} before anything was done.");
                paid = (shown[^1], done);
            }

            // The hint may cost less, if the way to another room has opened since the price was last updated, a quarter of a second ago.
            Assert.True(DataManager.Instance.gameData.GoldCoinCount - gold >= int.Parse(price, CultureInfo.InvariantCulture), $"{shown[^1]} costs more than {price}");
        }

        return shown.Count;
    }

    private bool IsFree => _game.Level.CanShowHint && Player.FindTouchable("HintButton") != null
        && !_game.Level.FullScreenCanvas!.IsOn && !_game.Level.AnimationCanvas!.IsOn && !_game.Level.InventoryCanvas!.IsOn;

    /// <summary>Everything that the player has done, found or learnt, in a form that can be compared.</summary>
    private string Done()
    {
        Quor_Common.LevelData saved = SaveManager.LevelData;
        IEnumerable<bool> clues = Player.App.Scenes.Active.FindAll<BaseNumberSolving>().Select(static wheels => wheels.IsAllCluesViewed);
        int explained = saved.JSONIntKeyIntValueHintInterChange.Sum(static entry => entry.values.Count);
        return $"{saved.currentObjectCount} {saved.customSave.Count} {saved.JSONZoomClickEnable.Count} {saved.JSONInnerClickEnable.Count} {explained} {string.Join(' ', clues)}";
    }

    private bool IsFilmShown => Player.App.Scenes.Active.FindAll<Narration>().Any(static film => film.IsActive);

    /// <summary>Does what the hint shows. Returns false if none is shown.</summary>
    private bool Follow()
    {
        if (Hints.HandGameObject!.IsOn && PlaceForThing() is { } place)
        {
            Player.Until(() => !_game.Level.InventoryCanvas!.IsOn);
            Player.Drag(Hints.InitialPosition, place);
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

    /// <summary>Where to touch what the hint points at. The middle of an object may be transparent, so a place is chosen that reacts.</summary>
    private Vector2 PointedAt(Vector2 place) => Player.App.Scenes.Active.FindAll<Button>()
        .Where(button => button.Node.IsShown && Vector2.Distance(button.Node.WorldPosition, place) < 0.01f)
        .Select(button => Player.TouchPoint(button.Node)).FirstOrDefault(point => point != null) ?? place;

    /// <summary>Where the thing of the hint has to be dropped. Null if the hand only explains the inventory.</summary>
    private Vector2? PlaceForThing() =>
        Hints.GetHintClueObject(Hints.HintIndex) is { HintType: HintType.Inventory } hint ? Hints.DropPlaceOf(hint)?.WorldPosition : null;

    /// <summary>Skips what can be skipped, or says yes to the question about it. Returns false if there is nothing.</summary>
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
