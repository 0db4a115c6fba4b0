using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>All objects on the screen in drawing order. The list is made anew each frame, and also tells what the pointer touches.</summary>
internal sealed partial class DisplayList
{
    private const float Tolerance = 1e-3f;

    private Entry[] _entries = new Entry[256];
    private long[] _keys = new long[256]; // By which the entries are sorted: the order and, among equals, the position before sorting.
    private readonly List<Clip> _clips = [];
    private int _count;
    private bool _isSorted;

    /// <summary>Lists everything that is shown in these scenes, in place of what was listed before.</summary>
    public void Fill(List<Scene> scenes)
    {
        int before = _count;
        _count = 0;
        _clips.Clear();
        _isSorted = true;
        foreach (Scene scene in scenes)
        {
            if (scene.IsAsleep)
                continue;
            Matrix3x2 view = Matrix3x2.CreateTranslation(-scene.ViewCentre) * Matrix3x2.CreateScale(scene.ViewZoom);
            for (int i = 0; i < scene.Roots.Count; i++)
                Add(scene.Roots[i], view, 1, 0, -1);
        }

        if (_count < before)
            _entries.AsSpan(_count, before - _count).Clear(); // Otherwise old entries would keep a closed scene in memory.

        if (!_isSorted)
            _keys.AsSpan(0, _count).Sort(_entries.AsSpan(0, _count));
    }

    /// <summary>Lists one object with all in it. Call this only on a new list.</summary>
    public void Fill(Node alone)
    {
        Add(alone, Matrix3x2.Identity, 1, 0, -1);
        _keys.AsSpan(0, _count).Sort(_entries.AsSpan(0, _count));
    }

    /// <summary>
    /// The part of the world that the object covers which <see cref="Fill(Node)"/> has listed: its lower left and upper right corners, in units. Both are 0 if
    /// nothing is drawn.
    /// </summary>
    public (Vector2 From, Vector2 To) FindBounds()
    {
        var (from, to) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (Entry entry in _entries.AsSpan(0, _count))
        {
            if (entry.Area is not Visual || entry.Alpha <= 0)
                continue;
            Box box = entry.Area.Bounds;
            ReadOnlySpan<Vector2> corners = [new(box.Left, box.Top), new(box.Right, box.Top), new(box.Left, box.Bottom), new(box.Right, box.Bottom)];
            foreach (Vector2 corner in corners)
            {
                var world = Vector2.Transform(Box.ToUnits(corner), entry.World);
                (from, to) = (Vector2.Min(from, world), Vector2.Max(to, world));
            }
        }

        return from.X < to.X ? (from, to) : default;
    }

    /// <summary>Reads all pictures of the list that aren't in memory yet, in parallel. Drawing would read them one after the other.</summary>
    public void ReadPictures() =>
        Parallel.ForEach(_entries.Take(_count).Select(entry => entry.Area).OfType<Picture>(), picture => _ = picture.Art?.Image);

    /// <summary>Draws all listed objects.</summary>
    /// <param name="toPixels">Matrix from units on the screen to the canvas's pixels.</param>
    public void Draw(SKCanvas canvas, in Matrix3x2 toPixels) => DrawAll(canvas, toPixels, null, false);

    /// <param name="part">Null draws everything. With a backdrop, only this part of the window is drawn.</param>
    /// <param name="isLive">With a backdrop: whether to draw the pixels that are drawn each frame, or those that the backdrop keeps.</param>
    private void DrawAll(SKCanvas canvas, in Matrix3x2 toPixels, SKRectI? part, bool isLive)
    {
        int outer = canvas.Save();
        int clip = -1;
        for (int i = 0; i < _count; i++)
        {
            ref Entry entry = ref _entries[i];
            if (entry.Area is not Visual visual || entry.Alpha <= 0)
                continue;
            if (entry.Clip != clip)
            {
                canvas.RestoreToCount(outer);
                canvas.Save();
                clip = entry.Clip;
                ApplyClips(canvas, clip, toPixels);
            }

            int own = canvas.Save();
            if (part is not { } where || _coverages[i].Clip(canvas, where, isLive))
            {
                canvas.SetMatrix(Matrix(entry.World, toPixels));
                Draw(canvas, visual, entry.Alpha);
            }

            canvas.RestoreToCount(own);
        }

        canvas.RestoreToCount(outer);
    }

