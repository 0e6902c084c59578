namespace Zorvane.Balance;

/// <summary>One game.</summary>
sealed class Round
{
    readonly Rules rules;
    readonly Dealer dealer;
    readonly List<Piece> bank;
    Garden garden;
    int streak;

    public Round(Rules rules, int seed)
    {
        (this.rules, garden, dealer) = (rules, rules.Garden, new(rules, seed));
        bank = dealer.Deal(garden);
    }

    public ref readonly Garden Garden => ref garden;
    /// <summary>The figures that are left of the last ones dealt.</summary>
    public List<Piece> Bank => bank;
    public int Score { get; private set; }
    public int Placed { get; private set; }
    public bool IsWon { get; private set; }

    /// <summary>Plays until the level is won, nothing fits, or so many figures are placed.</summary>
    public Round Play(Player player, int longest = int.MaxValue)
    {
        while (!IsWon && Placed < longest && player.Choose(garden, bank) is { } move) Make(move);
        return this;
    }

    public void Make(Move move)
    {
        var cleared = garden.Put(move.Piece, move.Place);
        Score += rules.PointsFor(move.Piece.Size, cleared, streak);
        streak = cleared > 0 ? streak + 1 : 0;
        Placed++;
        IsWon = rules.AreMetBy(garden, Score);
        bank.Remove(move.Piece);
        if (bank.Count == 0) bank.AddRange(dealer.Deal(garden));
    }
}
