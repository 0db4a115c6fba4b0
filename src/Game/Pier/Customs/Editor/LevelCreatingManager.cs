using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Quor_Common.EyesBlade;

/// <summary>
/// The editor in which players build a level of Held at Customs: they drag pieces from the drawers into the grid. A piece that is dropped outside
/// disappears. Each change is saved at once.
/// </summary>
public sealed partial class LevelCreatingManager : Component
{
    private const int PlacerLayer = 3, PieceLayer = 4; // Physics layers of the grid's cells, and of the pieces in them.
    private const string TestScene = "testPlay"; // Plays the player's own level.

    public Node? placerObjects; // Template of a cell of the grid.
    public Spwaner spwaner = null!;
    public ScreenGridLevel screenGridLevel = null!;
    public Button? PlayButton;
    public Node? ClearQuestion; // Dialog that asks whether to empty the grid.

    public int destroyableObjects; // Number of crates in the grid.

    private readonly int[,] _codes = new int[GameData.rows, GameData.cols]; // What lies in the grid. Manager.Build says what the codes mean.
    private Box? _dragged;
    private Vector2 _offset; // From the pointer to the middle of the dragged piece.
    private (int Row, int Column) _from; // The cell from which the dragged piece was taken. Both are −1 if it comes from a drawer.

    /// <returns>Code of the piece in a cell; 0 if it is empty or outside the grid.</returns>
    public int getMatrixData(int row, int col) => GameData.IsOnBoard(row, col) ? _codes[row, col] : 0;

    /// <param name="data">Code of the piece in this cell; 0 for none.</param>
    /// <param name="destroyableObjects">Number of crates in the whole grid, as far as it was read.</param>
    public void setDataIntoMatrix(int row, int col, int data, int destroyableObjects)
    {
        _codes[row, col] = data;
        this.destroyableObjects = destroyableObjects;
    }

    /// <summary>Saves the level in the editor of Held at Customs, and opens it for the player to try.</summary>
    public void CreateAndPlay()
    {
        Scan();
        Save();
        LoadingPage.ReplaceSmallGame(TestScene);
    }

    /// <summary>Opens the dialog that asks whether to empty the grid, unless it is empty.</summary>
    public void AskToClear() => ClearQuestion?.IsOn = PlacedPieces().Any();

    /// <summary>Empties the grid of the editor without a question. The player's saved level is empty then, too.</summary>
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

    /// <summary>The piece that lies exactly in the middle of a cell; null if there is none. The piece that is being dragged doesn't count.</summary>
    /// <param name="row">From 0 at the top.</param>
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
        if (!App.Pointer.IsDown)
            Drop(place); // Also if the touch has ended because another window has opened.
    }

    private IEnumerable<Box> PlacedPieces() => screenGridLevel.Node.Children.Select(thing => thing.Get<Box>()).OfType<Box>();

    private void PickUp(Vector2 place)
    {
        _dragged = App.Physics.AllAt(place).Select(collider => collider.Node.Get<Box>()).FirstOrDefault(box => box != null);
        if (_dragged is not { } box)
            return;
        _offset = box.Node.WorldPosition - place;
        _from = CellAt(place);
        box.Node.SetParent(screenGridLevel.Node);
        box.Node.Order = 5;
        Scan(); // The cell that the piece has left is free now.
    }

    private void Drop(Vector2 place)
    {
        if (_dragged is not { } box)
            return;
        _dragged = null;
        box.Node.Order = 1;
        (int row, int column) = CellAt(place);
        if (getMatrixData(row, column) != 0)
            (row, column) = _from; // Another piece lies there.
        if (row >= 0)
        {
            PutOnGrid(box, row, column);
            AssignPairCode(box);
        }
        else
        {
            box.Node.Hide();
            box.Node.Destroy();
        }

        spwaner.spwanObjects();
        Scan();
        Save();
    }

    /// <returns>Row and column of the cell at this place; −1 for both outside the grid.</returns>
    private (int Row, int Column) CellAt(Vector2 place) =>
        App.Physics.At(place, Physics.Layers(PlacerLayer)) != null ? screenGridLevel.GetCellByPosition(place.X, place.Y) : (-1, -1);

    private void Save() => CreateScriptable.createScriptable(_codes, destroyableObjects, -1);

    private void PutOnGrid(Box box, int row, int column)
    {
        box.Node.Position = screenGridLevel.GetCellCenter(row, column);
        box.Node.Scale = screenGridLevel.getCellScale();
        box.Node.Layer = PieceLayer;
    }

    /// <summary>
    /// Gives an end of a chute, a crane or its switch the code that links it with its counterpart: the first one that no piece of its kind has. A piece
    /// that was in the grid before keeps its code.
    /// </summary>
    private void AssignPairCode(Box box)
    {
        if (Math.Abs(box.code) >= 100)
            return;
        if (box.isFrom || box.isTo)
            box.code = FirstFreeCode(100, box.isFrom ? 1 : -1);
        else if (box.isMagnet || box.isMagnetSwitch)
            box.code = FirstFreeCode(200, box.isMagnet ? 1 : -1);
    }

    /// <param name="number">The lowest code to try.</param>
    /// <param name="sign">−1 for exits and switches, whose codes are below 0; otherwise 1.</param>
    private int FirstFreeCode(int number, int sign)
    {
        while (PlacedPieces().Any(box => box.code == number * sign))
            number++;
        return number * sign;
    }

    /// <summary>Reads what lies in the grid, and counts its crates.</summary>
    private void Scan()
    {
        screenGridLevel.getanSetallDataintoMatrix();
        ShowWhetherPlayable();
    }

    private void ShowWhetherPlayable() => PlayButton?.Interactable = destroyableObjects > 1;

    /// <summary>Fills the grid with the pieces of a level.</summary>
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
