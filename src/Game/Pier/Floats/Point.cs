using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Quor_Common.Earn_Coins_P1;

/// <summary>One float. Turned back, it shows what lies beneath for a moment longer: wet floats leave a print.</summary>
public sealed partial class Point : Component, IPointerPress
{
    internal const float PrintSeconds = 1.5f; // Slowly at first: by then, a second float has been seen only for a moment.

    public Picture? spriteRendenrer;
    public Art? answerSprite, defaultSprite;
    public Picture? Print;
    public float rotationDuration = 0.15f; // Of half a turn.
    public Manager? manager;
    public int id; // Twins have the same.
    public bool isOpened;

    private float _printSeconds;

    public void OnPointerPress(Finger finger)
    {
        if (manager?.Open(this) == false)
            Node.Get<TouchFeedback>()?.ShowRefused();
    }

    internal void RotateReset(float secondsToDry)
    {
        _printSeconds = secondsToDry;
        Run(Turn(isOpen: false));
    }

    /// <summary>Back at once, as for a new game.</summary>
    public void ResetFunc()
    {
        StopRoutines();
        Node.Turns = Vector3.Zero;
        isOpened = false;
        spriteRendenrer?.Art = defaultSprite;
        Print?.Node.Hide();
    }

    internal IEnumerator<Wait?> Turn(bool isOpen)
    {
        isOpened |= isOpen; // A closing one stays open until it lies.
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
