using Engine;

namespace Quor_Common.Quor_Level_722;

/// <summary>
/// A toll rat owes Bea 999 sprats, and follows bread. What brings the story back is in LevelManager_722.Story.cs, the cut-scenes are in
/// LevelManager_722.Cutscenes.cs.
/// </summary>
public sealed partial class LevelManager_722 : LevelScript
{
    // The rat runs, is off to the scales, and climbs into a pan.
    private const int Rush = 0, Follow = 2, Stroll = 3, Climb = 4;

    // What the scales do with a crust, and with a rat.
    private const int TakeCrust = 2, TipOver = 3;

    private const int CutRope = 0, Drink = 1;

    public Animator Pans = null!;

    public bool IsClueViewed { get; private set; }
    public bool IsCompassCollected { get; private set; }
    public bool IsCoinbagCollected { get; private set; }
    public bool IsladderDown { get; private set; }

    /// <summary>The sign on the toll house can be read from the bridge.</summary>
    public void clueview()
    {
        IsClueViewed = true;
        SaveFlag("clueview");
        Bg1AxedragTrue();
    }

    public void Compass_Collected()
    {
        IsCompassCollected = true;
        SaveFlag("Compass_Collected");
        Bg1AxedragTrue();
    }

    /// <summary>Who knows which rope is meant may cut it.</summary>
    public void Bg1AxedragTrue()
    {
        if (IsClueViewed && IsCompassCollected)
            AllowDrop(Part.Ring, CutRope);
    }

    public void Bellhit()
    {
        SelectHint(Hint.Hatch);
        OpenCloseUp(View.Hatch);
    }

    public void Moneydrag()
    {
        AllowDrop(Part.Plate);
        SaveFlag("Moneydrag");
    }

    public void puzzleCompleted()
    {
        CompleteHints(Hint.Beans);
        OpenCloseUpAndPlay(View.FlowerBox, Part.FlowerBox);
        SaveFlag("puzzleCompleted");
    }

    /// <summary>Bread has got him out of bed.</summary>
    public void BreadragRatMove()
    {
        LetRatRun();
        CloseView();
    }

    public void ResinWoodCollect() => BaseLevelManager.InventoryObjectManager?.MoveInventoryObjectToSlot(Thing.ResinWood);

    public void ResindragAndDrop()
    {
        AllowDrop(Part.Rat, Follow);
        CloseView();
    }

    public void Bread2Drag()
    {
        AllowDrop(Part.Scales, TakeCrust);
        SaveFlag("Bread2Drag");
    }

    /// <summary>It falls into the pan above which it was let go.</summary>
    public void LayCrust() => Pans.Play(App.Pointer.Position is { } place && place.X > Pans.Node.WorldPosition.X ? "right" : "left");

    public void LastBreadrag()
    {
        PlayOnce(Part.Rat, Climb);
        CloseView();
    }

    /// <summary>He needs both hands.</summary>
    public void keyratView() => PlayOnce(Part.Scales, TipOver);

    public void StoneMoveDrag()
    {
        AllowDrop(Part.Wheel);
        SaveFlag("stonemove");
    }

    public void BgBowldrag()
    {
        AllowDrop(Part.Paddle);
        SaveFlag("BgBowldrag");
    }

    public void BG3BOWLTextOn()
    {
        BaseLevelManager.AnimationManager?.SetCanShowText(Part.Paddle);
        SaveFlag("BG3BOWLTextOn");
    }

    /// <summary>The view is open already, so it doesn't fly in again.</summary>
    public void Bg2SolvingCompleted() => OpenCloseUpAndPlay(View.Dials, Part.Spout);

    public void BowldragBirdfly() => OpenCloseUpAndPlay(View.Ladder, Part.Cormorant, Drink);

    public void LadderhintCompleted()
    {
        CompleteHints(Hint.Drink, Hint.Ladder);
        SaveFlag("hintcompleted");
    }

    private void LetRatRun()
    {
        PlayOnce(Part.Rat, Rush);
        AllowDrop(Part.Oven);
    }

    private void CloseView() => BaseLevelManager.ZoomShotManager?.CloseCurrentZoomShot();
}
