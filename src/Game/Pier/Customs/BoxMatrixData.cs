using Engine;
using Quor_Common.EyesBlade;

/// <summary>A level of the small game Held at Customs: a code for each cell of its board. <see cref="Manager.Build"/> says what the codes mean.</summary>
[Savable]
public sealed class BoxMatrixData
{
    public int DestroyableObjects; // Number of crates. All of them must disappear.
    public int[] integers = new int[GameData.rows * GameData.cols]; // The codes, row by row from the top.

    public int getMatrixAt(int row, int col) => integers[col + (row * GameData.rows)];

    public void setDataMatToArray(int data, int row, int col) => integers[col + (row * GameData.rows)] = data;

    public void setMatrix(int[,] matrix)
    {
        for (int row = 0; row < GameData.rows; row++)
        {
            for (int col = 0; col < GameData.cols; col++)
                setDataMatToArray(matrix[row, col], row, col);
        }
    }

    public void setDestroyableObjects(int count) => DestroyableObjects = count;

    public int getDestroyableObject() => DestroyableObjects;
}
