using Engine;

namespace Quor_Common;

/// <summary>Shows a remark for as long as the player presses on the object.</summary>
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
    [TextKey]
    public string HintText = "";

    public BaseLevelManager? levelManager
    {
        get => BaseLevelManager;
        set => BaseLevelManager = value;
    }

    protected override string Text => HintText;
}

/// <summary>Shows one of several remarks, chosen at random.</summary>
public sealed class OnClickShowMultipleTexts : HeldText
{
    [TextKey]
    public List<string> AlphaTexts = [];

    protected override string Text => AlphaTexts.Count == 0 ? "" : AlphaTexts[App.Random.Next(AlphaTexts.Count)];
}
