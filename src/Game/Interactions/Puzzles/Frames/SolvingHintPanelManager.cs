using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>
/// Shows the hint pages of all locks and puzzles in a level's close-ups, and pictures of clues on the player's phone, which is an oyster in this game.
/// </summary>
public sealed class SolvingHintPanelManager : Component
{
    private const float ScanSeconds = 6, PhoneDownSeconds = 2, PhoneAwaySeconds = 0.7f;

    private bool _isPhoneUp;

    public Node? SolvingHintCanvas;
    public Button? CloseButton;

    /// <summary>The hint pages. Each <see cref="SolvingManager"/> knows its own by their indices here.</summary>
    public Node[] SolvingHints = [];

    public PhoneSolvingClue PhoneSolvingClue = new();

    /// <summary>Shows a clue on the phone that the player has in the game: a copy of the part of a close-up or panel where the clue is seen.</summary>
    public ViewSnapshot? CluePicture;

    /// <summary>Light that moves over the clue on the phone while a picture of it is taken.</summary>
    public Node? ScanBeam;

    /// <summary>0: a page is closed; 1: the phone comes or goes.</summary>
    public AudioManager? AudioManager;

    /// <summary>Whether a hint page or the picture of a clue is shown.</summary>
    internal bool IsOpen => SolvingHintCanvas is { IsOn: true } || PhoneSolvingClue.Canvas is { IsOn: true };

    /// <summary>Called when the player closes a hint page. Tells the <see cref="SolvingManager"/> that has opened the page.</summary>
    public Action? OnCloseSolving;

    public void ShowSolvingHints(int index)
    {
        SolvingHintCanvas?.Show();
        HideAllSolvingHints();
        SolvingHints.ElementAtOrDefault(index)?.Show();
    }

    public void HideAllSolvingHints()
    {
        foreach (Node page in SolvingHints)
            page.Hide();
    }

    public void OnClickCloseSolvingButton()
    {
        HideAllSolvingHints();
        SolvingHintCanvas?.Hide();
        OnCloseSolving?.Invoke();
        AudioManager?.StartPlayingAudio(0);
    }

    /// <summary>Shows how the phone takes a picture of a clue, and puts the phone away after some seconds.</summary>
    /// <param name="SpriteIndex">The clue, as an index in <see cref="PhoneSolvingClue.SolvingClues"/>; -1 for the one that the phone shows already.</param>
    /// <param name="canShow">If false, nothing happens.</param>
    public void ShowSolvingClueScanning(int SpriteIndex, bool canShow = true)
    {
        if (!canShow)
            return;
        if (PhoneSolvingClue.SolvingClues.ElementAtOrDefault(SpriteIndex) is { } clue)
        {
            PhoneSolvingClue.ClueImage?.Art = clue;
            CluePicture?.Clear();
        }

        Run(Scan());
    }

    /// <summary>Shows a part of a view on the phone, until the player closes it.</summary>
    /// <param name="view">A close-up or panel, which may be closed.</param>
    /// <param name="centre">Middle of that part, in the view's own coordinates.</param>
    /// <param name="width">Width of that part, in units.</param>
    public void ShowPictureOf(Node view, Vector2 centre, float width)
    {
        PhoneSolvingClue.ClueImage?.Art = null;
        CluePicture?.Take(view, centre, width);
        StopRoutines();
        RaisePhone(isScanning: false);
    }

    /// <summary>Puts the phone with the picture of a clue away. Does nothing if it isn't shown.</summary>
    public void PutPhoneDown()
    {
        if (!_isPhoneUp)
            return;
        StopRoutines();
        Run(LowerPhone(PhoneAwaySeconds));
    }

    protected override void Started() => CloseButton?.OnClick.Add(OnClickCloseSolvingButton);

    private void RaisePhone(bool isScanning)
    {
        _isPhoneUp = true;
        AudioManager?.StartPlayingAudio(1);
        ScanBeam?.IsOn = isScanning;
        PhoneSolvingClue.Canvas?.Show();
        PhoneSolvingClue.animator?.Trigger("Phone Up");
    }

    private IEnumerator<Wait?> Scan()
    {
        RaisePhone(isScanning: true);
        yield return Wait.Seconds(ScanSeconds);
        yield return Wait.For(LowerPhone(PhoneDownSeconds));
    }

    private IEnumerator<Wait?> LowerPhone(float seconds)
    {
        _isPhoneUp = false;
        AudioManager?.StartPlayingAudio(1);
        PhoneSolvingClue.animator?.Trigger("Phone Down");
        yield return Wait.Seconds(seconds);
        PhoneSolvingClue.Canvas?.Hide();
    }
}

/// <summary>The parts of the player's phone on which a <see cref="SolvingHintPanelManager"/> shows pictures of clues.</summary>
public sealed class PhoneSolvingClue
{
    public Node? Canvas;
    public Animator? animator;
    public Picture? ClueImage;

    /// <summary>Drawn pictures of clues. <see cref="SolvingHintPanelManager.ShowSolvingClueScanning"/> shows one by its index here.</summary>
    public List<Art> SolvingClues = [];
}
