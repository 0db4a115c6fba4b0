using Engine;
using Quor_Common;

namespace Korb_Mirel;

/// <summary>
/// What barrows have beside a <see cref="SmallGameFrame"/>: a counter for the player's stars, and levels that are marked as completed. Barrows are the small
/// games that are downloaded when the player opens them.
/// </summary>
public sealed class BarrowFrame : PlayerDataView
{
    public EarnedCoinsPuzzleManager? Host;
    public Label? Stars; // How many stars the player has.
    public Node? StarSign; // Icon of this counter, to which stars fly that the player has won.

    /// <summary>Raised when a level is marked as completed, so that the game opens the next one.</summary>
    public SceneEvent OnNext { get; } = new();

    /// <summary>Marks the level as completed and goes on to the next one. Scenes call it when the player has taken the reward.</summary>
    public void GoOn()
    {
        Host!.SaveMiniGameCompletedNew(Node.Scene!.Find<ISolvableGame>()!.Level - 1);
        Hub.SaveGameData();
        OnNext.Raise();
    }

    protected override void Started() => Run(SetFlightTarget());

    protected override void Draw() => Stars?.Text = $"{Hub.gameData.TotalStarCount}";

    /// <summary>
    /// Waits until the overlay with the win panel is loaded. From then on, the stars that a win pays fly to this game's own counter, <see cref="StarSign"/>.
    /// </summary>
    private IEnumerator<Wait?> SetFlightTarget()
    {
        yield return Wait.Until(() => Host?.EarnCoinManager != null);
        foreach (CollectEffect flight in Host!.EarnCoinManager!.Node.FindAll<CollectEffect>())
            flight.targetPosition = StarSign;
    }
}
