using Engine;

namespace Korb_Mirel;

/// <summary>A wheel of eight fields with a marker above. It takes its time, and its spokes click past the marker, slower and slower.</summary>
public sealed class TurningWheel : Component
{
    private const float Seconds = 4;
    private const float WholeTurns = 5 * 360;
    private const float Field = 45;
    private const float Contact = 7; // So many degrees before the marker, a spoke begins to bend it.
    private const float Bend = 34;
    private const float SpringBack = 14; // The higher, the faster.

    public Node? Marker;
    public Speaker? Clicks;

    private float _from, _to, _age, _shown;
    private Action? _stopped;

    public bool IsTurning => _stopped != null;

    /// <summary>Clockwise, by five turns and this angle, counted from the first field.</summary>
    public void Turn(float angle, Action stopped)
    {
        _from = _shown = _to % 360;
        _to = -(angle + WholeTurns);
        _age = 0;
        _stopped = stopped;
    }

    protected override void EachFrame()
    {
        if (IsTurning)
            Move();
        Marker?.Turn = Bent(Marker.Turn);
    }

    /// <summary>Whoever leaves in the middle finds it as it was.</summary>
    protected override void Disabled()
    {
        if (!IsTurning)
            return;
        _stopped = null;
        _to = _from;
        Place(_from);
    }

    private void Move()
    {
        _age = Math.Min(_age + Time.Delta, Seconds);
        float u = _age / Seconds;
        float way = u * u * u * (u * (u * 6 - 15) + 10);
        Place(_from + (_to - _from) * way);
        if (_age < Seconds)
            return;
        Action? stopped = _stopped;
        _stopped = null;
        stopped?.Invoke();
    }

    private void Place(float angle)
    {
        if (SpokesBefore(angle) != SpokesBefore(_shown))
            Clicks?.Play();
        _shown = angle;
        Node.Turn = angle;
    }

    private static int SpokesBefore(float angle) => (int)MathF.Floor(angle / Field + 0.5f);

    /// <summary>A spoke lifts the marker, which snaps back behind it.</summary>
    private float Bent(float now)
    {
        float past = _shown / Field + 0.5f;
        float degreesToSpoke = (past - MathF.Floor(past)) * Field;
        float pushed = IsTurning && degreesToSpoke < Contact ? Bend * (1 - degreesToSpoke / Contact) : 0;
        return Math.Max(pushed, now * MathF.Exp(-SpringBack * Time.Delta));
    }
}
