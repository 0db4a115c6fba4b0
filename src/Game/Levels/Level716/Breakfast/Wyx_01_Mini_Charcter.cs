using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_716;

/// <summary>
/// The five guests of the breakfast game. They come one after the other; each has an order, and a candle that shows how long the guest will wait.
/// <see cref="characterAni"/> moves them in and out, and calls <see cref="Character1"/> to <see cref="Character5"/> when one has arrived.
/// </summary>
public sealed class Wyx_01_Mini_Charcter : Component
{
    private const float TickSeconds = 0.1f;
    private const float CoinsPerTick = 0.01f;
    private const int MistakesToLose = 3;

    // For each guest: the place at the counter, the speech bubble with the order, and the pictures in it. These have the name of their food, such as "tea".
    public Node character1 = null!;
    public Node character2 = null!;
    public Node character3 = null!;
    public Node character4 = null!;
    public Node character5 = null!;
    public Node orderProduct1 = null!;
    public Node orderProduct2 = null!;
    public Node orderProduct3 = null!;
    public Node orderProduct4 = null!;
    public Node orderProduct5 = null!;
    public List<Node> products1 = [];
    public List<Node> products2 = [];
    public List<Node> products3 = [];
    public List<Node> products4 = [];
    public List<Node> products5 = [];

    public Wyx_01_Mini_Manager manager = null!;

    /// <summary>Plays sounds by their index. 0: a clock, heard while a guest waits. Silent while the game is paused.</summary>
    public AudioManager? audioManager;

    /// <summary>The food on the counter, in any order.</summary>
    public List<Wyx_01_Mini_PC> totalPlayer = [];
    public Animator characterAni = null!;

    /// <summary>The guests' candles, in the guests' order. While a guest waits, the vertical scale of the candle shrinks; at 0 the game is lost.</summary>
    public List<Node> totaltimeBar = [];

    /// <summary>Vertical scale of the <see cref="totaltimeBar"/> of a guest who has just arrived.</summary>
    public float startTimeBar;

    /// <summary>
    /// Object without a picture, whose vertical scale is the time left for the whole breakfast game: it shrinks while any guest waits, and with each mistake.
    /// At 0 the game is lost.
    /// </summary>
    public Node coinTimer = null!;

    /// <summary>By how much a mistake lowers the vertical scale of <see cref="coinTimer"/>.</summary>
    public float coinTimeReduce;

    /// <summary>
    /// Object whose vertical scale is the number of pennies in the till. Each mistake takes one out, and so does going on after a loss. The last guest pays
    /// none.
    /// </summary>
    public Node? till;

    private Customer[] _customers = [];
    private Vector2 _fullCoins;
    private Routine? _coinCountdown;
    private int _mistakes, _mistakesToLose = MistakesToLose;
    private float _startPennies;

    /// <summary>Number of the guest who has arrived last, counted from 1; 0 before the first has arrived.</summary>
    public int characterIndex { get; private set; }

    /// <summary>World position of the guest who has arrived last. Food that the player taps flies there. Null before the first has arrived.</summary>
    public Vector2? GuestPosition => characterIndex == 0 ? null : _customers[characterIndex - 1].Position;

    public void Character1() => Arrive(1);

    public void Character2() => Arrive(2);

    public void Character3() => Arrive(3);

    public void Character4() => Arrive(4);

    public void Character5() => Arrive(5);

    /// <summary>Stops the countdowns, and blocks serving until the next guest has arrived. Called when a guest leaves.</summary>
    public void CharacterOff()
    {
        StopTimer();
        manager.canPlay = false;
        manager.sceneObjecta?.Show();
        SetColliders(false);
    }

    public void StopTimer()
    {
        StopRoutines();
        audioManager?.StopPlayingAudio();
    }

    /// <summary>Hides all guests, their candles and their orders. Called when the player returns to the game after winning it, or skips it.</summary>
    public void SetOff()
    {
        foreach (Customer customer in _customers)
            customer.Leave();
        characterAni.Trigger("StopAnimation");
    }

    public void Restart()
    {
        StopTimer();
        characterIndex = _mistakes = 0;
        _mistakesToLose = MistakesToLose;
        coinTimer.Scale = _fullCoins;
        for (int i = 0; i < _customers.Length; i++)
        {
            _customers[i].Restart();
            totaltimeBar[i].Scale = totaltimeBar[i].Scale with { Y = startTimeBar };
        }

        UpdateTill();
        LetIn(1);
    }

