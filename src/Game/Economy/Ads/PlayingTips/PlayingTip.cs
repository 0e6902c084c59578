namespace Zorvane.Scripts.Managers.Ads;

/// <summary>A board and the moves that are good on it.</summary>
/// <param name="Rows">From above, with "#" for a tile.</param>
sealed record PlayingTip(string Name, string Rows, params PlayingTip.Move[] Moves)
{
    /// <summary>In a row, and in a column.</summary>
    public const int Cells = 9;

    /// <summary>A figure, its rows from above and parted by "/", and the cell where its upper left corner lands.</summary>
    public readonly record struct Move(string Figure, int X, int Y)
    {
        public IEnumerable<Coord> Places
        {
            get
            {
                var rows = Figure.Split('/');
                for (var y = 0; y < rows.Length; y++)
                    for (var x = 0; x < rows[y].Length; x++)
                        if (rows[y][x] == '#') yield return new(X + x, Y - y);
            }
        }
    }

    public IEnumerable<Coord> Tiles =>
        from row in Rows.Split('\n').Index()
        from cell in row.Item.Index()
        where cell.Item == '#'
        select new Coord(cell.Index, Cells - 1 - row.Index);
}
