using Engine.SceneFiles;

namespace Game.Tests.LevelCore;

public sealed class LevelRuleTests
{
    private readonly Mistakes _mistakes = [];
    private readonly SceneCompiler _compiler;

    public LevelRuleTests() => _compiler = TestScenes.Compiler(_mistakes);

    [Fact]
    public void Mistakes_that_would_lose_a_players_progress_or_money_are_reported()
    {
        Compile("Quor_1", """
            Level: BaseLevelManager CurrentLevelName=Attic BGs=Room ZoomShots=Room
            Container: MainContainerLevelManager LevelID=2 PuzzleManagers=Puzzle HiddenGameManagers=A,B
            Interface: LevelInterface
              in Progress totalObjectCount=4
            Script: CellarScript
            Room: Button OnClick=Progress.SetProgressPercent
              OnPlayAnimation
                Animations.AnimationTypes [AnimationTriggerType AnimationClip]
                  Automatic Room/open
              Animator
                clip open 1
            Puzzle: PuzzleManager PuzzleUniqueID=11
            A: HiddenGameManager HiddenGameUniqueID=1 MaxCount=0
            B: HiddenGameManager HiddenGameUniqueID=1 MaxCount=0
            """);
        Compile("Quor_2", """
            Level: BaseLevelManager CurrentLevelName=Attic BGs=Room
            Room:
            """);
        Assert.Equal(
            [
                "LevelID is the level's number in its chapter, here 1: paid helps are remembered by it",
                "totalObjectCount is 4, but the level has 1 steps",
                "every PuzzleManager needs a number, from 1 to 10",
                "there is another HiddenGameManager with the number 1",
                "the level in Quor_1 is called Attic too: their progress would mix",
                "a level needs as many ZoomShots as BGs: here are 0 and 1",
                "without a MainContainerLevelManager this level can't end",
            ],
            _mistakes.Select(mistake => mistake.Text));
    }

    private void Compile(string name, string lines) => _compiler.Compile(name, "", [($"{name}.scene", $"scene {name}\n{lines}")], _mistakes);
}
