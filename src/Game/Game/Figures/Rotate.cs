namespace Rotate;

/// <summary>
/// Rotates grids counter-clockwise. A grid is indexed either [x, y] from the bottom or [row, column] from the top.
/// </summary>
public static class Rotate<T>
{
    /// <summary>Returns the rotated grid, the input itself for 0 degrees, or null if the rotation is invalid.</summary>
    public static T[,]? DoRotate(T[,] matrix, Rotation rotation) => rotation switch
    {
        Rotation.Rotate0 => matrix,
        Rotation.Rotate90 => PerformRotate(matrix),
        Rotation.Rotate180 => PerformRotate(PerformRotate(matrix)),
        Rotation.Rotate270 => PerformRotate(PerformRotate(PerformRotate(matrix))),
        _ => null,
    };

    /// <summary>
    /// Returns a value from the grid that <see cref="DoRotate"/> would create, without creating it. Throws if the
    /// rotation is invalid.
    /// </summary>
    public static T GetRotated(T[,] matrix, Rotation rotation, int x, int y)
    {
        var lastX = matrix.GetLength(0) - 1;
        var lastY = matrix.GetLength(1) - 1;
        return rotation switch
        {
            Rotation.Rotate0 => matrix[x, y],
            Rotation.Rotate90 => matrix[y, lastY - x],
            Rotation.Rotate180 => matrix[lastX - x, lastY - y],
            Rotation.Rotate270 => matrix[lastX - y, x],
            _ => throw new ArgumentOutOfRangeException(nameof(rotation), rotation, "Unknown rotation"),
        };
    }

    /// <summary>Returns the grid after a quarter turn.</summary>
    public static T[,] PerformRotate(T[,] matrix) => FlipHorizontal(Transpose(matrix));

    public static T[,] Transpose(T[,] matrix)
    {
        var result = new T[matrix.GetLength(1), matrix.GetLength(0)];
        for (var i = 0; i < matrix.GetLength(0); i++)
        {
            for (var j = 0; j < matrix.GetLength(1); j++) result[j, i] = matrix[i, j];
        }
        return result;
    }

    /// <summary>Reverses the grid along its first dimension.</summary>
    public static T[,] FlipHorizontal(T[,] matrix)
    {
        var length = matrix.GetLength(0);
        var result = new T[length, matrix.GetLength(1)];
        for (var i = 0; i < length; i++)
        {
            for (var j = 0; j < matrix.GetLength(1); j++) result[i, j] = matrix[length - 1 - i, j];
        }
        return result;
    }

    /// <summary>Prints the grid to the console for debugging, one line per value of the first index.</summary>
    public static void Print(T[,] matrix)
    {
        for (var i = 0; i < matrix.GetLength(0); i++)
        {
            for (var j = 0; j < matrix.GetLength(1); j++) Console.Write($"{matrix[i, j],3}");
            Console.WriteLine();
        }
    }
}
