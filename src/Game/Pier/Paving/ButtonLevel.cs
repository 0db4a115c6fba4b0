using Engine;

namespace Quor_Common.Earned_Coins.P10;

/// <summary>An entry in the list of levels of Crazy Paving. It shows whether the level is completed, the next one, or locked.</summary>
public sealed class ButtonLevel : Component
{
    public Label? Number;
    public Node? pass, current, locked; // Shown for a completed level, the next one, or a locked one.

    /// <param name="unlocked">The highest level that the player can open. All below it are shown as completed.</param>
    public void Show(int level, int unlocked)
    {
        pass?.IsOn = level < unlocked;
        current?.IsOn = level == unlocked;
        locked?.IsOn = level > unlocked;
        Number?.Text = level > unlocked ? "" : $"{level}";
        Node.Get<Engine.Button>()?.Interactable = level <= unlocked;
    }
}
