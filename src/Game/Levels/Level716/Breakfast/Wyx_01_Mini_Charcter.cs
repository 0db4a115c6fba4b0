using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_716;

/// <summary>
/// The guests: who stands at the counter, what is still missing from the order, and how long the guest's candle and everybody's pennies last.
/// The animator leads them in and out and says when one has arrived.
/// </summary>
public sealed class Wyx_01_Mini_Charcter : Component
{
    private const float TickSeconds = 0.1f;
    private const float CoinStep = 0.01f;
    private const int MistakesToLose = 3;

    // Each guest's place at the counter, order, and what is still missing from it: things named like the food that they ask for.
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

    /// <summary>Ticks while a guest waits.</summary>
    public AudioManager? audioManager;
    public List<Wyx_01_Mini_PC> totalPlayer = [];
    public Animator characterAni = null!;

    /// <summary>One for each guest. Their height is the time that is left.</summary>
    public List<Node> totaltimeBar = [];

    /// <summary>The height of a full one.</summary>
    public float startTimeBar;

    /// <summary>Runs down with every guest, and faster with mistakes.</summary>
    public Node coinTimer = null!;
    public float coinTimeReduce;

    /// <summary>Its height is what the guests have paid, in pennies. The last one has none.</summary>
    public Node? till;

    private Customer[] _customers = [];
    private Vector2 _fullCoins;
    private Routine? _coinCountdown;
    private int _mistakes, _mistakesToLose = MistakesToLose;
    private float _change;

    /// <summary>How many have come; the last of them is being served.</summary>
    public int characterIndex { get; private set; }

    /// <summary>Where the guest stands who is being served.</summary>
    public Vector2? GuestPosition => characterIndex == 0 ? null : _customers[characterIndex - 1].Position;

    public void Character1() => Arrive(1);

    public void Character2() => Arrive(2);

    public void Character3() => Arrive(3);

    public void Character4() => Arrive(4);

    public void Character5() => Arrive(5);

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

    /// <summary>Everybody goes.</summary>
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

        ShowPay();
        _customers[0].Place.Show();
        characterAni.Trigger("Character1");
    }

    /// <summary>After a loss, with the guest who was being served. To lose is a mistake too, so this isn't a flawless service any more.</summary>
    public void LightNewCandles()
    {
        _mistakesToLose = ++_mistakes + MistakesToLose;
        coinTimer.Scale = _fullCoins;
        Node candle = totaltimeBar[characterIndex - 1];
        candle.Scale = candle.Scale with { Y = startTimeBar };
        _customers[characterIndex - 1].CalmDown();
        Arrive(characterIndex);
    }

    /// <returns>Whether the guest has asked for it.</returns>
    public bool Serve(string food)
    {
        if (characterIndex == 0)
            return false;
        Customer customer = _customers[characterIndex - 1];
        bool isRight = customer.Take(food);
        if (!isRight)
            CountMistake();
        else if (customer.IsServed)
            Farewell(customer);
        ShowPay();
        return isRight;
    }

    protected override void Created()
    {
        _fullCoins = coinTimer.Scale;
        _change = till?.Scale.Y ?? 0;
        _customers =
        [
            new(character1, orderProduct1, products1, 0.05f),
            new(character2, orderProduct2, products2, 0.07f),
            new(character3, orderProduct3, products3, 0.08f),
            new(character4, orderProduct4, products4, 0.1f),
            new(character5, orderProduct5, products5, 0.09f),
        ];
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
        Run(Countdown(totaltimeBar[number - 1], customer.Haste));
        _coinCountdown = Run(Countdown(coinTimer, CoinStep));
    }

    private void Farewell(Customer customer)
    {
        customer.Order.Hide();
        if (characterIndex < _customers.Length)
        {
            customer.Leave();
            _customers[characterIndex].Place.Show();
            characterAni.Trigger($"Character{characterIndex + 1}");
            return;
        }

        // The last candle burns on.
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
            manager.Lose();
        else
            _coinCountdown = Run(Countdown(coinTimer, CoinStep));
    }

    private IEnumerator<Wait?> Countdown(Node bar, float step)
    {
        while (bar.Scale.Y > 0)
        {
            yield return Wait.Until(() => manager.ALplay);
            yield return Wait.Seconds(TickSeconds);
            bar.Scale -= new Vector2(0, step);
        }

        manager.Lose();
    }

    private void ShowPay() =>
        till?.Scale = till.Scale with { Y = Math.Max(0, _change + _customers.SkipLast(1).Sum(static customer => customer.Paid) - _mistakes) };

    private void SetColliders(bool isOn)
    {
        foreach (Wyx_01_Mini_PC food in totalPlayer)
            food.colliderA?.IsOn = isOn;
    }
}
