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
        Remember("clueview");
        Bg1AxedragTrue();
    }

    public void Compass_Collected()
    {
        IsCompassCollected = true;
        Remember("Compass_Collected");
        Bg1AxedragTrue();
    }

    /// <summary>Who knows which rope is meant may cut it.</summary>
    public void Bg1AxedragTrue()
    {
        if (IsClueViewed && IsCompassCollected)
            LetDrop(Part.Ring, CutRope);
    }

    public void Bellhit()
    {
        SelectHint(Hint.Hatch);
        OpenCloseUp(View.Hatch);
    }

    public void Moneydrag()
    {
        LetDrop(Part.Plate);
        Remember("Moneydrag");
    }

    public void puzzleCompleted()
    {
        CompleteHints(Hint.Beans);
        LetPlayIn(View.FlowerBox, Part.FlowerBox);
        Remember("puzzleCompleted");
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
        LetDrop(Part.Rat, Follow);
        CloseView();
    }

    public void Bread2Drag()
    {
        LetDrop(Part.Scales, TakeCrust);
        Remember("Bread2Drag");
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
        LetDrop(Part.Wheel);
        Remember("stonemove");
    }

    public void BgBowldrag()
    {
        LetDrop(Part.Paddle);
        Remember("BgBowldrag");
    }

    public void BG3BOWLTextOn()
    {
        BaseLevelManager.AnimationManager?.SetCanShowText(Part.Paddle);
        Remember("BG3BOWLTextOn");
    }

    /// <summary>The view is open already, so it doesn't fly in again.</summary>
    public void Bg2SolvingCompleted() => LetPlayIn(View.Dials, Part.Spout);

    public void BowldragBirdfly() => LetPlayIn(View.Ladder, Part.Cormorant, Drink);

    public void LadderhintCompleted()
    {
        CompleteHints(Hint.Drink, Hint.Ladder);
        Remember("hintcompleted");
    }

    private void LetRatRun()
    {
        PlayOnce(Part.Rat, Rush);
        LetDrop(Part.Oven);
    }

    private void CloseView() => BaseLevelManager.ZoomShotManager?.CloseCurrentZoomShot();
}
