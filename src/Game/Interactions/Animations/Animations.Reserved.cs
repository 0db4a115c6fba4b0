using Engine;

namespace Quor_Common;

public sealed partial class AlphaTextManager
{
    /// <summary>Shows a remark, unless another one is being shown.</summary>
    public void ShowAlphaTextOnce([TextKey] string Text)
    {
        if (!IsShowingText)
            ShowAlphaText(Text);
    }
}

public sealed partial class AnimationController
{
    public void ShowAlphaText(AnimationType type)
    {
        if (type.ShowMultipleText && type.MultipleLocalizationText.Count > 0)
            type.OnShowTexts?.Invoke(type.PickText(App.Random));
        else
            type.OnShowText?.Invoke(type.LocalizationText);
    }
}

public sealed partial class OnPlayAnimation
{
    public void SetAnimationEndState(int animationTypeIndex)
    {
        if (Node.IsShown && Animations.AnimationTypes.ElementAtOrDefault(animationTypeIndex) is { } step)
            Animations.JumpToEnd(step);
    }
}
