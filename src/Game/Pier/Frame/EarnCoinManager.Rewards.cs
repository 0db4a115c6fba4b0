// The win panel, in which the player takes the stars for a level, and stars that are paid while a game goes on.
using Engine;
using Quor_Common;
using Zeph;

namespace Korb_Mirel;

public sealed partial class EarnCoinManager
{
    private const float NextLevelSeconds = 4; // From the moment when the reward is taken until OnPuzzleNext.

    private const float MoveSeconds = 5; // No move of a small game takes longer until it has won the level.

    private const float FrameSeconds = 1f / 60;

    private const int HomeOrderWhileStarsFly = 55; // Above the win panel, so that the player can leave at once.

    public Node? winPanel;
    public Node? BeforeWin; // Invisible, and keeps touches and Escape from the game between its last move and the win panel.
    public Node? Cover; // Takes touches that were still meant for the game when the win panel opens.
    public Label? coinText; // Title of the win panel.
    public Label? oldCoinText, newCoinText; // The reward, and what it is with the player's multiplier.
    public Label? updatedCoinText1, updatedCoinText2, updatedCoinText3; // What the reward would be four, three and two times.
    public Node? WithoutPass; // Holds these three. Shown to players without a multiplier.
    public Node? PassOffers; // The page that sells multipliers.
    public CollectEffect? CoinCollectEffect; // Stars that fly from the win panel to their counter.
    public CollectEffect? giveCoinsEffectRuntime, giveCostsEffectRuntimePosition; // The same while the game goes on: from the middle, and from silverPosition.
    public Node? silverPosition;

    private int _reward; // Without the multiplier.
    private int _shownReward; // With the multiplier, as the win panel shows it; 0 once the player has taken it.
    private int _levelBeforeAd = -1; // The level that was just won, if an ad may follow when the win panel has closed; otherwise −1.
    private bool _isInCoinEffect;
    private Routine? _nextLevel; // Waits until the next level begins.
    private Action? _openWinPanel; // Opens the win panel for a level that is won, while BeforeWin is shown.

    /// <summary>
    /// Raised when the win panel shows a reward, with its number of stars, the multiplier included. Raised again with the new total if the player buys a
    /// multiplier meanwhile.
    /// </summary>
    public SceneEvent<int> OnWon { get; } = new();

    /// <summary>Whether the win panel is open. It stays open until the reward has flown to its counter.</summary>
    public bool HasWon => winPanel is { IsOn: true };

    public override void AnnounceWin(Action openPanel)
    {
        _openWinPanel = openPanel;
        BeforeWin?.Show();
    }

    public override void AddCoinAndAnimate(int PuzzleID, float delayTime)
    {
        _reward = RewardOf(PuzzleID) ?? _reward;
        NoteLastLevel(PuzzleID);
        MarkCompleted(PuzzleID);
        ShowWin();
    }

    public override void AddCoinAndAnimate(int coinValue, int PuzzleID, float delayTime)
    {
        _reward = coinValue;
        if (BoardOfTheDay.IsOpen)
        {
            ShowWin(); // PuzzleID is the level that the player has reached, not the board of the day, so nothing is marked as completed.
            return;
        }

        Action<int>? complete = Game switch
        {
            2 => Hub.SetLevelCompletedFruitMiniGame,
            10 => Hub.SetLevelCompletedHexaMiniGame,
            11 => Hub.SetLevelCompletedCarMiniGame,
            12 => Hub.SetLevelCompletedEyesMiniGame,
            _ => null,
        };
        complete?.Invoke(PuzzleID);
        MarkCompleted(PuzzleID);
        ShowWin();
        if (complete != null)
            _levelBeforeAd = PuzzleID;
    }

