namespace Zorvane.Scripts.Configs;

/// <summary>Ready-made banks of figures, which no generator changes.</summary>
public static class SpecialBanks
{
    /// <summary>The single tile in the middle, between two empty slots.</summary>
    public static FigureItem[] SingleTilePowerUp => [new(0, ""), FigureItem.SingleTilePowerUp, new(0, "")];
}
