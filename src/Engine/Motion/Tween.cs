namespace Engine;

/// <summary>
/// Moves a value gradually from what it is to what it should be. Stops when the object or component that owns the tween is destroyed. Start one through
/// <see cref="Tweening"/>: <c>door.MoveTo(open, 0.5f).Then(Ring)</c>.
/// </summary>
public sealed class Tween : Wait
{
    private readonly Action<float> _apply;
    private Action? _begin;
    private Action? _then;
    private Func<bool>? _isHeld;
    private Ease _ease;
    private float _delay;
    private float _time;
    private int _rounds = 1;
    private bool _isRealTime, _isBackAndForth;

    internal Tween(object owner, float seconds, Ease ease, Action<float> apply, Action? begin = null)
    {
        Owner = owner;
        Duration = seconds;
        _ease = ease;
        _apply = apply;
        _begin = begin;
    }

    public float Duration { get; }
    public bool IsRunning { get; private set; } = true;

    internal object Owner { get; private set; }

    /// <summary>The object and the name of its property, if this movement ends with the value with which it began; null for others.</summary>
    internal (Node Node, string Property)? Shaken { get; init; }

    public Tween After(float delay)
    {
        _delay = delay;
        return this;
    }

    public Tween With(Ease ease)
    {
        _ease = ease;
        return this;
    }

    /// <summary>Adds a call for the end of the movement. It isn't made if the movement is stopped.</summary>
    public Tween Then(Action call)
    {
        _then += call;
        return this;
    }

    /// <summary>Repeats the movement, for ever or for a number of rounds.</summary>
    /// <param name="rounds">Number of movements in all, the first one included. There and back are two.</param>
    /// <param name="backAndForth">Whether every second round leads back. Otherwise each begins anew at the first value.</param>
    public Tween Loop(bool backAndForth = true, int rounds = int.MaxValue)
    {
        _rounds = rounds;
        _isBackAndForth = backAndForth;
        return this;
    }

    /// <summary>Lets the movement go on while the game is paused.</summary>
    public Tween InRealTime()
    {
        _isRealTime = true;
        return this;
    }

    /// <summary>Lets the movement stand still whenever the condition is true.</summary>
    public Tween HoldWhile(Func<bool> isHeld)
    {
        _isHeld = isHeld;
        return this;
    }

    /// <summary>Makes a component the tween's owner, in place of the object that moves. The movement then stops when the component is destroyed.</summary>
    public Tween OwnedBy(Component owner)
    {
        Owner = owner;
        return this;
    }

    /// <summary>Stops the movement. The value stays as it is, and the calls that <see cref="Then"/> has added aren't made.</summary>
    public void Stop() => IsRunning = false;

    /// <summary>Jumps to the end of the movement, and makes the calls that <see cref="Then"/> has added.</summary>
    public void Finish()
    {
        if (!IsRunning)
            return;
        Start();
        _apply(_isBackAndForth && _rounds % 2 == 0 ? 0 : 1);
        End();
    }

    internal override bool IsOver(App app) => !IsRunning;

    internal void Advance(Time time)
    {
        if (_isHeld?.Invoke() == true)
            return;
        _time += _isRealTime ? time.RealDelta : time.Delta;
        if (_time < _delay)
            return;
        Start();

        float rounds = Duration > 0 ? (_time - _delay) / Duration : _rounds;
        if (rounds >= _rounds - 1e-5f)
        {
            _apply(_isBackAndForth && _rounds % 2 == 0 ? 0 : 1);
            End();
            return;
        }

        float part = rounds % 1;
        _apply(_ease.At(_isBackAndForth && (int)rounds % 2 == 1 ? 1 - part : part));
    }

    private void Start()
    {
        _begin?.Invoke();
        _begin = null;
    }

    private void End()
    {
        IsRunning = false;
        _then?.Invoke();
    }
}

internal sealed class Tweens(App app)
{
    private readonly List<Tween> _all = [];

    public Tween Add(Tween tween)
    {
        _all.Add(tween);
        return tween;
    }

    public void Advance()
    {
        int count = _all.Count;
        for (int i = 0; i < count; i++)
        {
            Tween tween = _all[i];
            if (tween.IsRunning && tween.Owner is Component { IsDestroyed: true } or Node { IsDestroyed: true })
                tween.Stop();
            if (!tween.IsRunning)
                continue;
            try
            {
                tween.Advance(app.Time);
            }
            catch (Exception e)
            {
                tween.Stop();
                app.Report(tween.Owner, e);
            }
        }

        _all.RemoveAll(static tween => !tween.IsRunning);
    }

    /// <summary>Finishes the shake of an object's property, if one is running.</summary>
    public void FinishShake(Node node, string property) => _all.Find(tween => tween.IsRunning && tween.Shaken == (node, property))?.Finish();

    public void StopAll(object owner)
    {
        foreach (Tween tween in _all)
        {
            if (tween.Owner == owner)
                tween.Stop();
        }
    }
}
