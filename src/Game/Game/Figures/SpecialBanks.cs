namespace Zorvane.Scripts.Configs;

/// <summary>Predefined banks, which are dealt without a generator.</summary>
public static class SpecialBanks
{
    /// <summary>The single tile in the middle slot, with the other two slots empty.</summary>
    public static FigureItem[] SingleTilePowerUp => [new(0, ""), FigureItem.SingleTilePowerUp, new(0, "")];
}
