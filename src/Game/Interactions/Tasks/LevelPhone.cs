using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>The parts of the phone on which a <see cref="TaskManager"/> shows the level's tasks.</summary>
public sealed class LevelPhone
{
    /// <summary>Holds the whole phone. Shown while it is open.</summary>
    public Node? LevelPhoneCanvas;
    public Button? PhoneUpButton;
    public Button? PhoneDownButton;

    /// <summary>Moves the phone in and out, by the triggers "Show Task" and "Hide Task".</summary>
    public Animator? animator;
    public LocalizeText? taskText;
    public Picture? taskImage;

    /// <summary>The tick on a task that is done.</summary>
    public Node? tickGameObject;

    /// <summary>
    /// Covers the level invisibly while a task is shown, so that a touch that closes the phone, or was still meant for a dialogue before it, doesn't do
    /// anything in the level.
    /// </summary>
    public Node? TouchBlocker;

    /// <summary>
    /// Lies invisibly behind the open phone, in front of <see cref="TouchBlocker"/>. It tells whether the pointer is on the phone, and stays for a moment when
    /// the phone closes by itself, so that a touch that was meant for the phone doesn't do anything in the level.
    /// </summary>
    public Node? TouchArea;

    // The phone's two pages, and the buttons between them: the task, and the way to the level's game with two pictures that differ.
    public Button? SpotDifferenceButton;
    public Button? TaskPageButton;
    public Node? TaskPage;
    public Node? SpotDifferencePage;
    public Button? OpenSpotDiffButton;
    public Picture? SpotDiffImage;

    /// <summary>Largest size of the task's picture, in canvas units. The <see cref="TaskManager"/> sets it by the level's chapter.</summary>
    public Vector2 ImageSize = new(225, 175);

    /// <summary>
    /// Whether the player can close the open phone now. The <see cref="TaskManager"/> sets this to true, and the player's touch to false, which closes the
    /// phone.
    /// </summary>
    public bool CanPressButtons { get; set; }

    /// <summary>Makes the task's picture as large as <see cref="ImageSize"/> allows, and keeps its proportions.</summary>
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
