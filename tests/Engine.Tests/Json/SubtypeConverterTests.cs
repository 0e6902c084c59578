using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Engine.Tests;

public sealed class SubtypeConverterTests
{
    [JsonConverter(typeof(TileConverter))]
    class Tile
    {
        public string? Text { get; set; }
        public Tile? Over { get; set; }
        public List<Tile>? Parts { get; set; }
    }

    sealed class Bush : Tile { [JsonProperty("clears")] public int Clears; }

    sealed class Block : Tile { public int Size { get; init; } }

    sealed class TileConverter : SubtypeConverter<Tile>
    {
        protected override Type? Choose(JObject json) => (int?)json["Type"] switch
        {
            2 => typeof(Bush),
            3 => typeof(Block),
            9 => null,
            _ => typeof(Tile),
        };
    }

    [Theory]
    [InlineData("""{"Type":2,"clears":4}""", typeof(Bush))]
    [InlineData("""{"Type":3,"size":4}""", typeof(Block))]
    [InlineData("""{"Type":42}""", typeof(Tile))]
    [InlineData("{}", typeof(Tile))]
    [InlineData("""{"Type":9}""", null)]
    [InlineData("null", null)]
    public void The_JSON_content_determines_the_type(string json, Type? type) =>
        Assert.Equal(type, JsonConvert.DeserializeObject<Tile>(json)?.GetType());

    [Fact]
    public void An_explicitly_requested_subtype_needs_no_type_field() =>
        Assert.Equal(4, JsonConvert.DeserializeObject<Bush>("""{"clears":4}""")!.Clears);

    [Fact]
    public void Nested_objects_choose_their_own_type_and_date_strings_stay_strings()
    {
        var tile = JsonConvert.DeserializeObject<Tile>("""
            {"Type":2, "Text":"2024-05-01T10:00:00Z", "Over":{"Type":2,"clears":1,"Over":{"Type":3,"size":5}},
            "Parts":[{"Type":3,"size":6},{"Type":2,"clears":7}]}
            """)!;
        Assert.Equal("2024-05-01T10:00:00Z", tile.Text);
        Assert.Equal(1, Assert.IsType<Bush>(tile.Over).Clears);
        Assert.Equal(5, Assert.IsType<Block>(tile.Over!.Over).Size);
        Assert.Equal([typeof(Block), typeof(Bush)], tile.Parts!.Select(t => t.GetType()));
    }

    [Fact]
    public void Objects_are_serialised_without_a_type_field()
    {
        var json = JsonConvert.SerializeObject(new Bush { Clears = 3 });
        Assert.Equal("""{"clears":3,"Text":null,"Over":null,"Parts":null}""", json);
    }
}
