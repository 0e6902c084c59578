namespace Zorvane.Scripts.Configs;

/// <summary>Banks that are dealt as they are.</summary>
public static class SpecialBanks
{
    /// <summary>The single tile in the middle, between two empty slots.</summary>
    public static FigureItem[] SingleTilePowerUp => [new(0, ""), FigureItem.SingleTilePowerUp, new(0, "")];
}
