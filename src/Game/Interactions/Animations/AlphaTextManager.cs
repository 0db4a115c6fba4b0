using Engine;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>Shows remarks: short texts over the level, mostly about what the player touches. There is one at a time; a new one replaces it.</summary>
public sealed partial class AlphaTextManager : Component
{
    private long? _autoHideSinceFrame; // Frame since which the present remark hides by itself; null while it is held.

    public Node? AlphaTextObject;
    public CanvasGroup? TextCanvasGroup;
    public LocalizeText? AlphaText;

    public bool IsShowingText { get; set; }

    /// <summary>
    /// How many seconds a remark stays before it fades out. After <see cref="ShowAlphaTextHeld"/>, they begin with <see cref="HideAlphaText"/>.
    /// </summary>
    public float ShowHideTime { get; set; } = 1;

    /// <summary>How many seconds a remark takes to fade in, and to fade out.</summary>
    public float Duration { get; set; } = 1;

    /// <summary>Shows a remark for <see cref="ShowHideTime"/> seconds. Does nothing if the key is empty.</summary>
    /// <param name="Text">Key of the text.</param>
    public void ShowAlphaText([TextKey] string Text)
    {
        if (Text == "")
            return;
        SetText(Text);
        _autoHideSinceFrame = Time.Frame;
        StartFade(IsShowingText ? HideText() : ShowHideText());
    }

    /// <summary>Shows a remark and holds it until <see cref="HideAlphaText"/> is called, or another one is shown. Does nothing if the key is empty.</summary>
    /// <param name="Text">Key of the text.</param>
    public void ShowAlphaTextHeld([TextKey] string Text)
    {
        if (Text == "")
            return;
        SetText(Text);
        _autoHideSinceFrame = null;
        StartFade(ShowText());
    }

    /// <summary>
    /// Lets the present remark stay for <see cref="ShowHideTime"/> more seconds and then fade out. Needed after <see cref="ShowAlphaTextHeld"/>.
    /// </summary>
    public void HideAlphaText()
    {
        if (!IsShowingText)
            return;
        _autoHideSinceFrame = Time.Frame;
        StartFade(HideText());
    }

    /// <summary>Fades out the present remark if it is this one. For remarks that have just become untrue.</summary>
    /// <param name="Text">Key of the text.</param>
    public void HideIfShown([TextKey] string Text)
    {
        if (IsShowingText && AlphaText?.LocalizationKey == Text)
            StartFade(FadeOutText());
    }

    /// <summary>Hides the present remark at once, without a fade.</summary>
    internal void HideNow()
    {
        StopRoutines();
        SetTextState(false);
    }

    /// <summary>
    /// Hides an old remark at once, because the player has turned to something else. A remark that was shown in this frame, or that stays while the player
    /// presses an object, isn't hidden: it is about what the player touches now.
    /// </summary>
    internal void HideUnlessNew() => HideOlderThan(Time.Frame);

    /// <summary>Hides the present remark at once if it was shown before a frame, unless it stays while the player presses an object.</summary>
    internal void HideOlderThan(long frame)
    {
        if (IsShowingText && _autoHideSinceFrame < frame)
            HideNow();
    }

    public void SetTextState(bool value)
    {
        AlphaTextObject?.IsOn = value;
        IsShowingText = value;
    }

    /// <summary>Keeps the remark invisible while a dialog is open, which would cover a part of it.</summary>
    protected override void EachFrame() => Node.Alpha = PopUpPage.isPopuP ? 0 : 1;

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

    /// <summary>Fades the remark in. If one was just fading out, the fade starts from there.</summary>
    private IEnumerator<Wait?> ShowText()
    {
        if (!IsShowingText)
            TextCanvasGroup?.Alpha = 0;
        SetTextState(true);
        yield return Wait.For(FadeTo(1));
    }

    /// <summary>Shows the remark in full, waits for its time to pass, and fades it out.</summary>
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
