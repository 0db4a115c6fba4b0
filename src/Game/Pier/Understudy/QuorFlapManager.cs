using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Quor_Common.Earn_Coins_P6;

/// <summary>
/// Understudy Flies: she hangs on a wire, a tap lifts her, and acts of painted scenery roll past. Here: a flight from its first tap to its end.
/// What comes when stands in QuorFlapManager.Acts.cs, the backdrops in QuorFlapManager.Backdrop.cs.
/// </summary>
public sealed partial class QuorFlapManager : Component, ISolvableGame
{
    private const int Flap = 0, Caught = 1, Crash = 2;

    private const float SecondsOfFall = 0.9f; // Seen before the panel comes, which quick taps would hit.

    public EarnedCoinsPuzzleManager? earnCoinManager;
    public SmallGameFrame? Stall;
    public AudioManager? audioManager;
    public Body? playerRb;
    public Costume? Wings;
    public Node? Bird, startPos, tapButton;
    public Label? coinText;
    public float jumpForce = 5.6f;
    public bool jump;
    public bool canClick; // A flight is under way.
    public int coinCount;

    private bool _isStarting;

    public static QuorFlapManager? Instance { get; private set; }

    public int Level => 0; // It goes on for ever.

    public int LevelCount => 0;

    public bool IsReady => !canClick && tapButton is { IsOn: true };

    public void OpenLevel(int level) => resetGame();

    public IEnumerable<SolutionTouch> Solve()
    {
        yield return SolutionTouch.Tap(tapButton!);
    }

    public void StartBird()
    {
        if (canClick || _isStarting)
            return;
        _isStarting = true;
        Run(TakeOff());
    }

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

    public void GameOver()
    {
        if (!canClick)
            return;
        audioManager?.StartPlayingAudio(Crash);
        Wings?.Slip();
        jump = canClick = false;
        stopPooling = true;
        mainParaSpeed = parallaxSpeed = 0;
        coinCurrentCount = obstacleCurrentCount = currentStage = 0;
        StopRoutines();
        Later(SecondsOfFall, () =>
        {
            MixActs();
            earnCoinManager?.ShowCurrentPuzzleRestartPanel();
        });
    }

    public void IncreaseCoinCount(Node star)
    {
        if (!star.IsOn)
            return;
        audioManager?.StartPlayingAudio(Caught);
        coinCount++;
        coinText?.Text = $"{coinCount}";
        earnCoinManager?.GiveCoinsRuntime(1, star);
        if (coinCount % coinsPerStage == 0 && currentStage <= LastStage && currentStage + 1 < speedStages.Count)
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
        audioManager?.StartPlayingAudio(Flap);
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
