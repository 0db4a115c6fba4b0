using Engine;

namespace Quor_Common.Quor_Level_722;

/// <summary>
/// The script of the seventh level. The player pays a rat the toll for a bridge with far too large a coin, and follows him into a mill to get the change.
/// There, they lure him from place to place with crusts of bread until he loses the key to the till. The bag of change then serves as the weight that opens the
/// mill's gate.
/// </summary>
public sealed partial class LevelManager_722 : LevelScript
{
    // Steps of the rat: he runs from the oven to the millstones, eats a crust there, goes to the scales, and climbs into a pan.
    private const int RunToStones = 0, Eat = 2, GoToScales = 3, Climb = 4;

    // Steps of the scales: the player puts a crust into a pan; the rat makes a pan sink.
    private const int TakeCrust = 2, TipOver = 3;

    private const int CutRope = 0; // Step of the iron ring on the bridge.
    private const int Drink = 1; // Step of the cormorant on the ladder.

    /// <summary>
    /// The two pans of the scales in the mill. The clip "left" lets a crust of bread fall into the left pan, the clip "right" into the right one.
    /// </summary>
    public Animator Pans = null!;

    /// <summary>Whether the player has seen the sign on the toll house. It says which of the four ropes on the iron ring must be cut.</summary>
    public bool IsClueViewed { get; private set; }

    /// <summary>Whether the compass lies in the iron ring, where it points to the rope that must be cut.</summary>
    public bool IsCompassCollected { get; private set; }

    /// <summary>
    /// Whether the player has hung the bag of change on the hook of the mill's gate. Not whether they have it, contrary to what the name says.
    /// </summary>
    public bool IsCoinbagCollected { get; private set; }

    /// <summary>
    /// Whether the cormorant has left the ladder below the hook of the mill's gate. The ladder itself doesn't move, contrary to what the name says.
    /// </summary>
    public bool IsladderDown { get; private set; }

    /// <summary>
    /// Saves that the player has seen the sign on the toll house. If the compass lies in the iron ring already, they can cut the rope there from now on.
    /// Called when the first room is shown, where the sign hangs.
    /// </summary>
    public void clueview()
    {
        IsClueViewed = true;
        SaveFlag("clueview");
        Bg1AxedragTrue();
    }

    /// <summary>Called when the player puts the compass into the iron ring. Saves that; if the player has seen the sign, they can now cut a rope.</summary>
    public void Compass_Collected()
    {
        IsCompassCollected = true;
        SaveFlag("Compass_Collected");
        Bg1AxedragTrue();
    }

    /// <summary>
    /// Lets the player cut a rope on the iron ring, if they have seen the toll house's sign and laid the compass into the ring. Called after each of the two.
    /// </summary>
    public void Bg1AxedragTrue()
    {
        if (!IsClueViewed || !IsCompassCollected)
            return;
        AllowDrop(Part.Ring, CutRope);
        SaveFlag("Bg1AxedragTrue");
    }

    /// <summary>Called when the player has rung the bell of the toll house. Shows the rat at his hatch.</summary>
    public void Bellhit()
    {
        SelectHint(Hint.Hatch);
        OpenCloseUp(View.Hatch);
    }

    /// <summary>Called when the player rings the bell of the toll house. From now on, they can pay the rat with the penny.</summary>
    public void Moneydrag()
    {
        AllowDrop(Part.Plate);
        SaveFlag("Moneydrag");
    }

    /// <summary>Called when the puzzle with the beans is solved. Shows the flower box, which opens.</summary>
    public void puzzleCompleted()
    {
        CompleteHints(Hint.Beans);
        OpenCloseUpAndPlay(View.FlowerBox, Part.FlowerBox);
        SaveFlag("puzzleCompleted");
    }

    /// <summary>
    /// Called when the player has woken the rat in the oven with a crust. Shows how he runs to the millstones. From now on, the oven can be lit.
    /// </summary>
    public void BreadragRatMove()
    {
        LetRatRun();
        CloseView();
    }

    /// <summary>Moves the piece of resin wood that the player has cut off into their inventory.</summary>
    public void ResinWoodCollect() => BaseLevelManager.InventoryObjectManager?.MoveInventoryObjectToSlot(Thing.ResinWood);

    /// <summary>Called when the player has lit the oven. From now on, they can give the rat a crust at the millstones.</summary>
    public void ResindragAndDrop()
    {
        AllowDrop(Part.Rat, Eat);
        CloseView();
    }

    /// <summary>Called when the player gives the rat a crust at the millstones. From now on, they can put another crust on the scales.</summary>
    public void Bread2Drag()
    {
        AllowDrop(Part.Scales, TakeCrust);
        SaveFlag("Bread2Drag");
    }

    /// <summary>
    /// Shows how a crust of bread falls onto the scales: into the right pan if the pointer is to the right of their middle, or else into the left one.
    /// </summary>
    public void LayCrust() => Pans.Play(App.Pointer.Position is { } place && place.X > Pans.Node.WorldPosition.X ? "right" : "left");

    /// <summary>Called when the player has put a crust on the scales. Shows how the rat climbs after it.</summary>
    public void LastBreadrag()
    {
        PlayOnce(Part.Rat, Climb);
        CloseView();
    }

    /// <summary>Called when the rat sits on the scales. Shows how his pan sinks, and how he loses the key to the till.</summary>
    public void keyratView() => PlayOnce(Part.Scales, TipOver);

    /// <summary>Called when the player has taken the loose stone. From now on, they can stop the mill wheel with it.</summary>
    public void StoneMoveDrag()
    {
        AllowDrop(Part.Wheel);
        SaveFlag("stonemove");
    }

    /// <summary>Called when the mill wheel is stopped. From now on, the player can give the cormorant on the ladder a bowl of water.</summary>
    public void BgBowldrag()
    {
        AllowDrop(Part.Paddle);
        SaveFlag("BgBowldrag");
    }

    /// <summary>Called when the mill wheel is stopped. Lets the cormorant on the ladder answer touches with a remark.</summary>
    public void BG3BOWLTextOn()
    {
        BaseLevelManager.AnimationManager?.SetCanShowText(Part.Paddle);
        SaveFlag("BG3BOWLTextOn");
    }

    /// <summary>Called when the puzzle with the dials is solved. Water runs from the spout below them.</summary>
    public void Bg2SolvingCompleted() => OpenCloseUpAndPlay(View.Dials, Part.Spout);

    /// <summary>Called when the player has given the cormorant water. It comes down to drink, and the ladder is free.</summary>
    public void BowldragBirdfly() => OpenCloseUpAndPlay(View.Ladder, Part.Cormorant, Drink);

    /// <summary>
    /// Called when the cormorant leaves the ladder. Completes two hints: the one that leads there, and one that is never shown but marks that the bird has
    /// drunk.
    /// </summary>
    public void LadderhintCompleted()
    {
        CompleteHints(Hint.Drink, Hint.Ladder);
        SaveFlag("hintcompleted");
    }

    private void LetRatRun()
    {
        PlayOnce(Part.Rat, RunToStones);
        AllowDrop(Part.Oven);
    }

    private void CloseView() => BaseLevelManager.ZoomShotManager?.CloseCurrentZoomShot();
}
