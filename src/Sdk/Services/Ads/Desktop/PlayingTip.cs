namespace Corvantis.Ads;

/// <summary>A board and the moves that are good on it.</summary>
/// <param name="Rows">From above, with "#" for a tile.</param>
sealed record PlayingTip(string Name, string Rows, params PlayingTip.Move[] Moves)
{
    public const int Cells = 9, Box = 3;

    /// <summary>A figure, its rows from above and parted by "/", and where its upper left corner lands.</summary>
    public readonly record struct Move(string Figure, int X, int Y)
    {
        public IEnumerable<Coord> Places
        {
            get
            {
                var rows = Figure.Split('/');
                for (var y = 0; y < rows.Length; y++)
                    for (var x = 0; x < rows[y].Length; x++)
                        if (rows[y][x] == '#') yield return new(X + x, Y + y);
            }
        }
    }

    public IEnumerable<Coord> Tiles =>
        from row in Rows.Split('\n').Index()
        from cell in row.Item.Index()
        where cell.Item == '#'
        select new Coord(cell.Index, row.Index);

    /// <summary>The tiles of all rows, columns and boxes that are full.</summary>
    public static HashSet<Coord> FullRegions(IReadOnlySet<Coord> tiles)
    {
        HashSet<Coord> full = [];
        for (var i = 0; i < Cells; i++)
        {
            AddIfFull(j => new(j, i));
            AddIfFull(j => new(i, j));
            AddIfFull(j => new(i % Box * Box + j % Box, i / Box * Box + j / Box));
        }
        return full;

        void AddIfFull(Func<int, Coord> cellOf)
        {
            var region = Enumerable.Range(0, Cells).Select(cellOf).ToList();
            if (region.All(tiles.Contains)) full.UnionWith(region);
        }
    }
}
