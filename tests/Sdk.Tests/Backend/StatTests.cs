/*
 * Pins down how an event is stored as bytes and as JSON, and that records of earlier formats stay
 * readable. A record begins with a version byte. In version 7 a length and the JSON text follow,
 * while versions 1 to 6 hold the fields one by one, and CreateOldRecord builds those by hand. Read
 * also returns how many bytes remain, because a reader that takes too few or too many would
 * misread whatever follows the record.
 */
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Game.Tests;

public sealed class StatTests
{
    static Stat Read(byte[] record, out long left)
    {
        using var reader = new BinaryReader(new MemoryStream(record));
        var stat = Stat.Deserialize(reader);
        left = reader.BaseStream.Length - reader.BaseStream.Position;
        return stat;
    }

    [Fact]
    public void A_record_consists_of_a_version_a_length_and_the_event_as_JSON()
    {
        var text = new string('x', 300);
        var record = Stat.Serialize(new() { Json = text }).ToArray();
        // 300 is 2 * 128 + 44. The lower group, 44 or 0x2C, gets the high bit as a sign that
        // another one follows, which gives 0xAC, and then comes 2. A text of up to 127 bytes would
        // need only one byte and leave this case untested.
        byte[] length = [0xAC, 0x02];   // 300 in groups of 7 bits, the lowest first
        Assert.Equal([7, .. length, .. Encoding.UTF8.GetBytes(text)], record);
        Assert.Equal(text, Read(record, out _).Json);
    }

    [Fact]
    public void The_JSON_includes_null_values_and_is_cached_on_first_access()
    {
        var stat = new Stat
        {
            Id = 3,
            Name = "Party",
            CreatedAt = "2026-05-01T10:20:30.1234567Z",
            Payload = new() { ["guests"] = 4, ["price"] = 1.5m },
        };
        // The line breaks are only for reading and are removed before the comparison. The order of
        // the properties counts, and those not set above appear as null, false or 0.
        const string expected = """
            {"id":3,"name":"Party","game_type":null,"screen_name":null,
            "argument_type":null,"argument_value":null,"subgame":null,
            "payload":{"guests":4,"price":1.5},"created_at":"2026-05-01T10:20:30.1234567Z",
            "app_version":null,"offline":false,"session_id":0}
            """;
        Assert.Equal(expected.ReplaceLineEndings(""), stat.Json);

        // The first access above has fixed the text, so a property set afterwards no longer
        // reaches the JSON.
        stat.Name = "Funeral";
        Assert.Equal(expected.ReplaceLineEndings(""), stat.Json);
    }

    [Fact]
    public void Values_that_cannot_be_serialized_do_not_block_the_event()
    {
        Log.Echo = null;
        // A list that contains itself has no finite JSON form.
        var circle = new List<object>();
        circle.Add(circle);

        var stat = new Stat { Payload = new() { ["ratio"] = double.NaN, ["circle"] = circle } };
        var payload = JObject.Parse(stat.Json)["payload"]!;
        // JSON has no number for NaN, so it arrives as text. For the circle, only the type is
        // checked and the wording is left open.
        Assert.Equal("NaN", payload["ratio"]);
        Assert.Equal(JTokenType.String, payload["circle"]!.Type);
    }

    /// <summary>Updated installs can still hold records of old versions. Each version has added something.</summary>
    [Theory]
    [InlineData(1, "\"12.5\"", false, 0, null, null, 0)]
    [InlineData(2, "\"12.5\"", true, 0, null, null, 0)]
    [InlineData(3, "\"12.5\"", true, 4, null, null, 0)]
    [InlineData(4, "\"12.5\"", true, 4, "Journey", "sub", 0)]
    [InlineData(5, "\"12.5\"", true, 4, "Journey", "sub", 77)]
    [InlineData(6, "12.5", true, 4, "Journey", "sub", 77)]
    public void Records_of_old_versions_are_read(
        byte version, string coins, bool isOffline, int session, string? gameType, string? subgame, int id)
    {
        var stat = Read(CreateOldRecord(version), out var left);
        // Fewer bytes would mean that the reader ran into the next record, more that it stopped
        // early.
        Assert.Equal(LengthOfNextRecord, left);

        var json = JObject.Parse(stat.Json);
        Assert.Equal("Old", (string?)json["name"]);
        Assert.Equal("0.9", (string?)json["app_version"]);
        Assert.Equal("then", (string?)json["created_at"]);
        // Formatting.None keeps the quotes, which tell the text "12.5" of versions 1 to 5 from the
        // number 12.5 of version 6.
        Assert.Equal(coins, json["payload"]!["coins"]!.ToString(Formatting.None));
        Assert.Equal(isOffline, (bool)json["offline"]!);
        Assert.Equal(session, (int)json["session_id"]!);
        Assert.Equal(gameType, (string?)json["game_type"]);
        Assert.Equal(subgame, (string?)json["subgame"]);
        Assert.Equal(id, (int)json["id"]!);
    }

    [Fact]
    public void Records_of_the_first_version_are_skipped()
    {
        // Such a record is nothing but its version byte here, so only the position afterwards is
        // of interest.
        Read(CreateOldRecord(version: 0), out var left);
        Assert.Equal(LengthOfNextRecord, left);
    }

    /// <summary>
    /// Above 0, so that reading too far shows as a smaller remainder and does not just hit the end
    /// of the stream.
    /// </summary>
    const int LengthOfNextRecord = 5;

    /// <summary>Returns a record as an old version wrote it, followed by the bytes of another one.</summary>
    static byte[] CreateOldRecord(byte version)
    {
        var record = new MemoryStream();
        var writer = new BinaryWriter(record);
        writer.Write(version);
        // The conditions add up: a version writes the fields of the earlier ones and then its own.
        // Version 3, for example, ends with the flag and the 4. The order is the format, so no
        // step may be moved.
        if (version >= 1)
        {
            writer.Write((byte)9);   // the type of the event
            writer.Write("Old");
            writer.Write("0.9");
            writer.Write(1);         // the number of values in the payload
            writer.Write("coins");
            // Here a version changes a value instead of adding one: plain text before version 6, a
            // value with its type from then on.
            if (version < 6) writer.Write("12.5");
            else writer.WriteObject(12.5m);
            writer.Write("then");
        }
        if (version >= 2) writer.Write(true);
        if (version >= 3) writer.Write(4);
        if (version >= 4)
        {
            // The test expects the first text as the game type and the last as the subgame. The
            // nulls between them check that missing texts keep their places.
            foreach (var text in new[] { "Journey", null, null, null, "sub" }) writer.WriteNullableString(text);
        }
        if (version >= 5) writer.Write(77);

        writer.Write(new byte[LengthOfNextRecord]);
        return record.ToArray();
    }

    [Fact]
    public void Values_of_supported_types_round_trip_and_others_become_text()
    {
        object?[] values = [null, 1, 2.5f, 3.5, 4.5m, "text", 6L, (byte)7, true];
        var record = new MemoryStream();
        var writer = new BinaryWriter(record);
        foreach (var value in values) writer.WriteObject(value);
        writer.WriteObject(GameEndReason.Draw);

        record.Position = 0;
        var reader = new BinaryReader(record);
        // Reads one value more than the array holds, for the enum value, which comes back as its
        // name.
        Assert.Equal([.. values, "Draw"], Enumerable.Range(0, values.Length + 1).Select(_ => reader.ReadObject()));
        // Reaching the end shows that the values took up exactly the bytes written for them.
        Assert.Equal(record.Length, record.Position);
    }
}
