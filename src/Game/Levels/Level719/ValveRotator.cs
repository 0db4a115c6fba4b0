using Engine;

namespace Quor_Common.Quor_Level_719;

/// <summary>A valve wheel between two tanks. With six places it goes round and round, with any other number to and fro.</summary>
public sealed class ValveRotator : Button
{
    private const int Round = 6;
    private const float SpeedOfOneTurn = 60; // A turn at this speed takes a second.

    public ValveManager manager = null!;

    public float[] allowedAngles = [];
    public float rotationSpeed = 200;

    /// <summary>The tank that it empties.</summary>
    public int circleIndex;

    /// <summary>The tank that it fills; -1 for none.</summary>
    public int connectedCircleIndex = -1;

    public ValveRotator() => Sound = null; // The tanks make the sound.

    /// <summary>At which of its angles it stands.</summary>
    public int currentIndex { get; private set; }

    public int direction { get; private set; } = 1;

    public bool isRotating { get; internal set; }

    internal void GoToStart()
    {
        isRotating = false;
        currentIndex = 0;
        direction = 1;
        Node.Turn = allowedAngles.FirstOrDefault();
    }

    protected override void Created() => OnClick.Add(Press);

    private void Press()
    {
        if (isRotating || allowedAngles.Length == 0 || !manager.CanTurn)
            return;
        int next = currentIndex + direction;
        if (allowedAngles.Length == Round)
        {
            next = (next + Round) % Round;
        }
        else if (next < 0 || next >= allowedAngles.Length)
        {
            direction = -direction;
            next = Math.Clamp(currentIndex + direction, 0, allowedAngles.Length - 1);
        }

        currentIndex = next;
        manager.Turn(this, allowedAngles[next], SpeedOfOneTurn / rotationSpeed);
    }
}
