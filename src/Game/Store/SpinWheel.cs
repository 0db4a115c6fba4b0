using Engine;

namespace Korb_Mirel;

/// <summary>The page with the wheel of fortune whose turns are bought. The player wins hints, skips of puzzles, and walkthroughs.</summary>
public sealed class SpinWheel : WheelPage
{
    /// <summary>
    /// What the player wins when the wheel stops at an angle, in degrees clockwise from how it stands at first. At 180 and 225, nothing is won and no turn is
    /// used up, but an offer of hints is shown. At 360, the player wins a mixed prize, which they collect on <see cref="SlotMachine"/>.
    /// </summary>
    private static readonly Dictionary<int, (int Hints, int Skips, int Walkthroughs)> _fields = new()
    {
        [45] = (5, 0, 0),
        [90] = (7, 0, 0),
        [135] = (4, 0, 0),
        [270] = (0, 0, 2),
        [315] = (0, 5, 0),
    };

    public List<float> SectorsAngles = [45, 90, 135, 180, 225, 270, 315, 360];

    /// <summary>The offer of more turns. Shown while the player has none.</summary>
    public Node? BuySpin;

    /// <summary>Offers of 16 and of 48 hints. The first is shown when the wheel stops at 180 degrees, the second at 225.</summary>
    public Node? Hint12Buy, Hint38Buy;

    /// <summary>The panel with the mixed prize. The player gets the prize when the panel or the page closes, or at the next start of the game.</summary>
    public Node? SlotMachine;

    public void OpenSpinWheel() => Node.Show();

    /// <summary>Gives the player the mixed prize, and closes its panel. A second call gives nothing.</summary>
    public void CollectSlotMachine()
    {
        SlotMachine?.Hide();
        Hub.CollectMixedPrize();
        UpdateUI();
    }

    public void RotateWheel()
    {
        CollectSlotMachine();
        if (Hub.gameData.SpinCount < 1 || Wheel is not { IsTurning: false })
            return;
        WinHighlight?.JumpToEnd("shine");
        HideOffers();
        float angle = SectorsAngles[App.Random.Next(SectorsAngles.Count)];
        Wheel.Turn(angle, () => GiveAwardByAngle((int)angle));
        UpdateUI();
    }

    public void UpdateUI()
    {
        ShowPurse();
        SpinWheelText?.Text = $"{Math.Max(0, Hub.gameData.SpinCount)}";
        SpinWheelButton?.Node.IsOn = Hub.gameData.SpinCount > 0 && Wheel is not { IsTurning: true };
        BuySpin?.IsOn = Hub.gameData.SpinCount < 1;
    }

    protected override void Enabled()
    {
        base.Enabled();
        Hub.OnUIUpdate += UpdateUI;
        HideOffers();
        UpdateUI();
    }

    protected override void Disabled()
    {
        base.Disabled();
        if (!Hub.Exists())
            return;
        Hub.OnUIUpdate -= UpdateUI;
        CollectSlotMachine();
    }

    private void HideOffers()
    {
        Hint12Buy?.Hide();
        Hint38Buy?.Hide();
    }

    private void GiveAwardByAngle(int angle)
    {
        WinHighlight?.Play("shine");
        if (_fields.TryGetValue(angle, out (int Hints, int Skips, int Walkthroughs) present))
            Hub.UsePaidSpin(present.Hints, present.Skips, present.Walkthroughs);
        else if (angle == 360)
            ShowSlotMachine();
        else
            (angle == 180 ? Hint12Buy : Hint38Buy)?.Show();
        UpdateUI();
    }

    private void ShowSlotMachine()
    {
        Hub.PromiseMixedPrize();
        SlotMachine?.Show();
    }
}
