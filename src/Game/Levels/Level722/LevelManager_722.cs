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

    /// <summary>
    /// Saves that the player has put the compass into the iron ring. If they have seen the toll house's sign, they can cut a rope from now on.
    /// </summary>
    public void Compass_Collected()
    {
        DoAndSave("Compass_Collected");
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

    /// <summary>Shows the rat at the hatch of the toll house. Called when the player has rung the bell there.</summary>
    public void Bellhit()
    {
        SelectHint(Hint.Hatch);
        OpenCloseUp(View.Hatch);
    }

    /// <summary>Allows the player to pay the toll rat with the penny. Called when they ring the bell of the toll house.</summary>
    public void Moneydrag() => DoAndSave("Moneydrag");

    /// <summary>Shows how the flower box opens. Called when the puzzle with the beans is solved.</summary>
    public void puzzleCompleted()
    {
        CompleteHints(Hint.Beans);
        DoAndSave("puzzleCompleted");
        OpenCloseUp(View.FlowerBox);
    }

    /// <summary>
    /// Shows how the rat runs from the oven to the millstones, and allows the player to light the oven. Called when they have woken him with a crust.
    /// </summary>
    public void BreadragRatMove()
    {
        LetRatRun();
        CloseView();
    }

    /// <summary>Moves the piece of resin wood that the player has cut off into their inventory.</summary>
    public void ResinWoodCollect() => Things.MoveInventoryObjectToSlot(Thing.ResinWood);

    /// <summary>Allows the player to give the rat a crust at the millstones. Called when they have lit the oven.</summary>
    public void ResindragAndDrop()
    {
        AllowDrop(Part.Rat, Eat);
        CloseView();
    }

    /// <summary>Allows the player to put a crust on the scales. Called when they give the rat one at the millstones.</summary>
    public void Bread2Drag()
    {
        AllowDrop(Part.Scales, TakeCrust);
        SaveFlag("Bread2Drag");
    }

    /// <summary>
    /// Shows how a crust of bread falls onto the scales: into the right pan if the pointer is to the right of their middle, or else into the left one.
    /// </summary>
    public void LayCrust() => Pans.Play(App.Pointer.Position is { } place && place.X > Pans.Node.WorldPosition.X ? "right" : "left");

    /// <summary>Shows how the rat climbs onto the scales. Called when the player has put a crust there.</summary>
    public void LastBreadrag()
    {
        PlayOnce(Part.Rat, Climb);
        CloseView();
    }

    /// <summary>Shows how the pan of the scales sinks under the rat, and how he loses the key to the till.</summary>
    public void keyratView() => PlayOnce(Part.Scales, TipOver);

    /// <summary>Allows the player to stop the mill wheel with the loose stone. Called when they have taken the stone.</summary>
    public void StoneMoveDrag() => DoAndSave("stonemove");

    /// <summary>Allows the player to give the cormorant on the ladder a bowl of water. Called when the mill wheel is stopped.</summary>
    public void BgBowldrag() => DoAndSave("BgBowldrag");

    /// <summary>Lets the cormorant on the ladder answer touches with a remark. Called when the mill wheel is stopped.</summary>
    public void BG3BOWLTextOn() => DoAndSave("BG3BOWLTextOn");

    /// <summary>Lets water run from the spout below the dials. Called when the puzzle with the dials is solved.</summary>
    public void Bg2SolvingCompleted() => OpenCloseUpAndPlay(View.Dials, Part.Spout);

    /// <summary>Shows how the cormorant comes down from the ladder to drink, which frees the ladder. Called when the player has given the bird water.</summary>
    public void BowldragBirdfly() => OpenCloseUpAndPlay(View.Ladder, Part.Cormorant, Drink);

    /// <summary>
    /// Completes two hints when the cormorant leaves the ladder: the one that leads there, and one that is never shown but marks that the bird has drunk.
    /// </summary>
    public void LadderhintCompleted() => DoAndSave("hintcompleted");

    private void LetRatRun()
    {
        PlayOnce(Part.Rat, RunToStones);
        AllowDrop(Part.Oven);
    }

    private void CloseView() => CloseUps.CloseCurrentZoomShot();
}
