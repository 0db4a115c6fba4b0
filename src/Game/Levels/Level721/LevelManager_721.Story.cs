namespace Quor_Common.Quor_Level_721;

// The saved steps of the level, and how each is restored when the player returns.
public sealed partial class LevelManager_721
{
    protected internal override IEnumerable<StoryStep> Story =>
    [
        new("Game0", () => Game_0.Hide()),
        new("BaseSolvingCompleted", ReturnToStore, IsFromScene: true),
        new("MiniGameON", ReturnToTrolley),
        new("CollectKey", () => Give(Thing.Key), IsFromScene: true),
        new("CanFire", ReturnToStriker),
        new("FireSpidy", ReturnToFire, IsFromScene: true),
        new("BG2SolvingCompleted", ReturnToLens),
        new("Scene0", ReturnToTalk),
        new("BG3SolvingCompleted", () => AllowPlay(Part.Drawer), IsFromScene: true),
        new("CollectPendant", () => Give(Thing.Prism), IsFromScene: true),
        new("ArrowHit", ReturnToPost, IsFromScene: true),
        new("puzzleCompleted", ReturnToMeter),
        new("MiniCompleted", ReturnToCauseway),
        new("TaskOneCompleted", TaskOneCompleted, IsFromScene: true),
        new("TaskTwoCompleted", () => ReturnToEnding(1, LevelEndInvoke), IsFromScene: true),
        new("LevelEndInvoke", LevelEndInvoke, IsFromScene: true),
    ];

    private void ReturnToStore()
    {
        CompletePuzzleHints(Hint.StoreLock, Hint.Store, Hint.OilCan);
        AllowPlay(Part.Store);
    }

    private void ReturnToTrolley()
    {
        if (!WasSaved("MiniCompleted"))
            MINI();
    }

    private void ReturnToCauseway()
    {
        PlayOnce(Part.Departure); // If the player left while the trolley was on its way.
        TaskOneCompleted();
        if (!WasSaved("BG3"))
            BaseLevelManager.ChangeToBG(Causeway);
    }

    /// <summary>Starts the dialogue in the gallery anew, if the player left the level in its middle.</summary>
    private void ReturnToTalk()
    {
        if (!WasSaved("BG2Enter") && BaseLevelManager.CurrentBGIndex == Gallery)
            Scenes.Find<OnCutScene>(Node)!.Pannel.Show();
    }

    private void ReturnToLens()
    {
        CompletePuzzleHints(Hint.Lens, Hint.LensHouse, Hint.Crank);
        AllowPlay(Part.LensHouse);
    }

    private void ReturnToPost()
    {
        CompleteHints(Hint.Fire);
        AllowPlay(Part.FarPost);
    }

    private void ReturnToMeter()
    {
        CompleteHints(Hint.Coin);
        if (!IsPlayed(Part.Meter, 1))
            OpenCloseUpAndPlay(View.Meter, Part.Meter, 1);
    }

    /// <summary>
    /// Allows the player to open the box with the flint wheel. If they have struck the wheel already, also lights the chandelier, because older versions saved
    /// no flag for that.
    /// </summary>
    private void ReturnToStriker()
    {
        AllowStriker();
        if (IsPlayed(Part.Striker))
            ReturnToFire();
    }

    private void ReturnToFire()
    {
        CompleteHints(Hint.Striker);
        AllowPlay(Part.Arms, 1);
    }
}
