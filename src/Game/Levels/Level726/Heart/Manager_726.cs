using Engine;

namespace Quor_Common.Quor_Level_726;

/// <summary>
/// The place to which the ball has to bring the heart, in the puzzle of the sentry's heart (<see cref="RotatingManager"/>). If the ball comes there without the
/// heart, the puzzle is reset.
/// </summary>
public sealed class Manager_726 : Component, ITriggerHandler
{
    public RotatingManager rotatingManager = null!;

    /// <summary>Whether the ball has brought the heart to this place. Further touches do nothing then.</summary>
    public bool onlyOneHit { get; set; }

    public void OnTriggerEnter(Collider other)
    {
        if (onlyOneHit || other.Node.Tag != "Player")
            return;
        if (rotatingManager.playerPiece.childAttached)
        {
            onlyOneHit = true;
            rotatingManager.WinGame();
        }
        else
        {
            rotatingManager.RejectBall();
        }
    }

    public void OnTriggerExit(Collider other) { }
}
