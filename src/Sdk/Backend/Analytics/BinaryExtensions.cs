/*
 * Stores each value as a one-byte marker followed by its data, so that a record can hold nulls and
 * mixed types without a separate schema. Reads must mirror the writes in order and kind, because
 * the marker is all that tells the reader how many bytes follow.
 */
using System.Globalization;

namespace Corvantis.Analytics;

/// <summary>
/// Extensions for reading and writing nullable strings and dynamically typed values in binary records.
/// </summary>
public static class BinaryExtensions
{
    /// <summary>
    /// These numbers are stored in the records, from Null as 0 to Bool as 8. Reordering them would
    /// make existing records decode as the wrong types, so append new ones.
    /// </summary>
    enum Tag : byte { Null, Int, Float, Double, Decimal, Text, Long, Byte, Bool }

    public static string? ReadNullableString(this BinaryReader reader)
    {
        var hasText = reader.ReadByte() == 1;
        return hasText ? reader.ReadString() : null;
    }

    /// <summary>
    /// Text has no arm of its own: it shares the last one with unknown tags. A new tag therefore
    /// needs an arm here as well as a case in WriteObject.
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

    public static void WriteNullableString(this BinaryWriter writer, string? text)
    {
        // A bool takes one byte, 1 or 0, which ReadNullableString compares with 1. Null and ""
        // thus stay distinct.
        writer.Write(text is not null);
        if (text is not null) writer.Write(text);
    }

    /// <summary>Writes a value, preceded by its type tag. Values of unsupported types are written as text.</summary>
    public static void WriteObject(this BinaryWriter writer, object? value)
    {
        switch (value)
        {
            case null:
                writer.Write((byte)Tag.Null);
                break;
            case int number:
                writer.Write((byte)Tag.Int);
                writer.Write(number);
                break;
            case float number:
                writer.Write((byte)Tag.Float);
                writer.Write(number);
                break;
            case double number:
                writer.Write((byte)Tag.Double);
                writer.Write(number);
                break;
            case decimal number:
                writer.Write((byte)Tag.Decimal);
                writer.Write(number);
                break;
            case long number:
                writer.Write((byte)Tag.Long);
                writer.Write(number);
                break;
            case byte number:
                writer.Write((byte)Tag.Byte);
                writer.Write(number);
                break;
            case bool isTrue:
                writer.Write((byte)Tag.Bool);
                writer.Write(isTrue);
                break;
            // The type is lost here: a short 5 is read back as the string "5".
            default:
                writer.Write((byte)Tag.Text);
                writer.Write(Convert.ToString(value, CultureInfo.InvariantCulture) ?? "");
                break;
        }
    }
}
