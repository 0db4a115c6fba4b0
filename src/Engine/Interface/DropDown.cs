using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A drop-down: shows the chosen option, and a list of all options when it is clicked.</summary>
public class DropDown : Widget, IPointerClick
{
    private readonly List<DropDownRow> _rows = [];
    private Node? _list;
    private int _value;
    private int _marked;

    public List<DropDownOption> Options { get; } = [];

    /// <summary>Index of the chosen option, from 0. Choosing another one in an open scene raises <see cref="OnChanged"/>.</summary>
    public int Value
    {
        get => _value;
        set
        {
            if (_value == value)
                return;
            SetQuietly(value);
            if (Node?.Scene is { IsOpen: true })
                OnChanged.Raise(value);
        }
    }

    public SceneEvent<int> OnChanged { get; } = new();

    /// <summary>Raised just before the list is shown.</summary>
    public SceneEvent OnOpened { get; } = new();

    /// <summary>Shows the chosen option. If none is set, the first label in the object, or a new one.</summary>
    public Label? Label { get; set; }

    public bool IsOpen => _list.Exists();

    /// <summary>Chooses the option with this index, from 0, without raising <see cref="OnChanged"/>.</summary>
    public void SetQuietly(int value)
    {
        _value = value;
        Refresh(Label, value);
    }

    public void Open()
    {
        if (IsOpen || !IsUsable)
            return;
        OnOpened.Raise();
        _marked = _value;
        _list = BuildList();
        App.Keyboard.Focus = this;
        Mark(_value);
    }

    public void Close()
    {
        if (!IsOpen)
            return;
        _list!.Hide();
        _list.Destroy();
        _list = null;
        _rows.Clear();
    }

    public void OnPointerClick(Finger finger)
    {
        if (!IsUsable)
            return;
        PlaySound();
        Open();
    }

    public override void OnFocusLost()
    {
        base.OnFocusLost();
        if (!App.Pointer.IsDown)
            Close(); // A touch on the list takes the focus as well, but the list must stay open to be clicked.
    }

    public override bool OnKey(Key key, KeyModifiers with)
    {
        switch (key)
        {
            case Key.Escape when IsOpen: Close(); return true;
            case Key.Space or Key.Enter when IsOpen: Choose(_marked); return true;
            case Key.Space or Key.Enter when IsClick(key): Open(); return true;
            case Key.Up or Key.Down:
                int next = Math.Clamp((IsOpen ? _marked : _value) + (key == Key.Up ? -1 : 1), 0, Math.Max(0, Options.Count - 1));
                if (IsOpen)
                    Mark(next);
                else
                    Value = next;
                return true;
            default: return false;
        }
    }

    internal void Choose(int number)
    {
        PlaySound();
        Close();
        Value = number;
    }

    internal void Mark(int number)
    {
        _marked = number;
        foreach (DropDownRow row in _rows)
            row.IsMarked = row.Number == number;
    }

    protected internal override void Created()
    {
        Vector2 size = Node.Size ?? new Vector2(4, 0.9f);
        Node.Size = size;
        if (Picture == null)
        {
            Node.Add(new Picture { Art = App.Assets.FindArt(App.Skin.Field) });
            Node arrow = Skin.AddPicture(Node, "Arrow", App.Skin.DropArrow).Node;
            arrow.Position = new Vector2(size.X * (1 - Node.Pivot.X) - 0.5f, size.Y * (0.5f - Node.Pivot.Y));
        }

        Label ??= Node.Find<Label>() ?? AddLabel(Node, size, 0.35f, 0.9f);
        Refresh(Label, _value);
    }

    protected internal override void Disabled()
    {
        Close();
        base.Disabled();
    }

    private void Refresh(Label? label, int number)
    {
        if (label == null || number < 0 || number >= Options.Count)
            return;
        if (Options[number].Key != "")
            label.Key = Options[number].Key;
        else
            label.Text = Options[number].Text;
    }

    /// <summary>Makes the open list. It lies directly in the scene and not in the widget, so that nothing covers it or cuts it off.</summary>
    private Node BuildList()
    {
        const float Margin = 0.25f;
        Vector2 row = Node.Size!.Value, screen = App.Screen.Size / Screen.CanvasPerUnit;
        float scale = new Vector2(Node.World.M11, Node.World.M12).Length();
        float height = Math.Min(Options.Count * row.Y, screen.Y * 0.6f);

        var shield = new Node($"{Node.Name} List") { Size = screen * 2, Order = 10000 };
        shield.Add(new DropDownShield { Owner = this });
        var panel = new Node("Panel") { Size = new Vector2(row.X, height + Margin * 2), Scale = new Vector2(scale) };
        panel.Add(new Picture { Art = App.Assets.FindArt(App.Skin.DropList) });
        shield.Add(panel);
        var view = new Node("View") { Size = new Vector2(row.X - Margin * 2, height) };
        view.Add<Mask>();
        view.Add<ScrollView>();
        panel.Add(view);
        var rows = new Node("Rows");
        rows.Add<Column>();
        view.Add(rows);
        for (int i = 0; i < Options.Count; i++)
            rows.Add(BuildRow(i, row - new Vector2(Margin * 2, 0)));

        Node.Scene!.Add(shield);
        shield.WorldPosition = Node.Scene.ViewCentre;
        panel.WorldPosition = FindListPosition(row.Y * scale, (height + Margin * 2) * scale, screen.Y);
        return shield;
    }

    private Node BuildRow(int number, Vector2 size)
    {
        var node = new Node($"Option {number}") { Size = size };
        var plate = node.Add(new Plate { Colour = SKColors.Transparent, Corner = 0.15f });
        Label label = AddLabel(node, size, 0.2f, 0.2f);
        _rows.Add(node.Add(new DropDownRow { Owner = this, Number = number, Label = label, Plate = plate }));
        Refresh(label, number);
        return node;
    }

    private Label AddLabel(Node to, Vector2 size, float left, float right)
    {
        var node = new Node("Label")
        {
            Size = new Vector2(size.X - left - right, size.Y),
            Position = new Vector2((left - right) / 2, 0) + size * (new Vector2(0.5f) - to.Pivot),
        };
        to.Add(node);
        return node.Add(new Label
        {
            Align = Align.Start,
            MaxLines = 1,
            Shrink = true,
            FontSize = Label?.FontSize ?? 20,
            Font = Label?.Font ?? "",
            Colour = new SKColor(0xff, 0xf4, 0xd6),
        });
    }

    /// <summary>Where the middle of the open list lies in the world: below the widget if there is room, otherwise above it. All heights are in units.</summary>
    private Vector2 FindListPosition(float widgetHeight, float listHeight, float screenHeight)
    {
        Extent extent = Extent.From(Bounds);
        Vector2 middle = Node.ToWorld(new Vector2(extent.Left + extent.Right, extent.Top + extent.Bottom) / 2);
        float way = (widgetHeight + listHeight) / 2;
        bool hasRoomBelow = middle.Y - way - listHeight / 2 > Node.Scene!.ViewCentre.Y - screenHeight / 2;
        return middle + new Vector2(0, hasRoomBelow ? -way : way);
    }
}

/// <summary>An option of a <see cref="DropDown"/>: a plain text, or the key of a translated one. If both are set, the key counts.</summary>
public sealed class DropDownOption
{
    public string Text { get; set; } = "";
    public string Key { get; set; } = "";
}
