/*
 * Stores each value behind a leading byte that tells the reader whether a value follows, or of
 * which type. Reads must come in the same order as the writes, with the matching method, because
 * nothing else in the data marks where a value begins.
 */
using System.Globalization;

namespace Corvantis.Analytics;

/// <summary>Reads and writes values that may be missing or of several types.</summary>
public static class BinaryExtensions
{
    /// <summary>
    /// These numbers, Null = 0 to Bool = 8, are what gets written. Add new ones at the end, or data
    /// written earlier is read as the wrong type.
    /// </summary>
    enum Tag : byte { Null, Int, Float, Double, Decimal, Text, Long, Byte, Bool }

    public static string? ReadNullableString(this BinaryReader reader) => reader.ReadByte() == 1 ? reader.ReadString() : null;

    public static void WriteNullableString(this BinaryWriter writer, string? value)
    {
        writer.Write(value is not null);
        if (value is not null) writer.Write(value);
    }

    /// <summary>
    /// The int 5 takes five bytes: tag 1, then four for the number. Text and unknown tags are both
    /// read as a string.
    /// </summary>
    public static object? ReadObject(this BinaryReader reader) => (Tag)reader.ReadByte() switch
    {
        Tag.Null => null,
        Tag.Int => reader.ReadInt32(),
        Tag.Float => reader.ReadSingle(),
        Tag.Double => reader.ReadDouble(),
        Tag.Decimal => reader.ReadDecimal(),
        Tag.Long => reader.ReadInt64(),
        Tag.Byte => reader.ReadByte(),
        Tag.Bool => reader.ReadBoolean(),
        _ => reader.ReadString(),
    };

    public static void WriteObject(this BinaryWriter writer, object? value)
    {
        switch (value)
        {
            case null: writer.Write((byte)Tag.Null); break;
            case int v: writer.Write((byte)Tag.Int); writer.Write(v); break;
            case float v: writer.Write((byte)Tag.Float); writer.Write(v); break;
            case double v: writer.Write((byte)Tag.Double); writer.Write(v); break;
            case decimal v: writer.Write((byte)Tag.Decimal); writer.Write(v); break;
            case long v: writer.Write((byte)Tag.Long); writer.Write(v); break;
            case byte v: writer.Write((byte)Tag.Byte); writer.Write(v); break;
            case bool v: writer.Write((byte)Tag.Bool); writer.Write(v); break;
            // Types without a tag, such as DateTime, become culture-independent text and come back
            // as a string, not as their own type.
            default: writer.Write((byte)Tag.Text); writer.Write(TextOf(value)); break;
        }
    }

    internal static string TextOf(object? value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
}
