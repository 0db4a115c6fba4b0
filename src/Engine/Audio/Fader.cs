namespace Engine;

/// <summary>A volume from 0 to 1 that changes gradually, whenever <see cref="Advance"/> is called.</summary>
/// <param name="value">The volume at first.</param>
internal struct Fader(float value)
{
    private float _target = value;
    private double _step;

    public float Value { get; private set; } = value;

    public void To(float target, double seconds)
    {
        _target = target;
        _step = Math.Abs(target - Value) / Math.Max(seconds, 1e-6);
    }

    public void Advance(double seconds)
    {
        if (Value == _target)
            return;

        double step = _step * seconds;
        Value = Math.Abs(_target - Value) <= step ? _target : Value + (float)(step * Math.Sign(_target - Value));
    }
}
