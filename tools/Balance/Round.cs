namespace Zorvane.Balance;

/// <summary>How a game went.</summary>
readonly record struct Round(int Score, int Placed, bool IsWon)
{
    /// <summary>Plays until the level is won, nothing fits, or so many figures are placed.</summary>
    public static Round Play(Rules rules, int seed, Player player, int longest)
    {
        var (board, dealer) = (rules.Board, new Dealer(rules, seed));
        var (score, placed, streak) = (0, 0, 0);
        List<Piece> bank = [];
        while (placed < longest)
        {
            if (bank.Count == 0) bank = dealer.Deal(board);
            if (player.Choose(board, bank) is not { } move) break;
            var cleared = board.Put(move.Piece, move.Place);
            score += rules.PointsFor(move.Piece.Size, cleared, streak);
            streak = cleared > 0 ? streak + 1 : 0;
            placed++;
            bank.Remove(move.Piece);
            if (rules.AreMetBy(board, score)) return new(score, placed, IsWon: true);
        }
        return new(score, placed, IsWon: false);
    }
}
