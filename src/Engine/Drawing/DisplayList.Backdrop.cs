using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Tells what stands still from what moves. The former can be drawn first, all of it, unless it lies over the latter.</summary>
internal sealed partial class DisplayList
{
    private readonly List<(SKRectI Live, SKRectI Moving)> _moving = [];
    private Spot[] _spots = [];

    /// <summary>As without a backdrop, but what stands still is painted only once.</summary>
    /// <param name="frame">The part of the window that the game's picture fills.</param>
    public void Draw(SKCanvas canvas, in Matrix3x2 toPixels, Backdrop backdrop, SKRect frame, SKColor ground)
    {
        int cover = FindCover(toPixels, frame);
        Part(toPixels, backdrop, cover);
        if (backdrop.Damaged.Count > 0)
        {
            SKCanvas behind = backdrop.Open();
            foreach (SKRectI part in backdrop.Damaged)
            {
                behind.Save();
                behind.ResetMatrix();
                behind.ClipRect(part);
                behind.Clear(ground);
                behind.ClipRect(frame);
                DrawAll(behind, toPixels, part, isLive: false);
                behind.Restore();
            }
        }

        if (cover < 0 || _spots[cover].Live != _spots[cover].Box) // Else all that can be seen is drawn now.
            backdrop.Show(canvas);
        DrawAll(canvas, toPixels, backdrop.Size, isLive: true);
    }

    /// <summary>The last thing that fills the whole picture and hides all before it, such as a room or what lies over one; -1 for none.</summary>
    private int FindCover(in Matrix3x2 toPixels, in SKRect frame)
    {
        const float Unseen = 0.01f; // Of a pixel.
        SKRect inner = SKRect.Inflate(frame, -Unseen, -Unseen);
        for (int i = _count - 1; i >= 0; i--)
        {
            ref Entry entry = ref _entries[i];
            if (entry.Alpha < 1 || entry.Area is not Picture { IsSolid: true } picture)
                continue;
            SKMatrix matrix = Matrix(entry.World, toPixels);
            if (matrix is { SkewX: 0, SkewY: 0 } && FindClip(entry.Clip, toPixels, inner, out SKRect clip) && clip == inner
                && matrix.MapRect(new SKRect(picture.Bounds.Left, picture.Bounds.Top, picture.Bounds.Right, picture.Bounds.Bottom)).Contains(inner))
            {
                return i;
            }
        }

        return -1;
    }

    private void Part(in Matrix3x2 toPixels, Backdrop backdrop, int cover)
    {
        if (_spots.Length < _count)
            _spots = new Spot[_entries.Length];
        _moving.Clear();
        for (int i = 0; i < _count; i++)
        {
            ref Entry entry = ref _entries[i];
            if (entry.Area is not Visual visual || entry.Alpha <= 0)
                continue;
            Stander stander = visual.Stander ??= new Stander();
            bool isClear = FindClip(entry.Clip, toPixels, backdrop.Size, out SKRect clip);
            SKRectI box = BoxOf(visual, Matrix(entry.World, toPixels), clip);
            stander.Watch(backdrop.Frame, isClear ? visual.State : null, entry.World, entry.Alpha, clip);
            if (i < cover)
            {
                _spots[i] = default;
                continue;
            }

            (SKRectI live, SKRectI moving) = (box, box);
            if (stander.HasSettled && !box.IsEmpty)
            {
                (live, moving) = Under(box);
                live = backdrop.Add(stander, box, live, moving);
            }

            _spots[i] = new Spot(box, live);
            if (!live.IsEmpty)
                _moving.Add((live, moving));
        }

        backdrop.End();
    }

    /// <summary>What is drawn each frame under a thing, and what of that moves just now.</summary>
    private (SKRectI Live, SKRectI Moving) Under(in SKRectI box)
    {
        (SKRectI allLive, SKRectI allMoving) = (SKRectI.Empty, SKRectI.Empty);
        foreach ((SKRectI live, SKRectI moving) in _moving)
        {
            if (!live.IntersectsWith(box))
                continue;
            allLive = Backdrop.Join(allLive, SKRectI.Intersect(live, box));
            if (moving.IntersectsWith(box))
                allMoving = Backdrop.Join(allMoving, SKRectI.Intersect(moving, box));
        }

        return (allLive, allMoving);
    }

    /// <returns>Whether it is upright; then it tells all about the clip.</returns>
    private bool FindClip(int clip, in Matrix3x2 toPixels, in SKRect all, out SKRect to)
    {
        to = all;
        bool isUpright = true;
        for (; clip >= 0; clip = _clips[clip].Parent)
        {
            Box box = _clips[clip].Box;
            SKMatrix matrix = Matrix(_clips[clip].World, toPixels);
            isUpright &= matrix is { SkewX: 0, SkewY: 0 };
            to = SKRect.Intersect(to, matrix.MapRect(new SKRect(box.Left, box.Top, box.Right, box.Bottom)));
        }

        return isUpright;
    }

    /// <summary>In pixels, with those that its soft edges touch.</summary>
    private static SKRectI BoxOf(Visual visual, in SKMatrix matrix, in SKRect clip)
    {
        SKRect seen = clip;
        if (visual.DrawnBounds is { } reach)
        {
            if (reach == default)
                return SKRectI.Empty;
            seen.Intersect(matrix.MapRect(new SKRect(reach.Left, reach.Top, reach.Right, reach.Bottom)));
        }

        return seen.IsEmpty ? SKRectI.Empty : SKRectI.Inflate(SKRectI.Ceiling(seen, true), 1, 1);
    }

    /// <param name="Box">The pixels that a thing may cover.</param>
    /// <param name="Live">Those of them that are drawn each frame; the others are in the backdrop.</param>
    private readonly record struct Spot(SKRectI Box, SKRectI Live)
    {
        /// <summary>Lets only those pixels be drawn that belong to the backdrop, or only the others.</summary>
        /// <returns>Whether there are any in this part of the window.</returns>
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
