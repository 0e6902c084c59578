namespace Zorvane.Balance;

/// <summary>Finds boards with the same shape across all sets, even if they are rotated or mirrored.</summary>
sealed class Shapes
{
    readonly ILookup<UInt128, (LevelSet Set, int Number)> levels;

    public Shapes(IEnumerable<LevelSet> sets) => levels = sets
        .SelectMany(static set => set.Boards.Select((board, i) => (Board: board, At: (set, i + 1))))
        .Where(static level => level.Board != 0)
        .ToLookup(static level => GetNormalizedShape(level.Board), static level => level.At);

    /// <summary>Returns the other levels with the same shape as this one, such as "journey 3 level 14".</summary>
    public IEnumerable<string> FindSameShapes(LevelSet set, int number) =>
        from twin in levels[GetNormalizedShape(set.Boards[number - 1])]
        where twin != (set, number)
        select $"{twin.Set.Name} level {twin.Number}";

    static UInt128 GetNormalizedShape(UInt128 board) => Grid.GetSymmetries(board).Min();
}
