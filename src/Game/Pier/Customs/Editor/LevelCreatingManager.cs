using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Quor_Common.EyesBlade;

/// <summary>The editor of customs yards: pieces are dragged out of the drawers into the grid, and from there into the bin.</summary>
public sealed partial class LevelCreatingManager : Component
{
    private const int PlacerLayer = 3, PieceLayer = 4, BinLayer = 5;
    private const string TestScene = "testPlay";

    public Node? placerObjects; // The template of a place in the grid.
    public Spwaner spwaner = null!;
    public ScreenGridLevel screenGridLevel = null!;
    public Button? PlayButton;
    public Node? ClearQuestion;

    public int destroyableObjects;

    private readonly int[,] _codes = new int[GameData.rows, GameData.cols];
    private Box? _dragged;
    private Vector2 _offset;

    public int getMatrixData(int row, int col) => GameData.IsOnBoard(row, col) ? _codes[row, col] : 0;

    public void setDataIntoMatrix(int row, int col, int data, int destroyableObjects)
    {
        _codes[row, col] = data;
        this.destroyableObjects = destroyableObjects;
    }

    public void CreateAndPlay()
    {
        Scan();
        Save();
        LoadingPage.ReplaceSmallGame(TestScene);
    }

    public void AskToClear() => ClearQuestion?.IsOn = PlacedPieces().Any();

    /// <summary>Throws everything away.</summary>
    public void Clear()
    {
        ClearQuestion?.Hide();
        foreach (Box box in PlacedPieces().ToList())
            box.Node.Destroy();
        for (int row = 0; row < GameData.rows; row++)
        {
            for (int col = 0; col < GameData.cols; col++)
                setDataIntoMatrix(row, col, 0, 0);
        }

        Save();
        ShowWhetherPlayable();
    }

    /// <summary>What lies on a cell's middle; not what is in the player's hand.</summary>
    internal Box? PieceAt(int row, int column)
    {
        Vector2 centre = screenGridLevel.GetCellCenter(row, column);
        return App.Physics.AllAt(centre, Physics.Layers(PieceLayer)).Select(collider => collider.Node.Get<Box>())
            .FirstOrDefault(box => box != null && box != _dragged && Vector2.Distance(box.Node.WorldPosition, centre) < 0.01f);
    }

    protected override void Started()
    {
        if (CreateScriptable.boxMatrixData is { } last)
            PutOnGrid(last);
        Scan();
    }

    protected override void EachFrame()
    {
        if (App.Pointer.Position is not { } screen || ClearQuestion is { IsOn: true })
            return;
        Vector2 place = Node.FromScreen(screen);
        if (App.Pointer.WasPressed)
            PickUp(place);
        if (_dragged is { } box)
            box.Node.WorldPosition = place + _offset;
        if (App.Pointer.WasReleased)
            Drop(place);
    }

    private IEnumerable<Box> PlacedPieces() => screenGridLevel.Node.Children.Select(thing => thing.Get<Box>()).OfType<Box>();

    private void PickUp(Vector2 place)
    {
        _dragged = App.Physics.AllAt(place).Select(collider => collider.Node.Get<Box>()).FirstOrDefault(box => box != null);
        if (_dragged is not { } box)
            return;
        _offset = box.Node.WorldPosition - place;
        box.Node.SetParent(screenGridLevel.Node);
        box.Node.Order = 5;
        Scan(); // Its cell is free now.
    }

    private void Drop(Vector2 place)
    {
        if (_dragged is not { } box)
            return;
        _dragged = null;
        box.Node.Order = 1;
        if (App.Physics.At(place, Physics.Layers(BinLayer)) != null)
        {
            box.Node.Hide();
            box.Node.Destroy();
        }
        else if (App.Physics.At(place, Physics.Layers(PlacerLayer)) != null)
        {
            (int row, int column) = screenGridLevel.GetCellByPosition(place.X, place.Y);
            if (row >= 0 && getMatrixData(row, column) == 0)
            {
                PutOnGrid(box, row, column);
                AssignPairCode(box);
            }
        }

        spwaner.spwanObjects();
        Scan();
        Save();
    }

    private void Save() => CreateScriptable.createScriptable(_codes, destroyableObjects, -1);

    private void PutOnGrid(Box box, int row, int column)
    {
        box.Node.Position = screenGridLevel.GetCellCenter(row, column);
        box.Node.Scale = screenGridLevel.getCellScale();
        box.Node.Layer = PieceLayer;
    }

    /// <summary>The ends of a chute, or a crane and its switch, have one number: the first that no other of their kind has. One that is moved keeps its own.</summary>
    private void AssignPairCode(Box box)
    {
        if (Math.Abs(box.code) >= 100)
            return;
        if (box.isFrom || box.isTo)
            box.code = FirstFreeCode(100, box.isFrom ? 1 : -1);
        else if (box.isMagnet || box.isMagnetSwitch)
            box.code = FirstFreeCode(200, box.isMagnet ? 1 : -1);
    }

    private int FirstFreeCode(int number, int sign)
    {
        while (PlacedPieces().Any(box => box.code == number * sign))
            number++;
        return number * sign;
    }

    private void Scan()
    {
        screenGridLevel.getanSetallDataintoMatrix();
        ShowWhetherPlayable();
    }

    private void ShowWhetherPlayable() => PlayButton?.Interactable = destroyableObjects > 1;

    /// <summary>Lays out a level that was made before.</summary>
    private void PutOnGrid(BoxMatrixData level)
    {
        for (int row = 0; row < GameData.rows; row++)
        {
            for (int col = 0; col < GameData.cols; col++)
            {
                int code = level.getMatrixAt(row, col);
                if (code == 0)
                    continue;
                Box box = Spwaner.CreatePiece(spwaner.LevelObjets[Manager.PieceIndexOf(code)], screenGridLevel.Node);
                PutOnGrid(box, row, col);
                box.code = code;
            }
        }
    }
}
