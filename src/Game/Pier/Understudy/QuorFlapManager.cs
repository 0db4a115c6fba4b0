using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Quor_Common.Earn_Coins_P6;

/// <summary>
/// The small game Understudy Flies. A monkey in a bird's costume flies across a stage; each tap lifts her a little, and then she falls again. Painted
/// scenery rolls towards her. Each paper star that she touches pays a star; the flight ends when she hits anything else.
/// </summary>
public sealed partial class QuorFlapManager : Component, ISolvableGame
{
    private const int FlapSound = 0, StarSound = 1, CrashSound = 2;
    private const float SecondsOfFall = 0.9f; // Between a crash and the panel that follows. Otherwise, taps that were meant for the flight would hit the panel.

    public EarnedCoinsPuzzleManager? earnCoinManager;
    public SmallGameFrame? Stall;
    public AudioManager? audioManager;
    public Body? playerRb; // The monkey's body.
    public Costume? Wings;
    public Node? Bird, startPos, tapButton; // The monkey, the place where she begins, and the area in which a tap begins the flight.
    public Label? coinText;
    public float jumpForce = 5.6f; // Units per second at which the monkey rises after a tap.
    public bool jump; // Whether the player has tapped since the last step of the physics, or the flight has just begun.
    public bool canClick; // Whether the monkey is flying.
    public int coinCount; // Paper stars that were collected in this flight.

    private bool _isStarting; // Whether the flight begins in a moment, since the player has tapped.

    /// <summary>The game that was opened last. Null before the first one. It may be closed already, so use <c>Alive()</c>, which returns null then.</summary>
    public static QuorFlapManager? Instance { get; private set; }

    public int Level => 0; // The game has no levels.

    public int LevelCount => 0;

    public bool IsReady => !canClick && tapButton is { IsOn: true };

    public void OpenLevel(int level) => resetGame();

    public IEnumerable<SolutionTouch> Solve()
    {
        yield return SolutionTouch.Tap(tapButton!);
    }

    /// <summary>Begins a flight. Called by the tap on the stage.</summary>
    public void StartBird()
    {
        if (canClick || _isStarting)
            return;
        _isStarting = true;
        Run(TakeOff());
    }

    /// <summary>Prepares the next flight: the monkey is back at her place, and the stage is empty. The next tap begins the flight.</summary>
    public void resetGame()
    {
        StopRoutines();
        _isStarting = false;
        canClick = false;
        ClearPools();
        currentStage = coinCount = 0;
        coinText?.Text = "0";
        mainParaSpeed = WaitingSpeed;
        playerRb!.Kind = BodyKind.Static;
        playerRb.Velocity = Vector2.Zero;
        Bird!.Position = startPos!.Position;
        Bird.Turn = 0;
        Wings?.PutOn();
        tapButton?.Show();
    }

    /// <summary>Ends the flight, since the monkey has hit something. A moment later, the panel opens that offers another one.</summary>
    public void GameOver()
    {
        if (!canClick)
            return;
        audioManager?.StartPlayingAudio(CrashSound);
        Wings?.Slip();
        jump = canClick = false;
        stopPooling = true;
        mainParaSpeed = parallaxSpeed = 0;
        coinCurrentCount = obstacleCurrentCount = currentStage = 0;
        StopRoutines();
        Later(SecondsOfFall, () =>
        {
            ShuffleActs();
            earnCoinManager?.ShowCurrentPuzzleRestartPanel();
        });
    }

    /// <summary>
    /// Pays a star for a paper star that the monkey has touched, unless it was collected before. That also counts while she falls after a crash. After every
    /// <see cref="coinsPerStage"/> of them, the game gets faster, up to the last of <see cref="speedStages"/>.
    /// </summary>
    public void IncreaseCoinCount(Node star)
    {
        if (!star.IsOn)
            return;
        audioManager?.StartPlayingAudio(StarSound);
        coinCount++;
        coinText?.Text = $"{coinCount}";
        earnCoinManager?.GiveCoinsRuntime(1, star);
        if (coinCount % coinsPerStage == 0 && currentStage + 1 < speedStages.Count)
        {
            currentStage++;
            stopPooling = true;
        }

        ShowCoinEffect(star);
    }

    protected override void Started()
    {
        Instance = this;
        (Bird!.Get<QuorFlapIdentity>() ?? Bird.Add<QuorFlapIdentity>()).objIdentity = QuorFlapEnum.player;
        RememberBackdrop();
        resetGame();
        musicAudio?.StartPlayingAudio(NightMusic);
    }

    protected override void EachFrame()
    {
        if (canClick && App.Pointer is { WasPressed: true, Position: { } place } && Stall?.IsUncovered(place) != false)
            jump = true;
    }

    protected override void EachStep()
    {
        if (!jump)
            return;
        jump = false;
        audioManager?.StartPlayingAudio(FlapSound);
        Wings?.Flap();
        playerRb!.Velocity = new Vector2(0, jumpForce);
    }

    private IEnumerator<Wait?> TakeOff()
    {
        playerRb!.Kind = BodyKind.Dynamic;
        yield return Wait.Seconds(0.1f);
        _isStarting = false;
        playerRb.KeepsUpright = true;
        tapButton?.Hide();
        jump = canClick = true;
        stopPooling = false;
        mainParaSpeed = FirstSpeed;
        parallaxSpeed = 2;
        Run(Spawn());
    }
}
