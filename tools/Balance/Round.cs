namespace Zorvane.Balance;

/// <summary>One simulated round: a classic game, or a single try at a level.</summary>
sealed class Round
{
    readonly Rules rules;
    readonly Dealer dealer;
    readonly List<Piece> bank;

    BoardState board;
    int streak;

    public Round(Rules rules, int seed)
    {
        this.rules = rules;
        board = rules.StartBoard;
        dealer = new(rules, seed);
        bank = dealer.Deal(board);
    }

    public ref readonly BoardState Board => ref board;
    /// <summary>The remaining figures of the current bank.</summary>
    public List<Piece> Bank => bank;
    public int Score { get; private set; }
    public int FiguresPlaced { get; private set; }
    public bool IsWon { get; private set; }

    /// <summary>
    /// Plays until the level is won, no figure fits, or the maximum number of figures has been placed.
    /// </summary>
    public Round Play(Player player, int maxFigures = int.MaxValue)
    {
        while (!IsWon && FiguresPlaced < maxFigures)
        {
            if (player.Choose(board, bank) is not { } move) break;
            Make(move);
        }
        return this;
    }

    public void Make(Move move)
    {
        var cleared = board.Put(move.Piece, move.Place);
        Score += rules.GetPoints(move.Piece.Size, cleared, streak);
        streak = cleared > 0 ? streak + 1 : 0;
        FiguresPlaced++;
        IsWon = rules.IsWon(board, Score);

        bank.Remove(move.Piece);
        if (bank.Count == 0) bank.AddRange(dealer.Deal(board));
    }
}
