using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Keeps everything that stands still on the screen as one picture, for machines without a graphics card, where each drawn pixel costs time.
/// Where something in it changes, only that part is painted anew. The screen looks the same with a backdrop and without.
/// </summary>
/// <param name="makeSurface">Makes a surface of this width and height with the same pixel format as the window.</param>
internal sealed class Backdrop(Func<int, int, SKSurface> makeSurface) : IDisposable
{
    private const int MaxDamagedParts = 6;

    private readonly SKPaint _copyPaint = new() { BlendMode = SKBlendMode.Src };
    private List<StillnessTracker> _cached = [], _cachedBefore = [];
    private SKSurface? _surface;
    private SKImage? _picture;
    private (int Width, int Height, Matrix3x2 ToPixels) _layout;
    private int _highestIndex;

    /// <summary>Number of the present frame, counted since the backdrop was made.</summary>
    public int Frame { get; private set; }

    /// <summary>Parts of the backdrop that must be painted anew in this frame, in pixels.</summary>
    public List<SKRectI> Damaged { get; } = [];

    public SKRectI Size => new(0, 0, _layout.Width, _layout.Height);

    /// <summary>Begins a frame in a window of this size, in pixels. If the size or the matrix has changed, everything is painted anew.</summary>
    /// <param name="toPixels">Matrix from units on the screen to the window's pixels.</param>
    public void BeginFrame(int width, int height, in Matrix3x2 toPixels)
    {
        Frame++;
        Damaged.Clear();
        (_cached, _cachedBefore) = (_cachedBefore, _cached);
        _highestIndex = 0;
        if (_layout == (width, height, toPixels))
            return;
        if (_surface == null || (_layout.Width, _layout.Height) != (width, height))
        {
            ReleaseSurface();
            _surface = makeSurface(width, height);
        }

        _layout = (width, height, toPixels);
        Damage(Size);
    }

    /// <summary>Adds an object that stands still. Must be called in drawing order.</summary>
    /// <param name="tracker">The object's own tracker, in which the backdrop stores what it keeps of the object.</param>
    /// <param name="box">The pixels that the object may cover.</param>
    /// <param name="liveBehind">The part of them where something behind the object is drawn each frame.</param>
    /// <param name="movingBehind">The part of them where something behind the object has just moved.</param>
    /// <returns>
    /// The part of them that must be drawn each frame, over what moves behind the object. For objects in front, it belongs to <paramref name="liveBehind"/>.
    /// </returns>
    public SKRectI Add(StillnessTracker tracker, in SKRectI box, in SKRectI liveBehind, in SKRectI movingBehind)
    {
        SKRectI live = FindLive(tracker, liveBehind, movingBehind);
        if (tracker.Index < _highestIndex)
            Damage(box); // The object is new, or something that was drawn after it is now drawn before it.
        else
            _highestIndex = tracker.Index;
        if (tracker.Index >= 0 && live != tracker.Live)
            Damage(Union(live, tracker.Live));
        if (tracker.Index >= 0 && tracker.NeedsRepaint)
            Damage(Union(box, tracker.Box));
        (tracker.Box, tracker.Live, tracker.LastCachedFrame) = (box, live, Frame);
        _cached.Add(tracker);
        return live;
    }

    /// <summary>Ends the adding for this frame. Where an object of the last frame is missing, the backdrop is painted anew.</summary>
    public void FinishAdding()
    {
        foreach (StillnessTracker tracker in _cachedBefore)
        {
            if (tracker.LastCachedFrame != Frame)
            {
                Damage(tracker.Box);
                tracker.Index = StillnessTracker.NotCached;
            }
        }

        _cachedBefore.Clear();
        for (int i = 0; i < _cached.Count; i++)
            _cached[i].Index = i;
    }

    /// <summary>
    /// Returns the canvas on which to paint the <see cref="Damaged"/> parts anew. The caller clips the canvas to each part and clears that first. The next
    /// <see cref="DrawOn"/> shows them.
    /// </summary>
    public SKCanvas BeginPainting()
    {
        _picture?.Dispose(); // Now, or the surface would copy all its pixels for the old picture as soon as something is painted.
        _picture = null;
        return _surface!.Canvas;
    }

    /// <summary>Draws the whole backdrop, which replaces everything on the canvas.</summary>
    public void DrawOn(SKCanvas canvas)
    {
        _picture ??= _surface!.Snapshot();
        canvas.DrawImage(_picture, 0, 0, SKSamplingOptions.Default, _copyPaint);
    }

    public void Dispose()
    {
        ReleaseSurface();
        _copyPaint.Dispose();
    }

    /// <summary>The smallest rectangle that holds both. Empty ones are ignored.</summary>
    public static SKRectI Union(in SKRectI a, in SKRectI b) => a.IsEmpty ? b : b.IsEmpty ? a : SKRectI.Union(a, b);

    /// <summary>
    /// Finds which part of a still object must be drawn each frame, because something moves behind it: <paramref name="liveBehind"/>, and the whole path of
    /// what has moved there lately, because each change of the part costs painting.
    /// </summary>
    /// <param name="liveBehind">The part of the object, in pixels of the window, where something behind it is drawn each frame.</param>
    /// <param name="movingBehind">The part where something behind it has just moved.</param>
    private SKRectI FindLive(StillnessTracker tracker, in SKRectI liveBehind, in SKRectI movingBehind)
    {
        const int ShrinkInterval = 128; // Each time after so many frames, the part shrinks to where something has moved meanwhile.
        SKRectI before = tracker.Index >= 0 ? tracker.Live : SKRectI.Empty;
        tracker.RecentLive = Union(tracker.Index >= 0 ? tracker.RecentLive : SKRectI.Empty, movingBehind);
        if (Frame % ShrinkInterval != 0)
            return Union(before, liveBehind);
        SKRectI live = Union(tracker.RecentLive, liveBehind); // Objects behind it were added before, so their parts have shrunk already.
        tracker.RecentLive = movingBehind;
        return live;
    }

    private void ReleaseSurface()
    {
        _picture?.Dispose();
        _surface?.Dispose();
        (_picture, _surface) = (null, null);
    }

    /// <summary>
    /// Marks a part of the window, in pixels, to be painted anew. It is joined with parts that it overlaps, so that no pixel is painted twice, and with others
    /// if there are too many.
    /// </summary>
    private void Damage(SKRectI box)
    {
        for (int i = Damaged.Count - 1; i >= 0; i--)
        {
            if (!Damaged[i].IntersectsWith(box) && Damaged.Count < MaxDamagedParts)
                continue;
            box.Union(Damaged[i]);
            Damaged.RemoveAt(i);
            i = Damaged.Count; // The joined part is larger: compare it with all others again.
        }

        Damaged.Add(box);
    }
}
