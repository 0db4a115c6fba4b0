using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>The level's panel with the hint pages of all puzzles in its scene, and the phone that takes pictures of clues.</summary>
public sealed class SolvingHintPanelManager : Component
{
    private const float ScanSeconds = 6, PhoneDownSeconds = 2, PhoneAwaySeconds = 0.7f;

    private bool _isPhoneUp;

    public Node? SolvingHintCanvas;
    public Button? CloseButton;
    public Node[] SolvingHints = [];
    public PhoneSolvingClue PhoneSolvingClue = new();
    public ViewSnapshot? CluePicture;

    /// <summary>The light that wanders over a clue while it is taken.</summary>
    public Node? ScanBeam;

    public AudioManager? AudioManager;

    /// <summary>Whoever opened a page hears that it was closed.</summary>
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
        OnCloseSolving?.Invoke();
        SolvingHintCanvas?.Hide();
        AudioManager?.StartPlayingAudio(0);
    }

    /// <param name="SpriteIndex">-1 for the picture that the phone shows already.</param>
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

    /// <summary>The phone shows what it has seen of a view, for as long as the player wants to look.</summary>
    public void ShowPictureOf(Node view, Vector2 at, float width)
    {
        PhoneSolvingClue.ClueImage?.Art = null;
        CluePicture?.Take(view, at, width);
        StopRoutines();
        RaisePhone(isScanning: false);
    }

    /// <summary>Whoever has seen enough doesn't have to wait.</summary>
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

public sealed class PhoneSolvingClue
{
    public Node? Canvas;
    public Animator? animator;
    public Picture? ClueImage;
    public List<Art> SolvingClues = [];
}