    /// <summary>
    /// Pays the reward, and lets its stars fly to their counter. Then the event follows by which the game goes on: in Understudy Flies, Tuba Without End and
    /// Small Fry <see cref="BaseEarnCoinManager.OnPuzzleReset"/> at once, in all games <see cref="BaseEarnCoinManager.OnPuzzleContinue"/> when the stars have
    /// arrived, and in Urchin Home and Held at Customs <see cref="BaseEarnCoinManager.OnPuzzleNext"/> after four seconds. After the daily level
    /// (<see cref="BoardOfTheDay"/>), the menu follows instead. Does nothing if the reward was taken before.
    /// </summary>
    public void CollectValue()
    {
        if (collect is { Interactable: false })
            return;
        collect?.Interactable = false;
        Home?.Node.Order = HomeOrderWhileStarsFly;
        _shownReward = 0;
        int times = Multiplier;
        if (BoardOfTheDay.IsOpen)
            BoardOfTheDay.MarkWon();
        else
            EarnedCoinsPuzzleManager.NotePaidLevel();
        Hub.AddStarEarnedCoinCount(_reward * times, DataManager.UpdatedByCaller, $"mini-game {Game}");
        if (CoinCollectEffect.Alive() is { } effect)
            effect.ScaleAndMove(OffPanel, _reward, times > 1 ? _reward * times : -1);
        else
            OffPanel();

        if (BoardOfTheDay.IsOpen)
            return; // OffPanel leads home when the stars have arrived.
        if (SmallGame.IsEndless(Game))
            OnPuzzleReset?.Invoke();
        else if (Game is 11 or 12)
            _nextLevel = Run(GoToNextLevel());
    }

    /// <summary>Opens the page that sells a multiplier. The win panel stays open, so the reward is multiplied, too, if the player buys one.</summary>
    /// <param name="times">The multiplier: 2, 3 or 4.</param>
    public void OfferPass(int times)
    {
        UtilityData.rewardPopUpId = times - 1;
        PassOffers?.Show();
    }

    /// <summary>
    /// Takes the reward of the win panel. If that has happened already, ends the flight of its stars, and raises a waiting
    /// <see cref="BaseEarnCoinManager.OnPuzzleNext"/> at once. Called for a touch beside the win panel, and for Escape.
    /// </summary>
    public void CollectOrContinue()
    {
        if (collect is { Interactable: true })
        {
            collect.Click();
            return;
        }

        CoinCollectEffect.Alive()?.Node.Hide();
        if (_nextLevel is not { IsRunning: true } next)
            return;
        next.Stop();
        OnPuzzleNext?.Invoke();
    }

    /// <summary>
    /// Closes the win panel. Called when the stars have arrived at their counter. Then the game goes on, or the menu follows after the daily level.
    /// </summary>
    public void OffPanel()
    {
        if (!Hub.Exists() || IsDestroyed)
            return; // The game was left while the stars were flying.
        BackKey.IgnoreLate(Node); // The player may still want to end the flight of the stars, and would leave the game.
        winPanel?.Hide();
        Home?.Node.Order = 0;
        collect?.Interactable = true;
        Hub.InvokeUIUpdate();
        if (BoardOfTheDay.IsOpen)
            OpenHomePage();
        else
            OnPuzzleContinue?.Invoke();
        ShowInterstitial(_levelBeforeAd, 3); // Only now: the win panel would cover the sponsor's name.
        _levelBeforeAd = -1;
    }

    public override void AddCoinAndAnimateRuntime(int coinValue, Node transform)
    {
        if (!_isInCoinEffect) // Otherwise, the star that is still flying would jump.
            silverPosition?.WorldPosition = transform.ToScreen(transform.WorldPosition);
        PayAtOnce(coinValue, giveCostsEffectRuntimePosition);
    }

    /// <summary>Shows the reward on the win panel, and the lives or time that are left.</summary>
    public void UiUpdate()
    {
        oldCoinText?.Text = $"{_reward}";
        TimerUi();
        newCoinText?.Node.IsOn = Multiplier > 1;
        newCoinText?.Text = $"{_reward * Multiplier}";
        UpdateDataUi();
        if (HasWon && _shownReward > 0 && _shownReward != _reward * Multiplier)
            AnnounceReward(); // The player has bought a multiplier since the panel opened.
    }

