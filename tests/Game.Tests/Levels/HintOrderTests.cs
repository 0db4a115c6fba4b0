using Quor_Common;

namespace Game.Tests.Levels;

/// <summary>The next hint in a close-up or panel when the player has done things in another order than the walkthrough.</summary>
public sealed class HintOrderTests
{
    /// <param name="shown">Objects that the player has uncovered.</param>
    /// <param name="done">Hints of what the player has done, the last of them in the close-up or panel that is open.</param>
    /// <param name="expected">The hint that must come next.</param>
    [Theory]
    [InlineData(723, "ToCabins", "frame anemone-half first-half", "feather")] // The mirror's other half lies in a clam, which is tickled with the feather.
    [InlineData(724, "Z1/Penny", "strap book", "penny")]
    [InlineData(726, "ToGuardhouse ToParade ToArmoury", "broom wreath sweep stone large-wheel store search give-orders card read-card", "armoury")]
    public void Hints_lead_to_what_was_left_out(int level, string shown, string done, string expected)
    {
        using var game = new BuiltLevel(level);
        BaseHintManager hints = game.Level.BaseHintManager!;
        foreach (string name in shown.Split(' '))
            game.Player.Find(name)!.Show();
        foreach (string name in done.Split(' '))
        {
            HintClueObjects hint = hints.HintClueObjects.Find(hint => hint.Name == name)!;
            hints.CompleteGivenHints(hint.UniqueID);
            hints.OnHintObjectClicked(hint);
        }

        if (level == 724)
            hints.ShowZoomShotHint();
        else
            hints.ShowInnerPanelHint();
        Assert.Equal(expected, hints.GetHintClueObject(hints.HintIndex)!.Name);
    }
}
