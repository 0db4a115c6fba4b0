using Engine;

namespace Quor_Common;

/// <summary>A remark for as long as the finger rests on a thing.</summary>
public abstract class HeldText : Component, IPointerPress, IPointerRelease
{
    public BaseLevelManager? BaseLevelManager;
    public bool CanShowText = true;

    protected abstract string Text { get; }

    public void OnPointerPress(Finger finger)
    {
        if (CanShowText && Text is not "" and var text)
            BaseLevelManager?.ShowAlphaTextHeld(text);
    }

    public void OnPointerRelease(Finger finger)
    {
        if (CanShowText)
            BaseLevelManager?.HideAlphaText();
    }

    protected override void Created() => BaseLevelManager ??= Scenes.Find<BaseLevelManager>(Node);
}

public sealed class OnClickShowText : HeldText
{
    [TextKey] public string HintText = "";

    public BaseLevelManager? levelManager
    {
        get => BaseLevelManager;
        set => BaseLevelManager = value;
    }

    protected override string Text => HintText;
}

/// <summary>One remark of several, by chance.</summary>
public sealed class OnClickShowMultipleTexts : HeldText
{
    [TextKey] public List<string> AlphaTexts = [];

    protected override string Text => AlphaTexts.Count == 0 ? "" : AlphaTexts[App.Random.Next(AlphaTexts.Count)];
}
