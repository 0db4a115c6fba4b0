using Engine;

namespace Quor_Common;

/// <summary>A dialog in which the player chooses, once, between two ways to go on.</summary>
public sealed class DynamicGameplayManager : Component
{
    private const float HideAfter = 0.5f;

    public Node? DynamicGameplayPopUp;
    public Button? OptionAButton;
    public Button? OptionBButton;
    public AudioManager? AudioManager;

    public SceneEvent OnOptionA { get; } = new();
    public SceneEvent OnOptionB { get; } = new();

    public void ShowDynamicGameplayPopUp() => DynamicGameplayPopUp?.Show();

    public void HideDynamicGameplayPopUp() => DynamicGameplayPopUp?.Hide();

    public void OnOptionASelected() => OnOptionA.Raise();

    public void OnOptionBSelected() => OnOptionB.Raise();

    public void OnOptionSelected()
    {
        AudioManager?.StartPlayingAudio(0);
        OptionAButton?.Interactable = false;
        OptionBButton?.Interactable = false;
        Later(HideAfter, HideDynamicGameplayPopUp);
    }

    protected override void Started()
    {
        OptionAButton?.OnClick.Add(() => Choose(OnOptionA));
        OptionBButton?.OnClick.Add(() => Choose(OnOptionB));
    }

    private void Choose(SceneEvent way)
    {
        OnOptionSelected();
        way.Raise();
    }
}
