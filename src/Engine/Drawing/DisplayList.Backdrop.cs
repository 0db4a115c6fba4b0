// Drawing without a graphics card: a backdrop keeps what stands still, and only the rest ("live") is drawn each frame.
using System.Numerics;
using SkiaSharp;

namespace Engine;

internal sealed partial class DisplayList
{
    private readonly List<(SKRectI Live, SKRectI Moving)> _live = [];
    private Coverage[] _coverages = [];

    /// <summary>Draws all listed objects. Where they all stand still, they are painted only after a change.</summary>
    /// <param name="toPixels">Matrix from units on the screen to the canvas's pixels.</param>
    /// <param name="backdrop">Keeps the picture of what stands still: pass the same one for each frame.</param>
    /// <param name="frame">The part of the window in which the game may draw, in pixels.</param>
    /// <param name="background">Colour of the rest of the window, and of places where no object is.</param>
    public void Draw(SKCanvas canvas, in Matrix3x2 toPixels, Backdrop backdrop, SKRect frame, SKColor background)
    {
        int cover = FindCover(toPixels, frame);
        UpdateBackdrop(toPixels, backdrop, cover);
        if (backdrop.Damaged.Count > 0)
        {
            SKCanvas cached = backdrop.BeginPainting();
            foreach (SKRectI part in backdrop.Damaged)
            {
                cached.Save();
                cached.ResetMatrix();
                cached.ClipRect(part);
                cached.Clear(background);
                cached.ClipRect(frame);
                DrawAll(cached, toPixels, part, isLive: false);
                cached.Restore();
            }
        }

        if (cover < 0 || _coverages[cover].Live != _coverages[cover].Box) // Otherwise the backdrop is hidden by an object that is drawn each frame.
            backdrop.DrawOn(canvas);
        DrawAll(canvas, toPixels, backdrop.Size, isLive: true);
    }

    /// <summary>
    /// Index of the last entry that fills the game's whole picture and so hides all entries before it, such as the background of a room; -1 if there is none.
    /// </summary>
    private int FindCover(in Matrix3x2 toPixels, in SKRect frame)
    {
        const float Tolerance = 0.01f; // Pixels.
        SKRect inner = SKRect.Inflate(frame, -Tolerance, -Tolerance);
        for (int i = _count - 1; i >= 0; i--)
        {
            ref Entry entry = ref _entries[i];
            if (entry.Alpha < 1 || entry.Area is not Picture { IsOpaque: true } picture)
                continue;
            SKMatrix matrix = Matrix(entry.World, toPixels);
            if (matrix is { SkewX: 0, SkewY: 0 } && FindClip(entry.Clip, toPixels, inner, out SKRect clip) && clip == inner
                && matrix.MapRect(picture.Bounds.ToRect()).Contains(inner))
            {
                return i;
            }
        }

        return -1;
    }

    /// <summary>Finds out which pixels of each object are drawn each frame, and which the backdrop keeps.</summary>
    /// <param name="cover">Result of <see cref="FindCover"/>: entries before it aren't drawn at all.</param>
    private void UpdateBackdrop(in Matrix3x2 toPixels, Backdrop backdrop, int cover)
    {
        if (_coverages.Length < _count)
            _coverages = new Coverage[_entries.Length];
        _live.Clear();
        for (int i = 0; i < _count; i++)
        {
            ref Entry entry = ref _entries[i];
            if (entry.Area is not Visual visual || entry.Alpha <= 0)
                continue;
            StillnessTracker tracker = visual.Stillness ??= new StillnessTracker();
            bool isClear = FindClip(entry.Clip, toPixels, backdrop.Size, out SKRect clip);
            SKRectI box = PixelsOf(visual, Matrix(entry.World, toPixels), clip);
            tracker.Update(backdrop.Frame, isClear ? visual.State : null, entry.World, entry.Alpha, clip);
            if (i < cover)
            {
                _coverages[i] = default;
                continue;
            }

            (SKRectI live, SKRectI moving) = (box, box);
            if (tracker.IsStill && !box.IsEmpty)
            {
                (live, moving) = FindLiveBehind(box);
                live = backdrop.Add(tracker, box, live, moving);
            }

            _coverages[i] = new Coverage(box, live);
            if (!live.IsEmpty)
                _live.Add((live, moving));
        }

        backdrop.FinishAdding();
    }

