namespace Zorvane.Scripts.LevelEditor;

/// <summary>Checks whether the goals of a level make sense.</summary>
public static class GoalValidator
{
    /// <summary>Returns a message for the designer, or null if no problem was found.</summary>
    public static string? FindProblem(NewGameLogicProvider level)
    {
        var goals = level.WinConditions.Collect ?? [];
        if (level.WinConditions.ScoreToWin <= 0 && goals.Count == 0) return "Without a goal, the level is won immediately.";
        var known = TilesConfig.GetDebugTileIds(LevelEditorTilesSelection.GemKinds);
        foreach (var (id, count) in goals)
        {
            if (!known.Contains(id)) return $"The game has no tile {id}. Choose another goal.";
            else if (!AreOnBoard(level.BoardStart, id, count) && FindWhyNotInFigures(level, id) is { } reason)
            {
                return $"Not enough tiles ({TileTypeIntCollectionItem.GetLabel(TilesConfig.GetTileById(id)!)}). {reason}";
            }
        }
        return null;
    }

    /// <summary>
    /// Whether the board may contain enough tiles for a goal. Each gem counts as one. Most special tiles can be
    /// collected several times, so a single one may be enough.
    /// </summary>
    static bool AreOnBoard(BoardStart board, int id, int count)
    {
        var cells = Enumerable.Range(0, board.Layout.BoardSize).Count(index => board.Layout.GetSocket(index).Has(id));
        return cells >= (TilesConfig.IsGem(id) ? count : 1);
    }

    static string? FindWhyNotInFigures(NewGameLogicProvider level, int id) =>
        !level.TileProbabilities.Any(tile => tile.Id == id && tile.Weight > 0) ? "Place more, or add this tile under Tile generation."
        : level.SpecialTilesChance <= 0 ? "Place more, or raise the special tiles per bank."
        : null;
}
