using System.Numerics;
using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// A gift on the map of a chapter's levels. It can be opened once, after the player has completed a certain level. <see cref="MysterBoxManager"/> pays its
/// contents.
/// </summary>
public sealed class MapPresent : PlayerDataView
{
    private const float LockedAlpha = 0.55f;
    private const string OpenClip = "open"; // Its last frame is what an opened gift looks like.

    /// <summary>The number by which saved games remember that the gift was taken. Never change it, and never use it for another gift.</summary>
    public int Id;

    /// <summary>The level that must be completed first, counted from 1 within the chapter.</summary>
    public int AfterLevel;

    /// <summary>
    /// Where the message that names the level to complete first is shown, in world units from the map's middle, to the right and up. Its text begins there,
    /// and runs towards the middle.
    /// </summary>
    public Vector2 MessagePosition;

    public bool IsReached => Hub.levelData[UtilityData.CurrentCategory]?.LevelCompleted.ElementAtOrDefault(AfterLevel - 1) == UtilityData.COMPLETED_STATE;

    public bool IsTaken => Hub.gameData.TakenFromMap.Contains(Id);

    private Animator? Animator => Node.Get<Animator>();

    /// <summary>Marks the gift as taken, and plays how it opens. Call this in the same <see cref="DataManager.SaveTogether"/> that pays its contents.</summary>
    public void Take()
    {
        Hub.gameData.TakenFromMap.Add(Id);
        Hub.AfterSave(() =>
        {
            Animator?.Play(OpenClip);
            Draw();
        });
    }

    protected override void Draw()
    {
        Node.Alpha = IsReached || IsTaken ? 1 : LockedAlpha;
        if (!IsTaken)
            return;
        Node.Get<Button>()?.Interactable = false;
        if (Animator is { Playing: null })
            Animator.JumpToEnd(OpenClip);
    }
}
