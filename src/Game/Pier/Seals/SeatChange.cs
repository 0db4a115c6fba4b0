namespace Quor_Common.Quor_Extra_3;

/// <summary>
/// The movement of a seal that keeps changing seats: to the other seat, back, and after a rest again. It is computed apart from the scene, so that the
/// search for solutions knows when the seal sits where.
/// </summary>
/// <param name="distance">Units between the two seats.</param>
/// <param name="speed">The seal covers this part of the way that is left in each second, so it slows down towards the seat.</param>
public struct SeatChange(float distance, float speed)
{
    public const float UsualSpeed = 1;

    private const float ArrivalDistance = 0.01f; // Units from the seat at which the seal has arrived.
    private const float RestSeconds = 0.5f; // On the seal's own seat. On the other one, it turns back at once.

    private bool _isComingBack;
    private float _restLeft;

    /// <summary>Where the seal is: 0 on its own seat, 1 on the other, or between.</summary>
    public float Part { get; private set; }

    /// <summary>Moves the seal on. Called once for each step of the physics, so that its way doesn't depend on the frame rate.</summary>
    public void Step(float seconds)
    {
        if (_restLeft > 0)
        {
            _restLeft -= seconds;
            return;
        }

        float goal = _isComingBack ? 0 : 1;
        Part += (goal - Part) * Math.Clamp(speed * seconds, 0, 1);
        if (Math.Abs(goal - Part) * distance > ArrivalDistance)
            return;
        Part = goal;
        if (_isComingBack)
            _restLeft = RestSeconds;
        _isComingBack = !_isComingBack;
    }
}