    /// <summary>Finds where something changes behind an object that stands still. Must be called in drawing order.</summary>
    /// <param name="box">The pixels that the object may cover.</param>
    /// <returns>The part of the box behind which something is drawn each frame, and the part behind which something has just moved.</returns>
    private (SKRectI Live, SKRectI Moving) FindLiveBehind(in SKRectI box)
    {
        (SKRectI allLive, SKRectI allMoving) = (SKRectI.Empty, SKRectI.Empty);
        foreach ((SKRectI live, SKRectI moving) in _live)
        {
            if (!live.IntersectsWith(box))
                continue;
            allLive = Backdrop.Union(allLive, SKRectI.Intersect(live, box));
            if (moving.IntersectsWith(box))
                allMoving = Backdrop.Union(allMoving, SKRectI.Intersect(moving, box));
        }

        return (allLive, allMoving);
    }

    /// <summary>Finds the rectangle, in pixels, that a clip and the clips around it let through.</summary>
    /// <param name="clip">Index of the clip; -1 for none.</param>
    /// <param name="toPixels">Matrix from units on the screen to pixels.</param>
    /// <param name="all">The rectangle, in pixels, that is let through without any clip.</param>
    /// <returns>Whether the rectangle is exact. If one of the clips is turned, the rectangle is larger than what is let through.</returns>
    private bool FindClip(int clip, in Matrix3x2 toPixels, in SKRect all, out SKRect to)
    {
        to = all;
        bool isUpright = true;
        for (; clip >= 0; clip = _clips[clip].Parent)
        {
            SKMatrix matrix = Matrix(_clips[clip].World, toPixels);
            isUpright &= matrix is { SkewX: 0, SkewY: 0 };
            to = SKRect.Intersect(to, matrix.MapRect(_clips[clip].Box.ToRect()));
        }

        return isUpright;
    }

    /// <summary>The pixels that an object may cover, with one more on each side for soft edges.</summary>
    /// <param name="matrix">From the object's own space to pixels.</param>
    /// <param name="clip">The pixels that the clips around the object let through.</param>
    private static SKRectI PixelsOf(Visual visual, in SKMatrix matrix, in SKRect clip)
    {
        SKRect seen = clip;
        if (visual.DrawnBounds is { } drawn)
        {
            if (drawn == default)
                return SKRectI.Empty;
            seen.Intersect(matrix.MapRect(drawn.ToRect()));
        }

        return seen.IsEmpty ? SKRectI.Empty : SKRectI.Inflate(SKRectI.Ceiling(seen, true), 1, 1);
    }

    /// <param name="Box">The pixels that an object may cover.</param>
    /// <param name="Live">The part of them that is drawn each frame. The backdrop keeps the others.</param>
    private readonly record struct Coverage(SKRectI Box, SKRectI Live)
    {
        /// <summary>
        /// Limits drawing to the object's pixels that are drawn each frame if <paramref name="isLive"/>, otherwise to those that the <see cref="Backdrop"/>
        /// keeps. The caller saves the canvas before, and restores it.
        /// </summary>
        /// <returns>Whether there are such pixels in this part of the window. If not, the canvas isn't limited, and nothing must be drawn.</returns>
        public bool Clip(SKCanvas canvas, in SKRectI part, bool isLive)
        {
            if (!(isLive ? Live : Box).IntersectsWith(part) || (!isLive && Live == Box))
                return false;
            if (Live.IsEmpty || Live == Box)
                return true;
            canvas.ResetMatrix();
            canvas.ClipRect(Live, isLive ? SKClipOperation.Intersect : SKClipOperation.Difference);
            return true;
        }
    }
}
