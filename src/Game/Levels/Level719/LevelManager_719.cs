using Engine;

namespace Quor_Common.Quor_Level_719;

/// <summary>
/// The script of the fourth level. On a quay in the rain, the player uncovers a stair that leads down to a cellar. There, a balance holds the key of a door,
/// and a gate opens when a small king on his throne, which is a scale, is heavy enough.
/// </summary>
public sealed partial class LevelManager_719 : LevelScript
{
    private const int ThreadDialogue = 3;
    private const int TipStep = 3; // The step in which the balance tips and frees the pendant.

    private const float RobeDelaySeconds = 5;

    private const float BeamTurn = 12, PanHigh = 1.53f, PanLow = 0, CageLow = -0.14f, CageHigh = 1.39f, SinkSeconds = 0.8f;

    // How far each weight lowers the pan, as a part of the whole way. Until all are in it, the cage stays the heavier side, and covers the pendant.
    private const float SunkPerWeight = 0.12f;

    // The flags that are saved when a weight lies in the balance's pan.
    private static readonly string[] _weightFlags = ["Ring1Collected", "Ring2Collected", "MedalCollected"];

    private bool _hasBegun; // False while saved steps are restored. Changes aren't animated then.

    /// <summary>
    /// Holds the pendant in the balance's cage. Shown when all weights lie in the pan. The balance then tips, and the player can take the pendant.
    /// </summary>
    public Node greenPendantBtn = null!;

    /// <summary>Picture of the robe in the player's inventory once its hem is off.</summary>
    public Art? Unhemmed;

    /// <summary>The robe that flies from the player's inventory to the boy on the quay.</summary>
    public Node Robe = null!;

    // The boy before and after he has got the robe.
    public Node Bareheaded = null!;
    public Node Wrapped = null!;

    // The moving parts of the balance. Each list has the part in the close-up, and the one in the room.
    public Node[] Beams = [];
    public Node[] Pans = [];
    public Node[] Cages = [];

    /// <summary>How many of two conditions are met before a map can be put on the table: the player has the map, and the eels have left the table.</summary>
    public int underground { get; private set; }

    /// <summary>How many of the three weights lie in the balance's pan.</summary>
    public int pendantCount => _weightFlags.Count(SaveManager.LevelData.customSave.Contains);

    /// <summary>Whether the dialogue about the robe's loose thread has begun, now or at an earlier visit.</summary>
    public bool PlayDialougeOnece { get; private set; }

    /// <summary>
    /// Lets the map be put on the table, and gives the robe, which isn't needed any more, to the boy on the quay. Called when the player has the map, and when
    /// the eels have left the table; only the second call does this.
    /// </summary>
    public void BG1_UndergroundOpenProcess()
    {
        underground++;
        if (underground != 2)
            return;
        AllowDrop(Part.Table);
        if (_hasBegun)
            Later(RobeDelaySeconds, GiveRobe); // When the eels are out of sight, so that it doesn't seem to have to do with them.
        else
            GiveRobe();
    }

    /// <summary>Shows the boy on the quay with the robe. Called when it has reached him.</summary>
    public void WrapNinepence()
    {
        Bareheaded.Hide();
        Wrapped.Show();
    }

    /// <summary>Plays the dialogue about the loose thread in the robe's hem, the first time only. Called when the player looks at the hem.</summary>
    public void PlayDilouge()
    {
        if (!PlayDialougeOnece)
        {
            PlayDialougeOnece = true;
            PlayThreadDialogue();
        }

        SaveFlag("DilaougePlayStarted");
    }

    /// <summary>Shows the robe in the player's inventory without its hem. Called when the thread that held the hem is pulled.</summary>
    public void ShowUnhemmed() => Things.FindInventoryObject(Thing.Hem)?.InventorySlot?.ChangeLook(Unhemmed);

    /// <summary>Removes the unlit match from the player's inventory. Called when they take the burning one.</summary>
    public void FireStickCollected() => DoAndSave("FireStickCollected");

    /// <summary>
    /// Lowers the balance's pan after a weight is put into it. Does nothing after the last weight: a step of its own then lets the balance tip.
    /// </summary>
    public void Sink() => SetBalance(SinkSeconds);

    /// <summary>Lets the balance tip once all weights are in its pan, so that the player can take the pendant. Called for each weight.</summary>
    public void BG2_CollectGreenPendant()
    {
        Log.Write($"{pendantCount} of {_weightFlags.Length} weights");
        if (pendantCount < _weightFlags.Length)
            return;
        FreePendant();
        OpenCloseUp(View.Balance);
    }

    /// <summary>Shows the basin, in which a medal floats up. Called when the puzzle of the brine tanks is solved.</summary>
    public void BG2_CustomSolvingCompleted()
    {
        LetMedalFloat();
        OpenCloseUp(View.Basin);
    }

