using Engine;

namespace Quor_Common;

/// <summary>What all close-ups of a level share: the frame around them, its close button, and the dark layer that covers the room behind them.</summary>
public sealed class ZoomShotFramePanel
{
    public Node? framePanel;
    public Button? closeButton;

    /// <summary>Whether the close button does anything. False while a close-up opens or closes, or is about to close by itself.</summary>
    public bool canClick;

    /// <summary>The dark layer that covers the room behind the open close-up.</summary>
    public Node? backgroundBlurPanel;

    public void SetFramePanelState(bool value)
    {
        framePanel?.IsOn = value;
        backgroundBlurPanel?.IsOn = value;
    }
}

/// <summary>What all panels of a level share: the frame around them, and its close button.</summary>
public sealed class InnerPanelFrame
{
    public Node? innerPanelFrame;
    public Button? closeButton;

    /// <summary>Whether the close button does anything. False while a panel opens or closes, or is about to close by itself.</summary>
    public bool canClick;

    public void SetFrameState(bool value) => innerPanelFrame?.IsOn = value;
}
