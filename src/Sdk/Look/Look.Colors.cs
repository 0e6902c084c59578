using SkiaSharp;

namespace Zorvane.Scripts;

/// <summary>The look of the game: colours, type, icons, tiles and the building blocks that screens are put together from.</summary>
public static partial class Look
{
    /// <summary>Texts and icons.</summary>
    public static readonly Color Ink = Hex(0x23443C);
    /// <summary>Texts that stand back.</summary>
    public static readonly Color QuietInk = Hex(0x626958);
    /// <summary>Texts and icons on strong colours.</summary>
    public static readonly Color Bright = Hex(0xFFFFFF);
    /// <summary>What every page lies on, at its lower end and at its upper one.</summary>
    public static readonly Color Ground = Hex(0xEFE5D0), GroundAbove = Hex(0xFDF9F0);
    /// <summary>Cards, panels and round buttons.</summary>
    public static readonly Color Paper = Hex(0xFFFEFA);
    /// <summary>What is empty: tracks of bars, places without a thing, dividers.</summary>
    public static readonly Color Hollow = Hex(0xE6DCC5);
    /// <summary>Growth: tiles, what is on, what is chosen.</summary>
    public static readonly Color Leaf = Hex(0x1F7F70);
    /// <summary>Below what is chosen.</summary>
    public static readonly Color LeafTint = Hex(0xD6EEE3);
    /// <summary>The one main action, and what wants to be seen.</summary>
    public static readonly Color Coral = Hex(0xCB471F);
    /// <summary>Rewards and coins.</summary>
    public static readonly Color Gold = Hex(0xF5B43C);
    /// <summary>Leaves only the shape of a thing that the player has yet to meet.</summary>
    public static readonly Color Unknown = Hex(0) with { A = 0.16f };
    /// <summary>Over what lies behind a popup.</summary>
    public static readonly Color Shade = Hex(0x23443C) with { A = 0.5f };
    /// <summary>Over what lies behind a reward, which is to shine alone.</summary>
    public static readonly Color Dusk = Hex(0x1C3A33) with { A = 0.9f };

    internal static Color Hex(uint rgb) => new((rgb >> 16) / 255f, (rgb >> 8 & 0xFF) / 255f, (rgb & 0xFF) / 255f);

    internal static SKColor Opaque(uint rgb) => new(0xFF000000 | rgb);
}
