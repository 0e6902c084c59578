namespace Zorvane.Scripts.Configs;

/// <summary>Predefined banks.</summary>
public static class SpecialBanks
{
    /// <summary>A bank with a single one-cell figure in the middle slot. The other two slots are empty.</summary>
    public static FigureItem[] SingleTilePowerUp => [new(0, ""), FigureItem.SingleTilePowerUp, new(0, "")];
}
