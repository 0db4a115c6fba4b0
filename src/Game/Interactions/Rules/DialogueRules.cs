using Engine.SceneFiles;

namespace Quor_Common;

/// <summary>Checks that every line of a dialogue has a speaker with a name and a picture, and that lines and texts are equal in number.</summary>
internal sealed class DialogueRules : ISceneRule
{
    public void Check(CheckedScene scene)
    {
        foreach (BaseCutsceneManager player in scene.All<BaseCutsceneManager>())
        {
            int people = Math.Min(player.CharacterTexts.Length, player.CharactersImage.Length), lines = 0;
            foreach (BaseCutsceneManager.OrderToPlay dialogue in player.OrderID)
            {
                lines += dialogue.OrderOfValueToPlay.Length;
                if (dialogue.OrderOfValueToPlay.Length == 0)
                    scene.Mistake(dialogue, "nobody says anything in this dialogue");
                foreach (int speaker in dialogue.OrderOfValueToPlay.Where(speaker => speaker < 0 || speaker >= people))
                    scene.Mistake(dialogue, $"there is no speaker {speaker}: {people} people have a name and a picture");
            }

            if (lines != player.Texts.Length)
                scene.Mistake(player, $"the dialogues have {lines} lines, but there are {player.Texts.Length} Texts", nameof(player.Texts));
        }

        foreach (BaseDialogueManager player in scene.All<BaseDialogueManager>())
        {
            foreach (BaseDialogueManager.DialogueTemplate dialogue in player.dialogueList)
            {
                if (dialogue.DialogueText.Count != dialogue.characterNameText.Count)
                    scene.Mistake(dialogue, $"it has {dialogue.DialogueText.Count} lines, said by {dialogue.characterNameText.Count}");
            }
        }
    }
}
