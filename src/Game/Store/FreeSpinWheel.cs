using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>The page with the wheel of fortune on which players win gold. They have some free turns each day.</summary>
public sealed class FreeSpinWheel : WheelPage
{
    private const float RetrySeconds = 10; // Seconds until the server is asked again if it hasn't answered.
    private const int LargeWin = 20; // In gold, without an upgrade. The captain has a special line for wins from this amount on.

    // Text keys of what the captain says after smaller wins, in turn.
    private static readonly string[] _smallWinLines = ["Wheel_Fair", "Wheel_Poor", "Wheel_Stands", "Wheel_Word"];

    // Angles at which the wheel can stop, in degrees. Those in RareAngles come with rareProbability (0 to 1) only.
    public List<float> SectorsAngles = [45, 90, 135, 225, 270, 360];
    public List<float> RareAngles = [180, 315];
    public float rareProbability = 0.0001f;

    /// <summary>The amounts of gold on the wheel, clockwise. The first stands at the marker before the wheel's first turn.</summary>
    public List<Label> FreeSpintexts = [];

    /// <summary>The countdown to the next free turns. Shown in place of the button while the player has none.</summary>
    public Node? SpinOverCountdown;
    public Label? SpinOverCountdownText;

    /// <summary>
    /// Offers a turn for watching an ad. Shown while the player has no free turn, and only if <see cref="GameData.cheated"/> says that their clock has gone
    /// back.
    /// </summary>
    public Node? cheatedAds;

    /// <summary>The offers of the three upgrades, which multiply all wins by 2, 4 and 8. Only those above the player's own upgrade are shown.</summary>
    public List<Node> Upgrades = [];

    /// <summary>The wheel's rims for the upgrades that multiply wins by 2, 4 and 8. Only that of the player's own upgrade is shown.</summary>
    public List<Node> UpgradedSpinWheels = [];

    /// <summary>Page that sells the upgrades, which multiply all wins.</summary>
    public Node? UpgradePanel;

    /// <summary>Plays a sound when an upgrade was bought.</summary>
    public Speaker? LevelUpgradeManager;

    /// <summary>The character who looks after the wheel and comments on the wins.</summary>
    public Shopkeeper? Captain;
    public CollectEffect? GoldCoinCollectEffect;

    private double _nextTurnsTime; // When to ask the server for new turns, as a value of Time.RealNow.
    private bool _isAsking, _isServerSilent;

    /// <summary>By how much the player's upgrade multiplies all wins: 2, 4 or 8; 1 without an upgrade.</summary>
    private static int Multiplier => Hub.gameData.FreeSpinIndex is > 0 and <= 3 and int level ? 1 << level : 1;

    public void OpenFreeSpinWheel() => Node.Show();

    /// <summary>Opens the page that sells upgrades and turns, unless the wheel is still turning.</summary>
    public void OpenUpgradePanel()
    {
        if (!MustStay)
            UpgradePanel?.Show();
    }

    public void RotateWheel()
    {
        if (!Hub.HasFreeSpin || Wheel is not { IsTurning: false })
            return;
        Hub.gameData.achievementData.FreeSpinWheelCount++;
        Hub.SaveGameData();
        AchievementManager.Instance.Alive()?.CommonAchievements_47();
        WinHighlight?.JumpToEnd("shine");
        float angle = GetRandomAngle();
        Wheel.Turn(angle, () => GiveAwardByAngle(angle));
        Captain?.Say("Wheel_Turning");
        UpdateUI();
    }

    public void ShowAdsForSpinWheel()
    {
        Hub.gameData.RewardedAdID = AdPurpose.Spin;
        UtilityClass.AnalyticsRewardedBtnFreeSpinWheelClicked();
        RewardedIntertitialAds.instance.ShowRewardedIntertitialAdsCorForStore();
    }

    /// <summary>
    /// Chooses at random where the wheel will stop: an angle in degrees, as <see cref="TurningWheel.Turn"/> takes it. Those in <see cref="RareAngles"/> are
    /// rarely chosen.
    /// </summary>
    public float GetRandomAngle()
    {
        List<float> angles = App.Random.NextSingle() < rareProbability ? RareAngles : SectorsAngles;
        return angles[App.Random.Next(angles.Count)];
    }

