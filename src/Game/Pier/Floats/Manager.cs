using Engine;
using Korb_Mirel;

namespace Quor_Common.Earn_Coins_P1;

/// <summary>
/// Patience's floats: turn two, and twins stay open. There are ten boards, which come again with other pictures. Here: how a level is set up;
/// what happens when floats are turned stands in Manager.Play.cs.
/// </summary>
public partial class Manager : Component, ISolvableGame
{
    /// <summary>Each board's object; only that of the present level is shown.</summary>
    public List<FloatsBoard> ChangeObjs = [];

    public EarnedCoinsPuzzleManager? earnedCoinsPuzzleManager;
    public SmallGameFrame? Stall;
    public Camera? Camera;
    public Label? text; // The level's number.

    public List<Art> NumberOnlySprites = [], ColorOnlySprites = [], NumberColorOnlySprites = [], SymbolOnlySprites = [], SymbolColorOnlySprites = [];

    public int LevelId = 1;
    public int stage; // Which board.
    public RandomCatagory randomCatagory;

    public int Level => LevelId;

    public virtual int LevelCount => Boards * 10;

    protected virtual int Boards => 10; // Then they come again.

    /// <summary>Up to this level, the pictures change.</summary>
    protected virtual int LastRotatingLevel => Boards * 10;

    private FloatsBoard Board => ChangeObjs[stage];

    public virtual void OpenLevel(int level)
    {
        LevelId = level;
        SetGame();
        ResetState();
    }

    /// <summary>On to the next level. Only now is the last one done with.</summary>
    public void ChangeState()
    {
        LevelId++;
        SaveLevel();
        OpenLevel(LevelId);
    }

    public void SetStage(int id)
    {
        if ((uint)id >= (uint)ChangeObjs.Count)
        {
            Log.Write("Index out of range!");
            return;
        }

        for (int i = 0; i < ChangeObjs.Count; i++)
            ChangeObjs[i].Node.IsOn = i == id;
        ShufflePositions(ChangeObjs[id].Points);
    }

    public void UpdateUi()
    {
        text?.Text = $"{LevelId}";
        Stall?.Stake = EarnCoinManager.RewardOf(LevelId) ?? 0;
    }

    public void LoadPuzzleState() => LevelId = Math.Max(1, earnedCoinsPuzzleManager?.GetCurrentEarnedCoinsPuzzleState() ?? 1);

    public void SaveLevel() => earnedCoinsPuzzleManager?.SaveCurrentEarnedCoinsPuzzleState(LevelId);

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

    public void SetLevelStage() => stage = BoardOf(Math.Max(1, LevelId));

    /// <summary>Ten levels with each set of pictures, and all of that twice. Later levels keep the last.</summary>
    public void SetCatagory() =>
        randomCatagory = LevelId >= 1 && LevelId <= LastRotatingLevel ? (RandomCatagory)((LevelId - 1) / Boards % 5) : RandomCatagory.SymbolColorOnly;

    /// <summary>Deals a picture to each pair.</summary>
    public void SetDynamic(List<Art> sprites) => SetPoint(Board.Points, GetRandomSprites(sprites, Board.Points.Length / 2));

    public List<Art> GetRandomSprites(List<Art> sprites, int count)
    {
        if (count <= sprites.Count)
            return [.. Shuffled(sprites).Take(count)];
        Log.Write("Number of sprites requested is more than the available sprites.");
        return [];
    }

    public void SetPoint(Point[] points, List<Art> sprites)
    {
        foreach (Point point in points.Where(point => point.id <= sprites.Count))
            point.answerSprite = sprites[point.id - 1];
    }

    public void ShufflePositions(Point[] points)
    {
        var places = Shuffled(points.Select(point => point.Node.Position));
        for (int i = 0; i < points.Length; i++)
            points[i].Node.Position = places[i];
    }

    /// <summary>They come in turn.</summary>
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

public enum RandomCatagory
{
    NumberOnly,
    ColorOnly,
    NumberColorOnly,
    SymbolOnly,
    SymbolColorOnly,
}
