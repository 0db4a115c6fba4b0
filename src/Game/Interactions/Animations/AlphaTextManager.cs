using Engine;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>The line of remarks over a level. It fades in and out; there is never more than one.</summary>
public sealed partial class AlphaTextManager : Component
{
    private long? _autoHideSinceFrame; // The frame of a remark that goes by itself.

    public Node? AlphaTextObject;
    public CanvasGroup? TextCanvasGroup;
    public LocalizeText? AlphaText;

    public bool IsShowingText { get; set; }

    /// <summary>How long a remark stays, in seconds.</summary>
    public float ShowHideTime { get; set; } = 1;

    /// <summary>How long it takes to appear, and to go.</summary>
    public float Duration { get; set; } = 1;

    /// <summary>Shows a remark for a while.</summary>
    public void ShowAlphaText([TextKey] string Text)
    {
        if (Text == "")
            return;
        SetText(Text);
        _autoHideSinceFrame = Time.Frame;
        StartFade(IsShowingText ? HideText() : ShowHideText());
    }

    /// <summary>Shows a remark until <see cref="HideAlphaText"/>.</summary>
    public void ShowAlphaTextHeld([TextKey] string Text)
    {
        if (Text == "")
            return;
        SetText(Text);
        _autoHideSinceFrame = null;
        StartFade(ShowText());
    }

    public void HideAlphaText()
    {
        if (!IsShowingText)
            return;
        _autoHideSinceFrame = Time.Frame; // Nobody holds it any more.
        StartFade(HideText());
    }

    /// <summary>A remark is no longer true: it goes before its time.</summary>
    public void HideIfShown([TextKey] string Text)
    {
        if (IsShowingText && AlphaText?.LocalizationKey == Text)
            StartFade(FadeOutText());
    }

    /// <summary>Takes back what was said, at once.</summary>
    internal void HideNow()
    {
        StopRoutines();
        SetTextState(false);
    }

    /// <summary>The player turns to something else. What the same touch has said is about that, and stays.</summary>
    internal void HideUnlessNew()
    {
        if (IsShowingText && _autoHideSinceFrame < Time.Frame)
            HideNow();
    }

    public void SetTextState(bool value)
    {
        AlphaTextObject?.IsOn = value;
        IsShowingText = value;
    }

    private void SetText(string key) => AlphaText?.LocalizationKey = key;

    private void StartFade(IEnumerator<Wait?> steps)
    {
        StopRoutines();
        Run(steps);
    }

    private IEnumerator<Wait?> ShowHideText()
    {
        yield return Wait.For(ShowText());
        yield return Wait.For(HideText());
    }

    /// <summary>One that was about to go comes back.</summary>
    private IEnumerator<Wait?> ShowText()
    {
        if (!IsShowingText)
            TextCanvasGroup?.Alpha = 0;
        SetTextState(true);
        yield return Wait.For(FadeTo(1));
    }

    private IEnumerator<Wait?> HideText()
    {
        SetTextState(true);
        TextCanvasGroup?.Alpha = 1;
        yield return Wait.Seconds(ShowHideTime);
        yield return Wait.For(FadeOutText());
    }

    private IEnumerator<Wait?> FadeOutText()
    {
        yield return Wait.For(FadeTo(0));
        SetTextState(false);
    }

    private IEnumerator<Wait?> FadeTo(float alpha)
    {
        while (TextCanvasGroup is { } group && group.Alpha != alpha)
        {
            yield return null;
            float step = Duration > 0 ? Time.Delta / Duration : 1;
            group.Alpha = alpha > group.Alpha ? Math.Min(alpha, group.Alpha + step) : Math.Max(alpha, group.Alpha - step);
        }
    }
}
