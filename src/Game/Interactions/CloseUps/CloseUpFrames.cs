using Engine;

namespace Quor_Common;

/// <summary>The one frame around every close-up, and the dark behind it.</summary>
public sealed class ZoomShotFramePanel
{
    public Node? framePanel;
    public Button? closeButton;

    /// <summary>The close button acts; not while something moves.</summary>
    public bool canClick;
    public Node? backgroundBlurPanel;

    public void SetFramePanelState(bool value)
    {
        framePanel?.IsOn = value;
        backgroundBlurPanel?.IsOn = value;
    }
}

/// <summary>The one frame around every inner panel.</summary>
public sealed class InnerPanelFrame
{
    public Node? innerPanelFrame;
    public Button? closeButton;
    public bool canClick;

    public void SetFrameState(bool value) => innerPanelFrame?.IsOn = value;
}
