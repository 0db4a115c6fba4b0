using Xunit;

namespace Game.Tests.Interactions;

public sealed class AuthorMistakeTests
{
    [Fact]
    public void AuthorsAreToldWhatAPlayerWouldStumbleOver()
    {
        Assert.Equivalent(
            new[]
            {
                "this step has no AnimationClip: nothing would move",
                "what is to be tapped? A Clicking step needs a TriggerButton",
                "opens the close-up 77 next, but there is none",
                "which thing fits here? A DragDrop step needs an InventoryUniqueID",
                "how often can it be used? With ObjectLifeTime below 1 it would be gone when the player comes back",
                "what is seen in it? Write ZoomShotObject",
                "what does hint 20 point at? It needs a Button",
                "hint 21 leads nowhere: write a NextHintID that exists, or +IsClose",
            },
            StudyGame.Check("""
                in AnimationManager
                  Animations [UniqueID AnimationsControllerScript] AnimationTypes [UniqueID AnimationTriggerType]
                    9 Chest
                      0 Clicking AnimationClip=Chest/open DoNextOnComplete=OpenZS NextID=77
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
                  HintClueObjects [UniqueID HintType NextHintID]
                    20 BG 1
                    21 Nothing -
                """), strict: true);
    }
}