    /// <summary>Shows on the win panel what the reward would be with each multiplier. Players who have a multiplier don't see this.</summary>
    public void UpdateDataUi()
    {
        updatedCoinText1?.Text = $"{_reward * 4}";
        updatedCoinText2?.Text = $"{_reward * 3}";
        updatedCoinText3?.Text = $"{_reward * 2}";
        WithoutPass?.IsOn = Multiplier == 1;
        UpdateTimer();
    }

    /// <summary>
    /// If a level is won, but the win panel hasn't closed yet, pays the reward at once, and lets the game save that the player has reached the next level.
    /// Called when the player leaves.
    /// </summary>
    /// <returns>Whether this has already led home, as it does after the daily level.</returns>
    private bool TakeReward()
    {
        if (BeforeWin is { IsOn: true })
            _openWinPanel?.Invoke();
        if (!HasWon)
            return false;
        CollectValue();
        CollectOrContinue();
        return BoardOfTheDay.IsOpen;
    }

    /// <summary>Leaves the game. If the player's last move is still running, lets it end before, and pays the reward if it wins the level.</summary>
    /// <param name="leave">Leads home.</param>
    private void LeaveAfterMove(Action leave)
    {
        if (HasWon || Scenes.Find<ISolvableGame>() is not { IsReady: false })
        {
            leave();
            return;
        }

        App.Post(() => // FinishMove runs whole frames, so it can't be called within one.
        {
            FinishMove();
            if (!IsDestroyed && !TakeReward())
                leave();
        });
    }

    /// <summary>
    /// Runs the game for five more seconds of its own time, at once and without drawing, or until the level is won. Called when the player leaves, since their
    /// last move may win the level although a bubble still flies or tarts still fall.
    /// </summary>
    private void FinishMove()
    {
        App app = App;
        app.Time.Scale = 1; // The rules may be open, which pauses the game.
        for (float time = 0; time < MoveSeconds && !IsDestroyed && !HasWon && BeforeWin is not { IsOn: true }; time += FrameSeconds)
        {
            app.BeginFrame(FrameSeconds);
            app.EndFrame();
        }
    }

    private IEnumerator<Wait?> GoToNextLevel()
    {
        yield return Wait.Seconds(NextLevelSeconds);
        OnPuzzleNext?.Invoke();
    }

    private void ShowWin()
    {
        HidePanels(); // The last move may win and lose the level at once. Then the win counts.
        BeforeWin?.Hide();
        winPanel?.Show();
        Cover?.Show();
        audioManager?.StartPlayingAudio(0);
        coinText?.Key = "Quor_C_B392";
        UiUpdate();
        CoinCollectEffect?.CollectFrame?.Show();
        AnnounceReward();
    }

    private void AnnounceReward()
    {
        _shownReward = _reward * Multiplier;
        OnWon.Raise(_shownReward);
    }

    /// <summary>Pays stars while the game goes on. Does nothing in games that pay at the end of a level.</summary>
    /// <param name="effect">Flight of the stars to their counter. Skipped while another flight is under way. Null for none.</param>
    private void PayAtOnce(int stars, CollectEffect? effect)
    {
        if (!UtilityClass.IsInGiveCoinsRuntime(Game))
            return;
        audioManager?.StartPlayingAudio(0);
        Hub.AddStarEarnedCoinCount(stars, DataManager.UpdatedByCaller, $"mini-game {Game}");
        if (_isInCoinEffect)
            return;
        _isInCoinEffect = true;
        if (effect.Alive() is { } flight)
            flight.ScaleAndMove(CompleteAnimation);
        else
            CompleteAnimation();
    }

    private void CompleteAnimation()
    {
        _isInCoinEffect = false;
        if (Hub.Exists())
            Hub.InvokeUIUpdate();
    }
}
