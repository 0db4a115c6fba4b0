using Engine;

namespace Quor_Common.Earned_Coins.P10;

/// <summary>A level in the list: done, the next one, or still locked.</summary>
public sealed class ButtonLevel : Component
{
    public Label? Number;
    public Node? pass, current, locked;

    /// <param name="unlocked">The highest level that is open.</param>
    public void Show(int level, int unlocked)
    {
        pass?.IsOn = level < unlocked;
        current?.IsOn = level == unlocked;
        locked?.IsOn = level > unlocked;
        Number?.Text = level > unlocked ? "" : $"{level}";
        Node.Get<Engine.Button>()?.Interactable = level <= unlocked;
    }
}