    /// <summary>The topmost area that can be touched at a point on the screen; null if there is none.</summary>
    /// <param name="point">In units; 0,0 is the middle of the screen.</param>
    /// <param name="ignored">An object that is left out, with all in it.</param>
    public Area? At(Vector2 point, Node? ignored = null)
    {
        for (int i = _count - 1; i >= 0; i--)
        {
            ref Entry entry = ref _entries[i];
            if (entry.Alpha <= 0 || !entry.Area.Touch || entry.Area.IsDestroyed || !entry.Area.IsActive || !IsInClips(entry.TouchClip, point))
                continue;
            if (!ToLocal(entry.World, point, out Vector2 own) || !entry.Area.Contains(own) || CanvasGroup.IsOpen(entry.Area.Node))
                continue;
            if (ignored == null || !entry.Area.Node.IsWithin(ignored))
                return entry.Area;
        }

        return null;
    }

    /// <summary>Draws one component. If that fails, as with a damaged file, the component is switched off, and the game goes on without it.</summary>
    private static void Draw(SKCanvas canvas, Visual visual, float alpha)
    {
        int depth = canvas.SaveCount;
        try
        {
            visual.Draw(canvas, alpha);
        }
        catch (Exception e)
        {
            canvas.RestoreToCount(depth);
            visual.IsOn = false;
            visual.Node.App.Report(visual, e);
        }
    }

    /// <summary>Draws a ring round the area that has the keyboard focus.</summary>
    public void DrawFocus(SKCanvas canvas, Area focus, in Matrix3x2 toPixels)
    {
        int i = Array.FindIndex(_entries, 0, _count, entry => entry.Area == focus);
        if (i < 0)
            return;
        canvas.Save();
        ApplyClips(canvas, _entries[i].Clip, toPixels);
        canvas.SetMatrix(Matrix(_entries[i].World, toPixels));
        FocusRing.Draw(canvas, focus.Bounds);
        canvas.Restore();
    }

    private void Add(Node node, Matrix3x2 view, float alpha, int order, int clip)
    {
        if (!node.IsOn || node.IsDestroyed)
            return;
        alpha *= node.Alpha * node.Fade;

        if (node.ComponentList.Exists(static component => component is Canvas))
            view = Matrix3x2.Identity;
        if (node.PressScale != 1)
            view = Matrix3x2.CreateScale(node.PressScale, node.WorldPosition) * view;
        order += node.Order;
        if (clip >= 0 && node.ComponentList.Exists(static component => component is Unmasked))
            clip = -1;

        foreach (Component component in node.ComponentList)
        {
            if (component is Area { Stage: LifeStage.Enabled } area)
                Add(area, node.World * view, alpha, order, clip);
            else if (component is Mask { IsOn: true } mask)
                clip = AddClip(node, mask, view, clip);
        }

        foreach (Node child in node.ChildList)
            Add(child, view, alpha, order, clip);
    }

    private void Add(Area area, in Matrix3x2 world, float alpha, int order, int clip)
    {
        int touchClip = clip;
        while (clip >= 0 && _clips[clip].IsFrame && IsInside(area, world, _clips[clip]))
            clip = _clips[clip].Parent;
        if (_count == _entries.Length)
        {
            Array.Resize(ref _entries, _count * 2);
            Array.Resize(ref _keys, _count * 2);
        }

        _keys[_count] = ((long)order << 32) + _count;
        if (_count > 0 && _keys[_count - 1] > _keys[_count])
            _isSorted = false;
        _entries[_count] = new Entry(area, world, alpha, clip, touchClip);
        _count++;
    }

    private int AddClip(Node node, Mask mask, in Matrix3x2 view, int parent)
    {
        Vector2 size = mask.Frame ?? node.Size ?? Vector2.Zero;
        _clips.Add(new Clip(Box.Around(size * Screen.CanvasPerUnit, node.Pivot), node.World * view, parent, mask.Frame != null));
        return _clips.Count - 1;
    }

