using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_728;

/// <summary>A shard of the pane. It is as large as the hole only while it is held, and when it is back in it.</summary>
public sealed class Pieces : Component, IPointerPress, IPointerDrag, IPointerRelease
{
    private const float RestScale = 0.5f;
    private const int HeldOrder = 5, RestOrder = 3;

    public Manager manager = null!;

    /// <summary>One on each point that it has to cover.</summary>
    public Points[] childPoints = [];

    /// <summary>Where it belongs.</summary>
    public Vector2 winPos;

    private Vector2 _start;
    private Vector2 _offset;
    private bool _isHeld;

    /// <summary>It is back in the pane.</summary>
    public bool isFixed { get; private set; }

    public void OnPointerPress(Finger finger)
    {
        if (isFixed || !manager.canPlay)
            return;
        manager.audios?.StartPlayingAudio(0);
        _isHeld = true;
        _offset = Node.WorldPosition - finger.Position;
        Node.Scale = Vector2.One;
        Node.Order = HeldOrder;
    }

    public void OnPointerDragBegin(Finger finger) { }

    public void OnPointerDrag(Finger finger)
    {
        if (_isHeld)
            Node.WorldPosition = finger.Position + _offset;
    }

    public void OnPointerDragEnd(Finger finger) { }

    public void OnPointerRelease(Finger finger)
    {
        if (!_isHeld)
            return;
        _isHeld = false;
        if (CheckPosition())
        {
            manager.audios?.StartPlayingAudio(1);
            Node.Order = RestOrder;
            manager.WinCheck();
        }
        else
        {
            Node.Scale = new Vector2(RestScale);
            manager.SlideBack(this, _start);
        }
    }

    /// <summary>Every point under it must be there, and free.</summary>
    private bool CheckPosition()
    {
        Points?[] covered = [.. childPoints.Select(static point => point.getData())];
        if (covered.Any(static point => point is not { isEmpty: true }))
            return false;
        Vector2 middle = Vector2.Zero;
        foreach (Points? point in covered)
        {
            point!.isEmpty = false;
            middle += point.Node.WorldPosition / covered.Length;
        }

        Node.WorldPosition = middle;
        return isFixed = true;
    }

    internal void Rest() => Node.Order = RestOrder;

    internal void PutBack()
    {
        _isHeld = isFixed = false;
        Node.Position = _start;
        Node.Scale = new Vector2(RestScale);
        Rest();
    }

    internal void PutHome()
    {
        _isHeld = false;
        isFixed = true;
        Node.Position = winPos;
        Node.Scale = Vector2.One;
        Rest();
    }

    protected override void Created() => _start = Node.Position;
}
