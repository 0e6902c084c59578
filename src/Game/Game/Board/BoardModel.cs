/*
 * Chooses and loads the layout of the board and answers questions about neighbouring cells.
 * Initialize turns its arguments into a resource path, Load parses and checks the JSON, and
 * ReverseMatrixHorizontally then flips the rows in place. Until Initialize has run, BoardConfig is
 * a default value whose Sockets is null. The neighbour checks work on the matrix passed to them,
 * not on the loaded board.
 */
namespace Zorvane.Scripts.Game.BoardModule.Models;

public readonly record struct BoardModelArgs(bool IsNewGame, bool IsTutorial, string? BoardId);

/// <summary>The layout of the current board.</summary>
public interface IBoardModel
{
    BoardConfig BoardConfig { get; }
    void Initialize(BoardModelArgs args);
    Coord Size { get; }
    bool HasNeighborOnRightWithValue(int[,] matrix, int y, int x, int socket);
    /// <summary>
    /// Checks the next row of the matrix. On a loaded board, this is the row above, because the bottom row is first.
    /// </summary>
    bool HasNeighborBelowWithValue(int[,] matrix, int y, int x, int socket);
    /// <summary>Reverses the order of the rows.</summary>
    void ReverseMatrixHorizontally(int[,] matrix);
}

/// <summary>Loads a board layout from the embedded resources.</summary>
public sealed class BoardModel : IBoardModel
{
    const string Folder = "BoardConfigs";
    const string DefaultBoard = "board_id_0";

    public BoardConfig BoardConfig { get; private set; }
    public Coord Size => new(BoardConfig.Width, BoardConfig.Height);

    public void Initialize(BoardModelArgs args)
    {
        Log($"BoardModel args: IsNewGame={args.IsNewGame}, IsTutorial={args.IsTutorial}, BoardId={args.BoardId}");

        // A given id counts only when both flags are false: "board_id_3" then loads
        // BoardConfigs/board_id_3, while a null or empty id falls back to the default.
        var usesDefaultBoard = args.IsTutorial || args.IsNewGame || string.IsNullOrEmpty(args.BoardId);
        var id = usesDefaultBoard ? DefaultBoard : args.BoardId;
        var path = $"{Folder}/{id}";
        Log($"BoardModel fullPathToLoad={path}");

        // Load throws before the assignment, so a failed load leaves the previous board in place.
        BoardConfig = Load(path);
        // The struct holds a reference to the array, so this changes what BoardConfig.Sockets
        // returns. Reversing it a second time would turn the board upside down again.
        ReverseMatrixHorizontally(BoardConfig.Sockets);
        Log($"BoardModel initialize [{BoardConfig.Width}x{BoardConfig.Height}] with BoardId={BoardConfig.BoardId}");
    }

    /// <summary>
    /// Holes match nothing, so two adjoining holes return false. The bounds test comes first to
    /// keep the last column from reading past the row.
    /// </summary>
    public bool HasNeighborOnRightWithValue(int[,] matrix, int y, int x, int socket) =>
        socket != Configs.BoardConfig.Hole && x + 1 < matrix.GetLength(1) && matrix[y, x + 1] == socket;

    public bool HasNeighborBelowWithValue(int[,] matrix, int y, int x, int socket) =>
        socket != Configs.BoardConfig.Hole && y + 1 < matrix.GetLength(0) && matrix[y + 1, x] == socket;

    public void ReverseMatrixHorizontally(int[,] matrix)
    {
        var rows = matrix.GetLength(0);
        // Stops at half the rows, since going on would swap each pair back. With 9 rows, rows 0 to
        // 3 trade places with 8 to 5 and row 4 stays.
        for (var y = 0; y < rows / 2; y++)
        {
            var opposite = rows - 1 - y;
            for (var x = 0; x < matrix.GetLength(1); x++)
            {
                (matrix[y, x], matrix[opposite, x]) = (matrix[opposite, x], matrix[y, x]);
            }
        }
    }

    static BoardConfig Load(string path)
    {
        var text = Resources.Text(path) ?? throw new FileNotFoundException($"Board \"{path}\" not found");
        var board = JSON.Deserialize<BoardConfig>(text);

        var cells = board.Sockets;
        if (cells is null || cells.GetLength(0) != board.Height || cells.GetLength(1) != board.Width)
        {
            throw new InvalidDataException(
                $"The cells of board \"{path}\" do not match its size of {board.Width} x {board.Height}");
        }
        return board;
    }

    static void Log(string text) => ZorvaneLogger.Log(text, ZorvaneLogger.Context.DifferentBoardSizes);
}