    /// <summary>Whether all that is drawn of an area lies inside a mask's frame. It needs no clip then.</summary>
    private static bool IsInside(Area area, in Matrix3x2 world, in Clip frame)
    {
        const float Edge = 1; // Canvas units, so that a picture that just fills the frame counts as inside.
        if (area is not Visual visual)
            return true;
        if (visual.DrawnBounds is not { } box || !Matrix3x2.Invert(frame.World, out Matrix3x2 inverse))
            return false;
        Matrix3x2 toFrame = world * inverse;
        return Holds(box.Left, box.Top, frame.Box) && Holds(box.Right, box.Top, frame.Box)
            && Holds(box.Left, box.Bottom, frame.Box) && Holds(box.Right, box.Bottom, frame.Box);

        bool Holds(float x, float y, in Box all)
        {
            Vector2 at = Vector2.Transform(new Vector2(x, -y) / Screen.CanvasPerUnit, toFrame) * Screen.CanvasPerUnit;
            return at.X >= all.Left - Edge && at.X <= all.Right + Edge && -at.Y >= all.Top - Edge && -at.Y <= all.Bottom + Edge;
        }
    }

    private void ApplyClips(SKCanvas canvas, int clip, in Matrix3x2 toPixels)
    {
        for (; clip >= 0; clip = _clips[clip].Parent)
        {
            canvas.SetMatrix(Matrix(_clips[clip].World, toPixels));
            canvas.ClipRect(_clips[clip].Box.ToRect(), SKClipOperation.Intersect, true);
        }
    }

    private bool IsInClips(int clip, Vector2 point)
    {
        for (; clip >= 0; clip = _clips[clip].Parent)
        {
            if (!ToLocal(_clips[clip].World, point, out Vector2 own) || !_clips[clip].Box.Contains(own))
                return false;
        }

        return true;
    }

    /// <summary>
    /// Converts a point on the screen, in units from its middle, to an object's own space, in canvas units like <see cref="Area.Bounds"/>. False if the object
    /// is seen from its edge or has no size.
    /// </summary>
    /// <param name="world">Matrix from the object's own space to the screen, both in units.</param>
    private static bool ToLocal(in Matrix3x2 world, Vector2 point, out Vector2 own)
    {
        bool hasSize = Matrix3x2.Invert(world, out Matrix3x2 inverse);
        own = Box.FromUnits(Vector2.Transform(point, inverse));
        return hasSize;
    }

    private static SKMatrix Matrix(in Matrix3x2 world, in Matrix3x2 toPixels)
    {
        Matrix3x2 m = Matrix3x2.CreateScale(1 / Screen.CanvasPerUnit, -1 / Screen.CanvasPerUnit) * world * toPixels;

        // OpenGL distorts a square that is turned by exactly 45° and clipped at one side. This turns it further, by less than a pixel.
        if (Math.Abs(Math.Abs(m.M12 / m.M11) - 1) < Tolerance)
            (m.M12, m.M21) = (m.M12 * (1 + 2 * Tolerance), m.M21 * (1 + 2 * Tolerance));
        return new SKMatrix(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1);
    }

    /// <summary>A component that is drawn, or can be touched.</summary>
    /// <param name="World">Matrix from the object's own space to the screen, in units.</param>
    /// <param name="Clip">Index of the innermost clip for drawing; -1 for none.</param>
    /// <param name="TouchClip">Index of the innermost clip for touches; -1 for none.</param>
    private readonly record struct Entry(Area Area, Matrix3x2 World, float Alpha, int Clip, int TouchClip);

    /// <summary>
    /// The rectangle of a <see cref="Mask"/>, outside of which nothing within the mask's object is drawn, unless it is <see cref="Unmasked"/>.
    /// </summary>
    /// <param name="World">Matrix from the mask's own space to the screen, in units.</param>
    /// <param name="Parent">Index of the next outer clip; -1 for none.</param>
    /// <param name="IsFrame">Whether the rectangle comes from <see cref="Mask.Frame"/>. What lies completely inside is drawn without the clip.</param>
    private readonly record struct Clip(Box Box, Matrix3x2 World, int Parent, bool IsFrame);
}
