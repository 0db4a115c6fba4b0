using Engine;

namespace Quor_Common.Quor_Level_719;

/// <summary>
/// A valve between two tanks of the brine puzzle. Each tap turns it to the next of its angles. With six angles it turns on and on in the same direction; with
/// any other number, it turns back when it has reached the last.
/// </summary>
public sealed class ValveRotator : Button
{
    private const int FullCircle = 6;
    private const float StepDegrees = 60;

    public ValveManager manager = null!;

    public float[] allowedAngles = [];

    /// <summary>How fast the valve turns, in degrees per second.</summary>
    public float rotationSpeed = 200;

    /// <summary>Index of the tank from which salt flows when this valve has turned, in <see cref="ValveManager.allCircles"/>.</summary>
    public int circleIndex;

    /// <summary>Index of the tank into which salt flows when this valve has turned, in <see cref="ValveManager.allCircles"/>; -1 if none flows.</summary>
    public int connectedCircleIndex = -1;

    public ValveRotator() => Sound = null; // The puzzle plays a sound instead.

    /// <summary>Index of this valve's angle in <see cref="allowedAngles"/>. While the valve turns, already that of the angle to which it turns.</summary>
    public int currentIndex { get; private set; }

    /// <summary>Whether taps turn this valve forwards through its angles (1) or back (-1). Changes with the first tap after the last or first angle.</summary>
    public int direction { get; private set; } = 1;

    public bool isRotating { get; internal set; }

    /// <summary>Puts this valve to one of its angles at once. The next tap turns it forwards.</summary>
    /// <param name="place">Index of the angle in <see cref="allowedAngles"/>.</param>
    internal void PutTo(int place)
    {
        isRotating = false;
        currentIndex = place;
        direction = 1;
        Node.Turn = allowedAngles.ElementAtOrDefault(place);
    }

    protected override void Created() => OnClick.Add(Press);

    private void Press()
    {
        if (allowedAngles.Length == 0 || !manager.CanTurn || (isRotating && !manager.AcceptsTouch(Press)))
            return;
        int next = currentIndex + direction;
        if (allowedAngles.Length == FullCircle)
        {
            next = (next + FullCircle) % FullCircle;
        }
        else if (next < 0 || next >= allowedAngles.Length)
        {
            direction = -direction;
            next = Math.Clamp(currentIndex + direction, 0, allowedAngles.Length - 1);
        }

        currentIndex = next;
        manager.Turn(this, allowedAngles[next], StepDegrees / rotationSpeed);
    }
}
