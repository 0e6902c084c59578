namespace Zorvane.Scripts.Configs;

/// <summary>Predefined banks that are dealt as they are, without generating figures.</summary>
public static class SpecialBanks
{
    /// <summary>The bank for the single-tile power-up: its figure in the middle slot, the other two slots empty.</summary>
    public static FigureItem[] SingleTilePowerUp => [new(0, ""), FigureItem.SingleTilePowerUp, new(0, "")];
}
