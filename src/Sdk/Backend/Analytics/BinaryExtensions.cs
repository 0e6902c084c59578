namespace Corvantis.Analytics;

/// <summary>Reads values that may be missing or of several types.</summary>
public static class BinaryExtensions
{
    enum Tag : byte { Null, Int, Float, Double, Decimal, Text, Long, Byte, Bool }

    public static string? ReadNullableString(this BinaryReader reader) => reader.ReadByte() == 1 ? reader.ReadString() : null;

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
}
