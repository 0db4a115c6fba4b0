using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// What stands still on the screen, kept as one picture, for machines without a graphics card: they pay for each pixel that is
/// drawn. Where something of it changes, only that part is painted anew. The window's picture is the same with it and without.
/// </summary>
/// <param name="makeSurface">Like the window's own.</param>
internal sealed class Backdrop(Func<int, int, SKSurface> makeSurface) : IDisposable
{
    private const int MostParts = 6;

    private readonly SKPaint _copying = new() { BlendMode = SKBlendMode.Src };
    private List<Stander> _standers = [], _before = [];
    private SKSurface? _surface;
    private SKImage? _picture;
    private (int Width, int Height, Matrix3x2 ToPixels) _made;
    private int _highest;

    /// <summary>Counts the frames.</summary>
    public int Frame { get; private set; }

    /// <summary>The parts that are to be painted anew, in pixels.</summary>
    public List<SKRectI> Damaged { get; } = [];

    public SKRectI Size => new(0, 0, _made.Width, _made.Height);

    /// <summary>Another size, or another shape of the game's picture, begins anew.</summary>
    public void Begin(int width, int height, in Matrix3x2 toPixels)
    {
        Frame++;
        Damaged.Clear();
        (_standers, _before) = (_before, _standers);
        _highest = 0;
        if (_made == (width, height, toPixels))
            return;
        if (_surface == null || (_made.Width, _made.Height) != (width, height))
        {
            Forget();
            _surface = makeSurface(width, height);
        }

        _made = (width, height, toPixels);
        Damage(Size);
    }

    /// <summary>The next that stands still, in the order of drawing.</summary>
    /// <param name="under">Where something under it is drawn each frame.</param>
    /// <param name="moving">Where something under it moves just now.</param>
    /// <returns>The part of it that must be drawn each frame.</returns>
    public SKRectI Add(Stander stander, in SKRectI box, in SKRectI under, in SKRectI moving)
    {
        SKRectI live = LiveOf(stander, under, moving);
        if (stander.Place < _highest)
            Damage(box); // It is new, or something that lay over it lies under it now.
        else
            _highest = stander.Place;
        if (stander.Place >= 0 && live != stander.Live)
            Damage(Join(live, stander.Live));
        if (stander.Place >= 0 && stander.HasStepped)
            Damage(Join(box, stander.Box));
        (stander.Box, stander.Live, stander.LastKept) = (box, live, Frame);
        _standers.Add(stander);
        return live;
    }

    /// <summary>All have been added: what isn't among them any more leaves a hole.</summary>
    public void End()
    {
        foreach (Stander stander in _before)
        {
            if (stander.LastKept != Frame)
            {
                Damage(stander.Box);
                stander.Place = Stander.Nowhere;
            }
        }

        _before.Clear();
        for (int i = 0; i < _standers.Count; i++)
            _standers[i].Place = i;
    }

    /// <summary>To paint on; the picture is taken anew afterwards.</summary>
    public SKCanvas Open()
    {
        _picture?.Dispose(); // Before, or the surface would have to keep a copy for it.
        _picture = null;
        return _surface!.Canvas;
    }

    public void Show(SKCanvas canvas)
    {
        _picture ??= _surface!.Snapshot();
        canvas.DrawImage(_picture, 0, 0, SKSamplingOptions.Default, _copying);
    }

    public void Dispose()
    {
        Forget();
        _copying.Dispose();
    }

    public static SKRectI Join(in SKRectI a, in SKRectI b) => a.IsEmpty ? b : b.IsEmpty ? a : SKRectI.Union(a, b);

    /// <summary>It grows with the ways of what moves, or each step would have to be painted anew. Now and then it is measured afresh.</summary>
    private SKRectI LiveOf(Stander stander, in SKRectI under, in SKRectI moving)
    {
        const int Memory = 128; // Frames.
        SKRectI before = stander.Place >= 0 ? stander.Live : SKRectI.Empty;
        stander.LatelyLive = Join(stander.Place >= 0 ? stander.LatelyLive : SKRectI.Empty, moving);
        if (Frame % Memory != 0)
            return Join(before, under);
        SKRectI live = Join(stander.LatelyLive, under); // What lies under it has been measured already.
        stander.LatelyLive = moving;
        return live;
    }

    private void Forget()
    {
        _picture?.Dispose();
        _surface?.Dispose();
        (_picture, _surface) = (null, null);
    }

    /// <summary>Parts that touch become one; no pixel is painted twice.</summary>
    private void Damage(SKRectI box)
    {
        for (int i = Damaged.Count - 1; i >= 0; i--)
        {
            if (!Damaged[i].IntersectsWith(box) && Damaged.Count < MostParts)
                continue;
            box.Union(Damaged[i]);
            Damaged.RemoveAt(i);
            i = Damaged.Count; // It has grown: look at the others once more.
        }

        Damaged.Add(box);
    }
}
