namespace Zorvane.Scripts.LevelEditor;

/// <summary>Checks whether the goals of a level make sense.</summary>
public static class GoalValidator
{
    /// <summary>Returns a message for the designer, or null if no problem was found.</summary>
    public static string? FindProblem(NewGameLogicProvider level)
    {
        var goals = level.WinConditions.Collect ?? [];
        var isWonAtStart = level.WinConditions.ScoreToWin <= 0 && goals.Count == 0;
        if (isWonAtStart) return "Without a goal, the level is won immediately.";

        var known = TilesConfig.GetDebugTileIds(LevelEditorTilesSelection.GemKinds);
        foreach (var (id, count) in goals)
        {
            if (!known.Contains(id)) return $"The game has no tile {id}. Choose another goal.";
            if (AreOnBoard(level.BoardStart, id, count)) continue;

            var reason = FindWhyNotInFigures(level, id);
            if (reason is null) continue;

            var label = TileTypeIntCollectionItem.GetLabel(TilesConfig.GetTileById(id)!);
            return $"Not enough tiles ({label}). {reason}";
        }
        return null;
    }

    /// <summary>Whether the tiles on the board contain enough items for a goal.</summary>
    static bool AreOnBoard(BoardStart board, int id, int count)
    {
        var itemCount = Enumerable.Range(0, board.Layout.BoardSize)
            .Select(board.Layout.GetSocket)
            .Where(cell => cell.Has(id))
            .Sum(cell => CountItems(cell.Convert()[id]));
        return itemCount >= count;
    }

    /// <summary>Returns how many items can be collected from a tile. A letter box never runs out.</summary>
    static long CountItems(BaseTileData tile) => tile switch
    {
        LetterBoxTileData => int.MaxValue,
        IMultiCollectTileData { NumberOfClearsLeft: var count } => count,
        _ => 1,
    };

    /// <summary>
    /// Returns why new figures do not contain a tile, as advice for the designer, or null if they may contain it.
    /// </summary>
    static string? FindWhyNotInFigures(NewGameLogicProvider level, int id)
    {
        var isGenerated = level.TileProbabilities.Any(tile => tile.Id == id && tile.Weight > 0);
        if (!isGenerated) return "Place more, or add this tile under Tile generation.";
        if (level.SpecialTilesChance <= 0) return "Place more, or raise the special tiles per bank.";
        return null;
    }
}