    public void UpdateUI()
    {
        ShowPurse();
        ShowCounters();
        ShowTurns();
    }

    public void OnFreeSpinUpgraded()
    {
        LevelUpgradeManager?.Play();
        UpgradePanel?.Hide();
        UpdateUI();
    }

    protected override void Enabled()
    {
        base.Enabled();
        Hub.OnUIUpdate += UpdateUI;
        Hub.OnFreeSpinUpgraded += OnFreeSpinUpgraded;
        Hub.WatchAdSpin += UpdateUI;
        UpdateUI();
        Captain?.Say(Hub.HasFreeSpin ? "Wheel_Order" : "Wheel_Anchor");
    }

    protected override void Disabled()
    {
        base.Disabled();
        if (!Hub.Exists())
            return;
        Hub.OnUIUpdate -= UpdateUI;
        Hub.OnFreeSpinUpgraded -= OnFreeSpinUpgraded;
        Hub.WatchAdSpin -= UpdateUI;
    }

    protected override void EachFrameLate()
    {
        if (Hub.HasFreeSpin)
            return;
        double left = _nextTurnsTime - Time.RealNow;
        SpinOverCountdownText?.Text = _isServerSilent
            ? LocalizationManager.Localize("Wheel_Clock")
            : UtilityClass.SecondsToHoursFormat((int)Math.Max(0, Math.Ceiling(left)));
        if (left <= 0)
            AskForTurns();
    }

    private void ShowTurns()
    {
        for (int i = 0; i < FreeSpintexts.Count; i++)
            FreeSpintexts[i].Text = $"{UtilityData.spinWheelTextValue[i] * Multiplier}";

        bool isTurning = Wheel is { IsTurning: true }, hasSpin = Hub.HasFreeSpin;
        int left = Hub.gameData.FreeSpinCount + (Hub.gameData.FreeSpinBought ? 1 : 0);
        SpinWheelText?.Text = $"{left}";
        SpinWheelButton?.Node.IsOn = hasSpin && !isTurning;
        SpinOverCountdown?.IsOn = !hasSpin;
        cheatedAds?.IsOn = !hasSpin && Hub.gameData.cheated;
        for (int i = 0; i < Upgrades.Count; i++)
            Upgrades[i].IsOn = Hub.gameData.FreeSpinIndex <= i;
        for (int i = 0; i < UpgradedSpinWheels.Count; i++)
            UpgradedSpinWheels[i].IsOn = Hub.gameData.FreeSpinIndex == i + 1;
        if (!hasSpin)
            AskForTurns();
    }

    private void GiveAwardByAngle(float angle)
    {
        int field = (int)MathF.Round((360 - angle) / 45) % 8;
        int gold = UtilityData.spinWheelTextValue[field] * Multiplier;
        Hub.UseFreeSpin(gold);
        UtilityClass.FreeSpinWheelSlot($"{gold}");

        if (gold >= LargeWin * Multiplier)
            Captain?.Say("Wheel_Rich", "glad");
        else
            Captain?.Say(_smallWinLines[Hub.gameData.achievementData.FreeSpinWheelCount % _smallWinLines.Length]);
        WinHighlight?.Play("shine");
        GoldCoinCollectEffect?.ScaleAndMove(Hub.InvokeUIUpdate, gold); // The counter is updated when the coins have arrived.
        ShowTurns();
    }

    /// <summary>
    /// Asks the server whether new free turns are due, and sets the countdown to the next ones. Without an answer, asks again after some seconds.
    /// </summary>
    private async void AskForTurns()
    {
        if (_isAsking)
            return;
        _isAsking = true;
        TimeSpan? left = await Hub.RefillFreeSpins();
        _isAsking = false;
        if (!this.Exists())
            return;
        _isServerSilent = left == null;
        _nextTurnsTime = Time.RealNow + (left?.TotalSeconds ?? RetrySeconds);
        if (left == TimeSpan.Zero)
            Captain?.Say("Wheel_Order");
    }
}
