namespace Game.Tests.Interactions;

/// <summary>Mistakes in a level's scene that <c>workbench check</c> reports to authors.</summary>
public sealed class AuthorMistakeTests
{
    [Fact]
    public void Steps_things_and_hints_that_could_not_work_are_reported()
    {
        Assert.Equivalent(
            new[]
            {
                "this step has no AnimationClip: nothing would move",
                "what is to be tapped? A Clicking step needs a TriggerButton",
                "opens the panel 2 next, but there is none",
                "which thing fits here? A DragDrop step needs an InventoryUniqueID",
                "how often can it be used? With ObjectLifeTime below 1 it would be gone when the player comes back",
                "what is seen in it? Write ZoomShotObject",
                "what does hint 20 point at? It needs a Button",
                "a wrong try would tick hint 21 off: its puzzle completes it, so it needs no Button",
                "whoever only looks into the puzzle would tick hint 22 off: its end completes it, so leave out IsLast",
                "Shelf is no room of this level",
            },
            SampleLevelGame.Check("""
                in AnimationManager
                  Animations [UniqueID AnimationsControllerScript] AnimationTypes [UniqueID AnimationTriggerType]
                    9 Chest
                      0 Clicking AnimationClip=Chest/open DoNextOnComplete=OpenIP NextID=2
                      1 DragDrop AnimationClip=Chest/open
                      2 Automatic
                in InventoryObjectManager
                  InventoryObject [UniqueID Sprite TotalCount] Collectables [UniqueID TriggerButton]
                    9 items/lens 1
                      0 Lamp
                in CloseUps
                  ZoomShots [UniqueID TriggerButton]
                    9 Lamp
                in NewBaseHintManager
                  HintClueObjects [UniqueID HintType]
                    20 BG Room=Shelf
                    21 Solving Button=Lamp +IsLast
                    22 BG Button=ToBeads +IsLast
                Beads: PuzzleManager PuzzleUniqueID=1
                ToBeads: Button OnClick=Beads.PuzzleOpen
                """), strict: true);
    }

    [Fact]
    public void Constants_of_a_script_that_disagree_with_its_scene_are_reported() => Assert.Equal(
        ["its View.Note is 3, but here that has the number 2", "its View.Attic is 4, but no ZoomShots is called so"],
        SampleLevelGame.Check("Script: WrongConstantsScript"));

    [Fact]
    public void Incomplete_puzzles_dialogues_and_searches_are_reported()
    {
        Assert.Equivalent(
            new[]
            {
                "it sells skips, but nobody solves the puzzle then",
                "there is another PuzzleManager with the number 2",
                "its free hint is page 3, but there are 0 hint pages",
                "picture 9 would open it, but the wheel has 2",
                "there is no speaker 4: 0 people have a name and a picture",
                "the dialogues have 1 lines, but there are 0 Texts",
                "MaxCount is 3, but there are 0 things to find",
            },
            SampleLevelGame.Check("""
                Container: MainContainerLevelManager
                Known: PuzzleManager PuzzleUniqueID=1 SkipButton=Lamp
                Other: PuzzleManager PuzzleUniqueID=2
                Third: PuzzleManager PuzzleUniqueID=2
                Safe: SolvingManager SolvingUniqueID=1 FreeHintButton=Lamp FreeHintPanelIndex=3
                  BaseNumberSolving NumberOfClues=no
                    ObjButtons [upButton thisObjects.objectsToChange thisObjects.winIndex]
                      Lamp Lamp,Chest 9
                Talk: BaseCutsceneManager
                  OrderID [OrderOfValueToPlay]
                    4
                Search: HiddenGameManager HiddenGameUniqueID=1 MaxCount=3
                """), strict: true);
    }
}