    /// <summary>
    /// Continues a lost game with the guest who was being served: the candle is new, and three more mistakes are allowed. The loss itself counts as a mistake,
    /// because there is an achievement for a game without any.
    /// </summary>
    public void ContinueAfterLoss()
    {
        _mistakesToLose = ++_mistakes + MistakesToLose;
        UpdateTill();
        coinTimer.Scale = _fullCoins;
        Node candle = totaltimeBar[characterIndex - 1];
        candle.Scale = candle.Scale with { Y = startTimeBar };
        _customers[characterIndex - 1].ResetMood();
        Arrive(characterIndex);
    }

    /// <summary>How many of this food the guest who is being served still waits for.</summary>
    /// <param name="food">Name of the food's object, such as "tea".</param>
    public int CountOrdered(string food) => characterIndex == 0 ? 0 : _customers[characterIndex - 1].CountMissing(food);

    /// <summary>
    /// Gives food to the guest who is being served. What wasn't ordered counts as a mistake, unless the guest is just coming or leaving.
    /// </summary>
    /// <param name="food">Name of the food's object, such as "tea".</param>
    /// <returns>Whether it was ordered.</returns>
    public bool Serve(string food)
    {
        if (characterIndex == 0 || _customers[characterIndex - 1] is not { IsServed: false, Order.IsOn: true } customer)
            return false;
        bool isRight = customer.Serve(food);
        if (!isRight)
            CountMistake();
        else if (customer.IsServed)
            SendAway(customer);
        UpdateTill();
        return isRight;
    }

    protected override void Created()
    {
        _fullCoins = coinTimer.Scale;
        _startPennies = till?.Scale.Y ?? 0;
        _customers =
        [
            new(character1, orderProduct1, products1, 0.05f),
            new(character2, orderProduct2, products2, 0.07f),
            new(character3, orderProduct3, products3, 0.08f),
            new(character4, orderProduct4, products4, 0.1f),
            new(character5, orderProduct5, products5, 0.09f),
        ];
    }

    /// <summary>
    /// Pauses the breakfast when its window is closed. When the window is opened again, the guest who was being served comes in once more, with what is left of
    /// the order and the candle.
    /// </summary>
    protected override void Disabled()
    {
        StopTimer();
        manager.canPlay = false;
        if (characterIndex > 0)
            _customers[characterIndex - 1].Order.Hide();
    }

    /// <summary>Lets a guest come in. The guest can be served when <see cref="Arrive"/> is called, at the end of the animation.</summary>
    /// <param name="number">Number of the guest, from 1.</param>
    private void LetIn(int number)
    {
        _customers[number - 1].Place.Show();
        characterAni.Default = $"Character{number}"; // Also played when the window is opened again.
        characterAni.Trigger(characterAni.Default);
    }

    private void Arrive(int number)
    {
        manager.canPlay = true;
        manager.sceneObjecta?.Hide();
        SetColliders(true);
        characterIndex = number;

        Customer customer = _customers[number - 1];
        customer.Order.Show();
        audioManager?.StartPlayingAudio(0);
        Run(Countdown(totaltimeBar[number - 1], customer.BurnPerTick));
        _coinCountdown = Run(Countdown(coinTimer, CoinsPerTick));
    }

    private void SendAway(Customer customer)
    {
        customer.Order.Hide();
        if (characterIndex < _customers.Length)
        {
            customer.Leave();
            LetIn(characterIndex + 1);
            return;
        }

        // The last guest's place stays shown, with the candle on it, while the animation of the farewell plays.
        characterAni.Trigger("s");
        if (_mistakes == 0)
            manager.BaseLevelManager.CountForAchievement(9);
        manager.WinChecker();
    }

    private void CountMistake()
    {
        _coinCountdown?.Stop();
        coinTimer.Scale -= new Vector2(0, coinTimeReduce);
        if (++_mistakes == _mistakesToLose)
            manager.Lose(isTimeUp: false);
        else
            _coinCountdown = Run(Countdown(coinTimer, CoinsPerTick));
    }

    private IEnumerator<Wait?> Countdown(Node bar, float step)
    {
        while (bar.Scale.Y > 0)
        {
            if (!manager.ALplay)
            {
                audioManager?.audioSource?.Pause();
                yield return Wait.Until(() => manager.ALplay);
                audioManager?.audioSource?.Resume();
            }

            yield return Wait.Seconds(TickSeconds);
            bar.Scale -= new Vector2(0, step);
        }

        manager.Lose(isTimeUp: true);
    }

    private void UpdateTill() =>
        till?.Scale = till.Scale with { Y = Math.Max(0, _startPennies + _customers.SkipLast(1).Sum(static customer => customer.Paid) - _mistakes) };

    private void SetColliders(bool isOn)
    {
        foreach (Wyx_01_Mini_PC food in totalPlayer)
            food.colliderA?.IsOn = isOn;
    }
}
