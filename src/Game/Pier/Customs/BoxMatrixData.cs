using Engine;
using Quor_Common.EyesBlade;

/// <summary>One level of the customs yard: what stands in each cell. What the codes mean is told at <see cref="Manager.Build"/>.</summary>
[Savable]
public sealed class BoxMatrixData
{
    public int DestroyableObjects; // So many must go home.
    public int[] integers = new int[GameData.rows * GameData.cols];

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
