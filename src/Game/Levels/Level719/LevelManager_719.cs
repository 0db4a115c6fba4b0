using Engine;

namespace Quor_Common.Quor_Level_719;

/// <summary>
/// Below the quay, everything is a matter of weight: a balance keeps the key of a door, and a throne that of a gate. What brings the story back
/// is in LevelManager_719.Story.cs, the cut-scenes are in LevelManager_719.Cutscenes.cs.
/// </summary>
public sealed partial class LevelManager_719 : LevelScript
{
    private const int ThreadTalk = 3;
    private const int Tip = 3; // The pan's last step.

    private const float SecondsToGift = 5;

    private const float BeamTurn = 12, PanHigh = 1.53f, PanLow = 0, CageLow = -0.14f, CageHigh = 1.39f, SinkSeconds = 0.8f;

    private static readonly string[] _weights = ["Ring1Collected", "Ring2Collected", "MedalCollected"];

    private bool _hasBegun; // What comes back before that is no news.

    /// <summary>What hangs in the balance's cage.</summary>
    public Node greenPendantBtn = null!;

    /// <summary>The robe in the tray, without its hem.</summary>
    public Art? Unhemmed;

    /// <summary>The same on its way to Ninepence, and he without and with it.</summary>
    public Node Robe = null!;
    public Node Bareheaded = null!;
    public Node Wrapped = null!;

    // The balance, from near and in its room: each weight lowers the pan a little, the last one tips it.
    public Node[] Beams = [];
    public Node[] Pans = [];
    public Node[] Cages = [];

    /// <summary>How much is ready for the rain to find the stairs: the map, and a table without eels.</summary>
    public int underground { get; private set; }

    /// <summary>How many weights lie in the pan. Each counts once, however often its step tells.</summary>
    public int pendantCount => _weights.Count(SaveManager.LevelData.customSave.Contains);

    public bool PlayDialougeOnece { get; private set; }

    public void BG1_UndergroundOpenProcess()
    {
        underground++;
        if (underground != 2)
            return;
        AllowDrop(Part.Table);
        if (_hasBegun)
            Later(SecondsToGift, GiveRobe); // The eels have gone by then: it has nothing to do with them.
        else
            GiveRobe();
    }

    /// <summary>The robe has shown its map, and keeps somebody dry.</summary>
    public void WrapNinepence()
    {
        Bareheaded.Hide();
        Wrapped.Show();
    }

    public void PlayDilouge()
    {
        if (!PlayDialougeOnece)
        {
            PlayDialougeOnece = true;
            SayThread();
        }

        SaveFlag("DilaougePlayStarted");
    }

    /// <summary>The thread is pulled: what is left in the tray has neither thread nor hem.</summary>
    public void ShowUnhemmed() => BaseLevelManager.InventoryObjectManager?.FindInventoryObject(Thing.Hem)?.InventorySlot?.ChangeLook(Unhemmed);

    public void FireStickCollected()
    {
        TakeAway(Thing.LongMatch);
        SaveFlag("FireStickCollected");
    }

    /// <summary>A weight has come to lie in the pan.</summary>
    public void Sink() => SetBalance(SinkSeconds);

    public void BG2_CollectGreenPendant()
    {
        Log.Write($"{pendantCount} of {_weights.Length} weights");
        if (pendantCount < _weights.Length)
            return;
        FreePendant();
        OpenCloseUp(View.Balance);
    }

    public void BG2_CustomSolvingCompleted()
    {
        LetMedalFloat();
        OpenCloseUp(View.Basin);
    }

    public void BG3_NumberSolvingCompleted()
    {
        OpenLock();
        OpenCloseUp(View.Chest);
    }

    public void Bg3_BraceletAttached()
    {
        SelectHint(Hint.Throne);
        OpenCloseUpAndPlay(View.Throne, Part.Seat);
    }

    public void Bg3_CrownAttached()
    {
        OpenCloseUp(View.Gate);
        SelectHint(Hint.Gate);
    }

    public void Bg3_GateOpened() => OpenCloseUpAndPlay(View.Passage, Part.Candles);

    public void BG3PuzzleCompleted()
    {
        OpenDoor();
        SelectHint(Hint.Passage);
        BaseLevelManager.InnerPanelManager?.OpenNewInnerPanel(Panel.Door);
    }

    public void TaskOneCompleted()
    {
        SaveFlag("TaskOneCompleted");
        BaseLevelManager.ZoomShotManager?.CloseCurrentZoomShot();
        EndTask(0, 1);
        BaseLevelManager.TaskManager?.CurrentTaskIndex = 1;
        Later(SecondsToWall, MiddleCutScene);
    }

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
            WrapNinepence(); // Nobody would see it fly.
            return;
        }

        Robe.Show();
        BaseLevelManager.ShowAlphaText("L719_RobeGiven");
    }

    private void SetBalance(float seconds)
    {
        float sunk = (float)pendantCount / _weights.Length;
        if (sunk == 1 && !IsPlayed(Part.Pan, Tip))
            return; // It tips by itself.
        Array.ForEach(Beams, beam => beam.TurnTo(float.Lerp(BeamTurn, -BeamTurn, sunk), seconds, Ease.OutBack));
        Array.ForEach(Pans, pan => pan.MoveTo(pan.Position with { Y = float.Lerp(PanHigh, PanLow, sunk) }, seconds, Ease.OutBack));
        Array.ForEach(Cages, cage => cage.MoveTo(cage.Position with { Y = float.Lerp(CageLow, CageHigh, sunk) }, seconds, Ease.OutBack));
    }

    private void SayThread() => baseCutsceneManager.PlayDialogueNew(ThreadTalk);

    private void ReturnWeights()
    {
        if (pendantCount == _weights.Length)
            FreePendant();
        SetBalance(0);
    }

    private void FreePendant()
    {
        AllowPlay(Part.Pan, Tip);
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

    private void TakeAway(int thing) => BaseLevelManager.InventoryObjectManager?.RemoveInventoryObject(thing);
}
