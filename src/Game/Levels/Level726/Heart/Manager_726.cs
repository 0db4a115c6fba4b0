using Engine;

namespace Quor_Common.Quor_Level_726;

/// <summary>The heart's own place. A ball that comes without it has to begin again.</summary>
public sealed class Manager_726 : Component, ITriggerHandler
{
    public RotatingManager rotatingManager = null!;

    /// <summary>The heart is home.</summary>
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
            rotatingManager.Restart();
        }
    }

    public void OnTriggerExit(Collider other) { }
}