    /// <summary>Shows how the chest opens. Called when its lock is solved.</summary>
    public void BG3_NumberSolvingCompleted()
    {
        OpenLock();
        OpenCloseUp(View.Chest);
    }

    /// <summary>Shows how a drawer of the small king's throne springs open, with his crown in it. Called when he wears the bracelet as a belt.</summary>
    public void Bg3_BraceletAttached()
    {
        SelectHint(Hint.Throne);
        OpenCloseUpAndPlay(View.Throne, Part.Seat);
    }

    /// <summary>Shows the gate, whose bolt can be drawn now. Called when the small king wears his crown, and so is heavy enough for the gate.</summary>
    public void Bg3_CrownAttached()
    {
        OpenCloseUp(View.Gate);
        SelectHint(Hint.Gate);
    }

    /// <summary>Shows how candles go on in the passage behind the gate. Called when the gate's bolt is drawn.</summary>
    public void Bg3_GateOpened() => OpenCloseUpAndPlay(View.Passage, Part.Candles);

    /// <summary>Shows how the last door opens. Called when the puzzle of the painted stones is solved.</summary>
    public void BG3PuzzleCompleted()
    {
        OpenDoor();
        SelectHint(Hint.Passage);
        Panels.OpenNewInnerPanel(Panel.Door);
    }

    /// <summary>Shows the first task as done, and then the second cut-scene. Called when the player opens the door to the cellar.</summary>
    public void TaskOneCompleted()
    {
        SaveFlag("TaskOneCompleted");
        CloseUps.CloseCurrentZoomShot();
        EndTask(0, 1);
        Tasks.CurrentTaskIndex = 1;
        Later(SecondsToWall, MiddleCutScene);
    }

    /// <summary>Shows the second task as done, and starts the last cut-scene. Called when the last door is open.</summary>
    public void TaskTwoCompleted()
    {
        SaveFlag("TaskTwoCompleted");
        EndTask(1, -1);
        Later(SecondsToStairs, FinaCuts);
    }

    protected override void Begin()
    {
        _hasBegun = true;
        if (IsPlayed(Part.Thread))
            ShowUnhemmed();
    }

    private void GiveRobe()
    {
        TakeAway(Thing.Hem);
        if (!_hasBegun || BaseLevelManager.IsInInnerPanel)
        {
            WrapNinepence(); // The flight wouldn't be seen.
            return;
        }

        Robe.Show();
        BaseLevelManager.ShowAlphaText("L719_RobeGiven");
    }

    /// <summary>
    /// Moves the balance to the position that belongs to the number of weights in its pan. Does nothing when the last weight has just been put there: a step of
    /// its own then lets the balance tip.
    /// </summary>
    /// <param name="seconds">How long the movement takes; 0 to move at once.</param>
    private void SetBalance(float seconds)
    {
        bool hasAll = pendantCount == _weightFlags.Length;
        if (hasAll && !IsPlayed(Part.Pan, TipStep))
            return; // The step's own animation tips it.
        float sunk = hasAll ? 1 : pendantCount * SunkPerWeight;
        Array.ForEach(Beams, beam => beam.TurnTo(float.Lerp(BeamTurn, -BeamTurn, sunk), seconds, Ease.OutBack));
        Array.ForEach(Pans, pan => pan.MoveTo(pan.Position with { Y = float.Lerp(PanHigh, PanLow, sunk) }, seconds, Ease.OutBack));
        Array.ForEach(Cages, cage => cage.MoveTo(cage.Position with { Y = float.Lerp(CageLow, CageHigh, sunk) }, seconds, Ease.OutBack));
    }

    private void PlayThreadDialogue() => baseCutsceneManager.PlayDialogueNew(ThreadDialogue);

    private void ReturnWeights()
    {
        if (pendantCount == _weightFlags.Length)
            FreePendant();
        SetBalance(0);
    }

    private void FreePendant()
    {
        AllowPlay(Part.Pan, TipStep);
        greenPendantBtn.Show();
    }

    private void LetMedalFloat()
    {
        BaseHintManager.OnHintObjectSolved(Hint.Valves);
        CompletePuzzleHints(Hint.Valves, Hint.Basin, Hint.Medal);
        AllowPlay(Part.Basin);
    }

    private void OpenLock()
    {
        BaseHintManager.OnHintObjectSolved(Hint.ChestLock);
        SetNextHint(Hint.Chest, Hint.Bracelet);
        AllowPlay(Part.Chest, 1);
    }

    private void OpenDoor()
    {
        CompletePuzzleHints(Hint.Stones, Hint.Passage, Hint.OpenGate);
        AllowPlay(Part.Door);
    }

    private void TakeAway(int thing) => Things.RemoveInventoryObject(thing);
}
