using SkiaSharp;

namespace Zorvane.Scripts;

/// <summary>The look of the game: colours, fonts, icons, tiles and the building blocks of its screens.</summary>
public static partial class Look
{
    /// <summary>For text and icons.</summary>
    public static readonly Color Ink = Hex(0x23443C);
    /// <summary>For less important text and icons.</summary>
    public static readonly Color QuietInk = Hex(0x626958);
    /// <summary>For text and icons on strong colours.</summary>
    public static readonly Color Bright = Hex(0xFFFFFF);
    /// <summary>The standard background of pages, at the bottom.</summary>
    public static readonly Color PageColor = Hex(0xEFE5D0);
    /// <summary>The standard background of pages, at the top.</summary>
    public static readonly Color PageTopColor = Hex(0xFDF9F0);
    /// <summary>For cards, popups, text fields and other light surfaces.</summary>
    public static readonly Color Paper = Hex(0xFFFEFA);
    /// <summary>For inconspicuous parts, such as dividers and the track of a circular progress bar.</summary>
    public static readonly Color Hollow = Hex(0xE6DCC5);
    /// <summary>For accents, such as selected tabs and "+50" badges.</summary>
    public static readonly Color Leaf = Hex(0x1F7F70);
    /// <summary>A light tint of <see cref="Leaf"/>.</summary>
    public static readonly Color LeafTint = Hex(0xD6EEE3);
    /// <summary>For badges, errors and other things that should attract attention.</summary>
    public static readonly Color Coral = Hex(0xCB471F);
    /// <summary>For crowns and other signs of success.</summary>
    public static readonly Color Gold = Hex(0xF5B43C);
    /// <summary>A tint for missing items, so that only their shape is visible.</summary>
    public static readonly Color Unknown = Hex(0) with { A = 0.16f };
    /// <summary>Dims the screen behind a popup.</summary>
    public static readonly Color Shade = Hex(0x23443C) with { A = 0.5f };
    /// <summary>Dims the screen more strongly, for example behind a reward.</summary>
    public static readonly Color Dusk = Hex(0x1C3A33) with { A = 0.9f };

    internal static Color Hex(uint rgb) => new((rgb >> 16) / 255f, (rgb >> 8 & 0xFF) / 255f, (rgb & 0xFF) / 255f);

    internal static SKColor Opaque(uint rgb) => new(0xFF000000 | rgb);
}
