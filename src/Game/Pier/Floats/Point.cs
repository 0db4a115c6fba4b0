using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Quor_Common.Earn_Coins_P1;

/// <summary>
/// A float in the game of pairs: a card with a picture on its face. After it is turned face down again, a print of the picture stays on its back for a moment.
/// </summary>
public sealed partial class Point : Component, IPointerPress
{
    internal const float PrintSeconds = 1.5f; // How long the print takes to fade.

    public Picture? spriteRendenrer;
    public Art? answerSprite, defaultSprite; // The float's face and its back.
    public Picture? Print; // The print of the face that is left on the back.
    public float rotationDuration = 0.15f; // Seconds for half a turn.
    public Manager? manager;
    public int id; // The same for both floats of a pair. From 1.
    public bool isOpened;

    private float _printSeconds; // How long the next print takes to fade.

    public void OnPointerPress(Finger finger)
    {
        if (manager?.Open(this) == false)
            Node.Get<TouchFeedback>()?.ShowRefused();
    }

    /// <summary>Turns the float face down. A print of its picture stays on its back, and fades.</summary>
    /// <param name="printSeconds">How long that takes.</param>
    internal void RotateReset(float printSeconds)
    {
        _printSeconds = printSeconds;
        Run(Turn(isOpen: false));
    }

    /// <summary>Turns the float face down at once, and hides the faded copy of its picture that may still be seen on its back.</summary>
    public void ResetFunc()
    {
        StopRoutines();
        Node.Turns = Vector3.Zero;
        isOpened = false;
        spriteRendenrer?.Art = defaultSprite;
        Print?.Node.Hide();
    }

    /// <param name="isOpen">Whether its face is visible afterwards.</param>
    internal IEnumerator<Wait?> Turn(bool isOpen)
    {
        isOpened |= isOpen; // A float that is turned back counts as open until it lies, so it can't be pressed meanwhile.
        yield return Wait.For(TurnTo(0, 90));
        spriteRendenrer?.Art = isOpen ? answerSprite : defaultSprite;
        if (isOpened && !isOpen)
            LeavePrint();
        yield return Wait.For(TurnTo(90, 0));
        isOpened = isOpen;
    }

    private IEnumerator<Wait?> TurnTo(float from, float to)
    {
        for (float time = 0; time < rotationDuration; time += Time.Delta)
        {
            Node.Turns = new Vector3(0, float.Lerp(from, to, time / rotationDuration), 0);
            yield return null;
        }

        Node.Turns = new Vector3(0, to, 0);
    }

    private void LeavePrint()
    {
        if (Print is not { } print)
            return;
        print.Art = answerSprite;
        print.Node.StopTweens();
        print.Node.Alpha = 0.95f;
        print.Node.Show();
        print.Node.FadeTo(0, _printSeconds, Ease.InCubic).Then(print.Node.Hide);
    }
}
