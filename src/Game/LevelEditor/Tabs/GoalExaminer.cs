namespace Zorvane.Scripts.LevelEditor;

/// <summary>Finds out before a game whether the goals of a level make sense.</summary>
public static class GoalExaminer
{
    /// <summary>A sentence for the designer; null when all is well.</summary>
    public static string? FindFault(NewGameLogicProvider level)
    {
        var goals = level.WinConditions.Collect ?? [];
        if (level.WinConditions.ScoreToWin <= 0 && goals.Count == 0) return "Without a goal the level is won at once.";
        foreach (var (id, count) in goals)
            if (!ComeWithFigures(level, id) && !LieOnBoard(level.BoardStart, id, count))
                return $"There is too little of {TileTypeIntCollectionItem.LabelOf(TilesConfig.GetTileById(id)!)}. Lay more, or let figures carry it.";
        return null;
    }

    static bool ComeWithFigures(NewGameLogicProvider level, int id) =>
        level.SpecialTilesChance > 0 && level.TileProbabilities.Any(tile => tile.Id == id && tile.Weight > 0);

    /// <summary>A gem is collected once, and of a special tile one may be enough.</summary>
    static bool LieOnBoard(BoardStart board, int id, int count)
    {
        var cells = Enumerable.Range(0, board.Layout.BoardSize).Count(index => board.Layout.GetSocket(index).Has(id));
        return cells >= (TilesConfig.IsGem(id) ? count : 1);
    }
}
