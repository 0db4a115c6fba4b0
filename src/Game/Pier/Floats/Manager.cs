using Engine;
using Korb_Mirel;

namespace Quor_Common.Earn_Coins_P1;

/// <summary>
/// The small game Patience's Floats, a game of pairs: the player turns over two floats at a time, and equal ones stay open. The level is won when all are
/// open. Ten boards, from 2 to 12 pairs, come again and again with other pictures. Her Sister's Floats and The Long Wall derive from this class.
/// </summary>
public partial class Manager : Component, ISolvableGame
{
    /// <summary>All boards of the game of pairs, the smallest first. Only that of the present level is shown.</summary>
    public List<FloatsBoard> ChangeObjs = [];

    public EarnedCoinsPuzzleManager? earnedCoinsPuzzleManager;
    public SmallGameFrame? Stall;
    public Camera? Camera;
    public Label? text; // Number of the level.

    // The five sets of pictures. Each needs one for every pair of the largest board.
    public List<Art> NumberOnlySprites = [], ColorOnlySprites = [], NumberColorOnlySprites = [], SymbolOnlySprites = [], SymbolColorOnlySprites = [];

    public int LevelId = 1;
    public int stage; // Index of the level's board.
    public RandomCatagory randomCatagory; // The level's set of pictures.

    public int Level => LevelId;

    public virtual int LevelCount => Boards * 10;

    /// <summary>
    /// Number of boards that the levels of the game of pairs have in turn. After the last of them, the set of pictures changes. The short first levels of The
    /// Long Wall have further boards.
    /// </summary>
    protected virtual int Boards => 10;

    /// <summary>Number of the last level, from 1, for which the set of pictures changes in the game of pairs. All later ones have the last set.</summary>
    protected virtual int LastRotatingLevel => Boards * 10;

    private FloatsBoard Board => ChangeObjs[stage];

    public virtual void OpenLevel(int level)
    {
        LevelId = level;
        SetGame();
        ResetState();
    }

    /// <summary>Opens and saves the next level of the game of pairs, which never ends. Called when the player has taken the reward.</summary>
    public void ChangeState()
    {
        LevelId++;
        SaveLevel();
        OpenLevel(LevelId);
    }

    /// <summary>Shows a board of the game of pairs, and shuffles its cards, which are floats.</summary>
    /// <param name="id">Index in <see cref="ChangeObjs"/>. With any other number, nothing changes.</param>
    public void SetStage(int id)
    {
        if (id < 0 || id >= ChangeObjs.Count)
        {
            Log.Write("Index out of range!");
            return;
        }

        for (int i = 0; i < ChangeObjs.Count; i++)
            ChangeObjs[i].Node.IsOn = i == id;
        ShufflePositions(ChangeObjs[id].Points);
    }

    /// <summary>Shows the number of the level in the game of pairs, and how many stars it pays. The Long Wall sets these stars itself, by its clock.</summary>
    public void UpdateUi()
    {
        text?.Text = $"{LevelId}";
        Stall?.Stake = EarnCoinManager.RewardOf(LevelId) ?? 0;
    }

    /// <summary>Sets <see cref="LevelId"/> to the saved level of the game of pairs. Doesn't open it.</summary>
    public void LoadPuzzleState() => LevelId = Math.Max(1, earnedCoinsPuzzleManager?.GetCurrentEarnedCoinsPuzzleState() ?? 1);

    public void SaveLevel() => earnedCoinsPuzzleManager?.SaveCurrentEarnedCoinsPuzzleState(LevelId);

    /// <summary>Prepares the level <see cref="LevelId"/> of the game of pairs: chooses board and pictures, and deals the floats.</summary>
    public void SetGame()
    {
        SetLevelStage();
        SetCatagory();
        SetStage(stage);
        SetDynamic(randomCatagory switch
        {
            RandomCatagory.NumberOnly => NumberOnlySprites,
            RandomCatagory.ColorOnly => ColorOnlySprites,
            RandomCatagory.NumberColorOnly => NumberColorOnlySprites,
            RandomCatagory.SymbolOnly => SymbolOnlySprites,
            _ => SymbolColorOnlySprites,
        });
        Camera?.Width = Board.CameraWidth;
        Camera?.UpdateView();
        UpdateUi();
    }

    /// <summary>
    /// Sets <see cref="stage"/> to the index of the board for the level <see cref="LevelId"/>. Shows nothing yet: <see cref="SetStage"/> does that.
    /// </summary>
    public void SetLevelStage() => stage = BoardOf(Math.Max(1, LevelId));

    /// <summary>
    /// Chooses the set of pictures for the level <see cref="LevelId"/> of the game of pairs. It changes after every <see cref="Boards"/> levels, so that each
    /// board comes with each set. After <see cref="LastRotatingLevel"/>, it stays the same.
    /// </summary>
    public void SetCatagory() =>
        randomCatagory = LevelId >= 1 && LevelId <= LastRotatingLevel ? (RandomCatagory)((LevelId - 1) / Boards % 5) : RandomCatagory.SymbolColorOnly;

    /// <summary>
    /// Gives each pair of floats on the board a picture of its own, by lot from this set. If the set has fewer pictures than there are pairs, nothing changes.
    /// </summary>
    public void SetDynamic(List<Art> sprites) => SetPoint(Board.Points, GetRandomSprites(sprites, Board.Points.Length / 2));

    /// <returns>So many different pictures in random order; none if the set has fewer.</returns>
    public List<Art> GetRandomSprites(List<Art> sprites, int count)
    {
        if (count <= sprites.Count)
            return [.. Shuffled(sprites).Take(count)];
        Log.Write("Number of sprites requested is more than the available sprites.");
        return [];
    }

    /// <summary>Gives the floats, the cards of this game, their pictures: the first picture to those with id 1, and so on.</summary>
    public void SetPoint(Point[] points, List<Art> sprites)
    {
        foreach (Point point in points.Where(point => point.id <= sprites.Count))
            point.answerSprite = sprites[point.id - 1];
    }

    /// <summary>Lets these floats, the cards of this game, exchange their places on the board at random. The array keeps its order.</summary>
    public void ShufflePositions(Point[] points)
    {
        var places = Shuffled(points.Select(point => point.Node.Position));
        for (int i = 0; i < points.Length; i++)
            points[i].Node.Position = places[i];
    }

    /// <summary>Returns the index in <see cref="ChangeObjs"/> of a level's board.</summary>
    /// <param name="level">From 1.</param>
    protected virtual int BoardOf(int level) => (level - 1) % Boards;

    protected override void Enabled() => UpdateUi();

    protected override void Started()
    {
        LoadPuzzleState();
        OpenLevel(LevelId);
    }

    private T[] Shuffled<T>(IEnumerable<T> things)
    {
        T[] all = [.. things];
        App.Random.Shuffle(all);
        return all;
    }
}

/// <summary>The sets of pictures for the floats in the game of pairs. Levels have them in this order, not at random.</summary>
public enum RandomCatagory
{
    NumberOnly,
    ColorOnly,
    NumberColorOnly,
    SymbolOnly,
    SymbolColorOnly,
}
