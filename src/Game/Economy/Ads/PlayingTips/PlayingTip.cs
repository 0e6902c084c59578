namespace Zorvane.Scripts.Managers.Ads;

/// <summary>An example board with good moves to play on it.</summary>
/// <param name="Rows">The rows from top to bottom, with "#" for a tile.</param>
sealed record PlayingTip(string Name, string Rows, params PlayingTip.Move[] Moves)
{
    /// <summary>The number of cells in a row or column.</summary>
    public const int Cells = 9;

    /// <summary>
    /// A figure, with its rows from top to bottom separated by "/", and the cell where its upper-left corner goes.
    /// </summary>
    public readonly record struct Move(string Figure, int X, int Y)
    {
        public IEnumerable<Coord> CoveredCells
        {
            get
            {
                var rows = Figure.Split('/');
                for (var y = 0; y < rows.Length; y++)
                {
                    for (var x = 0; x < rows[y].Length; x++)
                    {
                        if (rows[y][x] == '#') yield return new(X + x, Y - y);
                    }
                }
            }
        }
    }

    public IEnumerable<Coord> Tiles =>
        from row in Rows.Split('\n').Index()
        from cell in row.Item.Index()
        where cell.Item == '#'
        select new Coord(cell.Index, Cells - 1 - row.Index);
}
