using Engine;
using Quor_Common;

namespace Korb_Mirel;

/// <summary>What the games that come when called have in common beyond a stall: they show the player's stars themselves, and mark each level that is won.</summary>
public sealed class BarrowFrame : PlayerDataView
{
    public EarnedCoinsPuzzleManager? Host;
    public Label? Stars;
    public Node? StarSign; // Where those that are won fly to.

    /// <summary>The level is marked; now the game may open the next one.</summary>
    public SceneEvent OnNext { get; } = new();

    /// <summary>For the host, when the player has taken what was won.</summary>
    public void GoOn()
    {
        Host!.SaveMiniGameCompletedNew(Node.Scene!.Find<ISolvableGame>()!.Level - 1);
        Hub.SaveGameData();
        OnNext.Raise();
    }

    protected override void Started() => Run(SetFlightTarget());

    protected override void Draw() => Stars?.Text = $"{Hub.gameData.TotalStarCount}";

    private IEnumerator<Wait?> SetFlightTarget()
    {
        yield return Wait.Until(() => Host?.EarnCoinManager != null);
        foreach (CollectEffect flight in Host!.EarnCoinManager!.Node.FindAll<CollectEffect>())
            flight.targetPosition = StarSign;
    }
}
