namespace Quor_Common.Quor_Extra_3;

/// <summary>How a seal goes to another seat and comes back, for ever. It goes by the steps of physics, so it is as far at each pace of frames.</summary>
public struct SeatChange(float distance, float speed)
{
    public const float UsualSpeed = 1;

    private const float Near = 0.01f;
    private const float Rest = 0.5f; // Seconds on its own seat.

    private bool _isComingBack;
    private float _rest;

    /// <summary>0 is its own seat, 1 the other.</summary>
    public float Part { get; private set; }

    public void Step(float seconds)
    {
        if (_rest > 0)
        {
            _rest -= seconds;
            return;
        }

        float goal = _isComingBack ? 0 : 1;
        Part += (goal - Part) * Math.Clamp(speed * seconds, 0, 1);
        if (Math.Abs(goal - Part) * distance > Near)
            return;
        Part = goal;
        if (_isComingBack)
            _rest = Rest;
        _isComingBack = !_isComingBack;
    }
}
