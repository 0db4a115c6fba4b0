using Engine;

namespace Korb_Mirel;

/// <summary>Animates a wheel of fortune with eight fields. It turns for four seconds, and each spoke clicks as it passes the marker above the wheel.</summary>
public sealed class TurningWheel : Component
{
    private const float TurnSeconds = 4;
    private const float FullTurnsDegrees = 5 * 360;
    private const float FieldDegrees = 45;
    private const float ContactDegrees = 7; // How far before the marker a spoke begins to push it.
    private const float MaxMarkerDegrees = 34;
    private const float MarkerReturnRate = 14; // The higher, the faster the marker springs back.

    public Node? Marker;
    public Speaker? Clicks;

    /// <summary>The button that leaves the page. Greyed out while the wheel turns, because the page must stay open then.</summary>
    public Button? Exit;

    private float _from, _to, _age, _shown;
    private Action? _stopped;

    public bool IsTurning => _stopped != null;

    /// <summary>Turns the wheel clockwise, about five times round, until it stands at an angle.</summary>
    /// <param name="angle">The angle at which the wheel stops, in degrees clockwise from how it stands before its first turn.</param>
    /// <param name="stopped">Called when the wheel has stopped. Never called if the page closes before.</param>
    public void Turn(float angle, Action stopped)
    {
        _from = _shown = _to % 360;
        _to = -(angle + FullTurnsDegrees);
        _age = 0;
        _stopped = stopped;
    }

    protected override void EachFrame()
    {
        if (IsTurning)
            Move();
        Exit?.Interactable = !IsTurning;
        Marker?.Turn = NextMarkerAngle(Marker.Turn);
    }

    /// <summary>Cancels a turn when the page closes: the wheel jumps back to where it began.</summary>
    protected override void Disabled()
    {
        if (!IsTurning)
            return;
        _stopped = null;
        _to = _from;
        SetAngle(_from);
    }

    private void Move()
    {
        _age = Math.Min(_age + Time.Delta, TurnSeconds);
        float part = _age / TurnSeconds;
        float eased = part * part * part * (part * (part * 6 - 15) + 10);
        SetAngle(_from + (_to - _from) * eased);
        if (_age < TurnSeconds)
            return;
        Action? stopped = _stopped;
        _stopped = null;
        stopped?.Invoke();
    }

    private void SetAngle(float angle)
    {
        if (SpokesPassed(angle) != SpokesPassed(_shown))
            Clicks?.Play();
        _shown = angle;
        Node.Turn = angle;
    }

    private static int SpokesPassed(float angle) => (int)MathF.Floor(angle / FieldDegrees + 0.5f);

    /// <summary>
    /// Returns the marker's angle in the next frame, in degrees: a spoke pushes the marker up, and it springs back when the spoke has passed.
    /// </summary>
    private float NextMarkerAngle(float markerAngle)
    {
        float past = _shown / FieldDegrees + 0.5f;
        float degreesToSpoke = (past - MathF.Floor(past)) * FieldDegrees;
        float pushed = IsTurning && degreesToSpoke < ContactDegrees ? MaxMarkerDegrees * (1 - degreesToSpoke / ContactDegrees) : 0;
        return Math.Max(pushed, markerAngle * MathF.Exp(-MarkerReturnRate * Time.Delta));
    }
}
