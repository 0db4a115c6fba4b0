using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>Captain Stint's wheel. He gives an order, and the wheel decides how many pennies it is: some turns each day.</summary>
public sealed class FreeSpinWheel : PursePage
{
    private const float AskAgain = 10; // Seconds.
    private const int Poor = 4, Rich = 20; // Up to here, and from here on, Stint remarks on it.

    // Angles that the wheel may stop at. With the fields that are to come seldom by themselves, their chance can be set.
    public List<float> SectorsAngles = [45, 90, 135, 225, 270, 360];
    public List<float> RareAngles = [180, 315];
    public float rareProbability = 0.0001f;

    public TurningWheel? Wheel;

    /// <summary>The numbers on it, clockwise from the marker.</summary>
    public List<Label> FreeSpintexts = [];

    public Button? SpinWheelButton;
    public Label? SpinWheelText;

    /// <summary>In place of the button, while there are no turns.</summary>
    public Node? SpinOverCountdown;
    public Label? SpinOverCountdownText;

    /// <summary>A turn for a card, offered to those whose clock went back.</summary>
    public Node? cheatedAds;

    /// <summary>The three better wheels on offer. Who has one is offered only what is better still.</summary>
    public List<Node> Upgrades = [];

    /// <summary>What they look like: each has a rim of its own.</summary>
    public List<Node> UpgradedSpinWheels = [];

    /// <summary>Where they are sold.</summary>
    public Node? UpgradePanel;

    public Speaker? LevelUpgradeManager;

    /// <summary>Shines on the field that has won.</summary>
    public Animator? Shine;

    public Keeper? Captain;
    public CollectEffect? GoldCoinCollectEffect;

    private double _refill; // When there are new turns, by the time that this run counts.
    private bool _isAsking, _isClockSilent;
    private bool _wasPoor; // Stint says the same only once in a row.

    /// <summary>Bought wheels pay more.</summary>
    private static int Times => Hub.gameData.FreeSpinIndex is > 0 and <= 3 and int level ? 1 << level : 1;

    public void OpenFreeSpinWheel() => Node.Show();

    /// <summary>Nobody leaves a turning wheel.</summary>
    public void CloseSpinWheel()
    {
        if (Wheel is not { IsTurning: true })
            Node.Hide();
    }

    protected override void LeaveForStore() => CloseSpinWheel();

    public void RotateWheel()
    {
        if (!Hub.HasFreeSpin || Wheel is not { IsTurning: false })
            return;
        Hub.gameData.achievementData.FreeSpinWheelCount++;
        Hub.SaveGameData();
        AchievementManager.Instance.Alive()?.CommonAchievements_47();
        Shine?.JumpToEnd("shine");
        float angle = GetRandomAngle();
        Wheel.Turn(angle, () => GiveAwardByAngle(angle));
        Captain?.Say("Wheel_Turning");
        UpdateUI();
    }

    public void ShowAdsForSpinWheel()
    {
        Hub.gameData.RewardedAdID = CardPurpose.Spin;
        UtilityClass.AnalyticsRewardedBtnFreeSpinWheelClicked();
        RewardedIntertitialAds.instance.ShowRewardedIntertitialAdsCorForStore();
    }

    public float GetRandomAngle()
    {
        List<float> angles = App.Random.NextSingle() < rareProbability ? RareAngles : SectorsAngles;
        return angles[App.Random.Next(angles.Count)];
    }

    public void UpdateUI()
    {
        ShowPurse();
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
        Hub.OnUIUpdate += UpdateUI;
        Hub.OnFreeSpinUpgraded += OnFreeSpinUpgraded;
        Hub.WatchAdSpin += UpdateUI;
        UpdateUI();
        Captain?.Say(Hub.HasFreeSpin ? "Wheel_Order" : "Wheel_Anchor");
    }

    protected override void Disabled()
    {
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
        double left = _refill - Time.RealNow;
        SpinOverCountdownText?.Text = _isClockSilent ? LocalizationManager.Localize("Wheel_Clock") : UtilityClass.SecondsToHoursFormat((int)Math.Max(0, Math.Ceiling(left)));
        if (left <= 0)
            AskForTurns();
    }

    private void ShowTurns()
    {
        for (int i = 0; i < FreeSpintexts.Count; i++)
            FreeSpintexts[i].Text = $"{UtilityData.spinWheelTextValue[i] * Times}";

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
        int gold = UtilityData.spinWheelTextValue[field] * Times;
        Hub.UseFreeSpin(gold);
        UtilityClass.FreeSpinWheelSlot($"{gold}");

        int plain = gold / Times;
        _wasPoor = plain <= Poor && !_wasPoor;
        Captain?.Say(_wasPoor ? "Wheel_Poor" : plain >= Rich ? "Wheel_Rich" : "Wheel_Fair", plain >= Rich ? "glad" : "calm");
        Shine?.Play("shine");
        GoldCoinCollectEffect?.ScaleAndMove(Hub.InvokeUIUpdate, gold); // The purse is drawn when they have arrived.
        ShowTurns();
    }

    private async void AskForTurns()
    {
        if (_isAsking)
            return;
        _isAsking = true;
        TimeSpan? left = await Hub.AskForFreeSpins();
        _isAsking = false;
        if (!this.Exists())
            return;
        _isClockSilent = left == null;
        _refill = Time.RealNow + (left?.TotalSeconds ?? AskAgain);
        if (left == TimeSpan.Zero)
            Captain?.Say("Wheel_Order");
    }
}
