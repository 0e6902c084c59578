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
        Assert.Equal([7, 0xAC, 0x02, .. Encoding.UTF8.GetBytes(text)], record);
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
        const string expected = """
            {"id":3,"name":"Party","game_type":null,"screen_name":null,
            "argument_type":null,"argument_value":null,"subgame":null,
            "payload":{"guests":4,"price":1.5},"created_at":"2026-05-01T10:20:30.1234567Z",
            "app_version":null,"offline":false,"session_id":0}
            """;
        Assert.Equal(expected.ReplaceLineEndings(""), stat.Json);

        stat.Name = "Funeral";
        Assert.Equal(expected.ReplaceLineEndings(""), stat.Json);
    }

    [Fact]
    public void Values_that_cannot_be_serialized_do_not_block_the_event()
    {
        Log.Echo = null;
        var circle = new List<object>();
        circle.Add(circle);

        var stat = new Stat { Payload = new() { ["ratio"] = double.NaN, ["circle"] = circle } };
        var payload = JObject.Parse(stat.Json)["payload"]!;
        Assert.Equal("NaN", payload["ratio"]);
        Assert.Equal(JTokenType.String, payload["circle"]!.Type);
    }

    /// <summary>Updated installs can still hold records of old versions.</summary>
    [Theory]
    [InlineData(0), InlineData(1), InlineData(2), InlineData(3), InlineData(4), InlineData(5), InlineData(6)]
    public void Records_of_old_versions_are_read(byte version)
    {
        const string next = "the next record";
        var stat = Read(CreateOldRecord(version, next), out var left);
        Assert.Equal(next.Length + 1, left);
        if (version == 0) return;

        var json = JObject.Parse(stat.Json);
        Assert.Equal("Old", (string?)json["name"]);
        Assert.Equal("0.9", (string?)json["app_version"]);
        Assert.Equal("then", (string?)json["created_at"]);
        Assert.Equal(version >= 6 ? "12.5" : "\"12.5\"", json["payload"]!["coins"]!.ToString(Formatting.None));
        Assert.Equal(version >= 2, (bool)json["offline"]!);
        Assert.Equal(version >= 3 ? 4 : 0, (int)json["session_id"]!);
        Assert.Equal(version >= 4 ? "Journey" : null, (string?)json["game_type"]);
        Assert.Equal(version >= 4 ? "sub" : null, (string?)json["subgame"]);
        Assert.Equal(version >= 5 ? 77 : 0, (int)json["id"]!);
    }

    /// <summary>Returns a record as an old version wrote it, followed by another text.</summary>
    static byte[] CreateOldRecord(byte version, string next)
    {
        var record = new MemoryStream();
        var writer = new BinaryWriter(record);
        writer.Write(version);
        if (version >= 1)
        {
            writer.Write((byte)9);
            writer.Write("Old");
            writer.Write("0.9");
            writer.Write(1);
            writer.Write("coins");
            if (version < 6) writer.Write("12.5");
            else writer.WriteObject(12.5m);
            writer.Write("then");
        }
        if (version >= 2) writer.Write(true);
        if (version >= 3) writer.Write(4);
        if (version >= 4)
        {
            foreach (var text in new[] { "Journey", null, null, null, "sub" }) writer.WriteNullableString(text);
        }
        if (version >= 5) writer.Write(77);

        writer.Write(next);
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
        Assert.Equal([.. values, "Draw"], Enumerable.Range(0, values.Length + 1).Select(_ => reader.ReadObject()));
        Assert.Equal(record.Length, record.Position);
    }
}
