using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>The phone on which a level's tasks appear.</summary>
public sealed class LevelPhone
{
    public Node? LevelPhoneCanvas;
    public Button? PhoneUpButton;
    public Button? PhoneDownButton;

    /// <summary>Knows "Show Task" and "Hide Task".</summary>
    public Animator? animator;
    public LocalizeText? taskText;
    public Picture? taskImage;
    public Node? tickGameObject;

    /// <summary>Lies behind the task, unseen: a touch that puts the phone away, or was still meant for a talk, does nothing else.</summary>
    public Node? TouchBlocker;

    // Two pages: the task, and the level's pair of pictures.
    public Button? SpotDifferenceButton;
    public Button? TaskPageButton;
    public Node? TaskPage;
    public Node? SpotDifferencePage;
    public Button? OpenSpotDiffButton;
    public Picture? SpotDiffImage;

    /// <summary>The task's picture fits into it, in canvas units.</summary>
    public Vector2 ImageSize = new(225, 175);

    /// <summary>It can be put away by hand.</summary>
    public bool CanPressButtons { get; set; }

    /// <summary>Fits the picture, whatever its shape.</summary>
    public void SetSpriteScale()
    {
        if (taskImage?.Art is not { } art)
            return;
        Vector2 fit = ImageSize / Screen.CanvasPerUnit / art.Size;
        taskImage.Node.Size = art.Size * Math.Min(fit.X, fit.Y);
    }

    public void SetLevelPhoneCanvasState(bool value) => LevelPhoneCanvas?.IsOn = value;

    public void ShowSpotDifferencePage()
    {
        SpotDifferencePage?.Show();
        TaskPage?.Hide();
    }

    public void ShowTaskPage()
    {
        SpotDifferencePage?.Hide();
        TaskPage?.Show();
    }
}
