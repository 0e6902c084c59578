/*
 * Checks that a SubtypeConverter creates the class that the JSON content calls for. TileConverter
 * looks at the "Type" field and returns a class, or null for no object; the tests then inspect the
 * runtime type and members of what JsonConvert returns. Tile refers to itself through Over and
 * Parts, so the choice is also tested at each level of a nested tree.
 */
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

    /// <summary>
    /// Clears has an explicit JSON name, whereas Size of Block is found from "size" by
    /// case-insensitive matching.
    /// </summary>
    sealed class Bush : Tile { [JsonProperty("clears")] public int Clears; }

    sealed class Block : Tile { public int Size { get; init; } }

    sealed class TileConverter : SubtypeConverter<Tile>
    {
        /// <summary>
        /// A missing field casts to null and falls through to Tile, just like an unknown name.
        /// </summary>
        protected override Type? Choose(JObject json) => (string?)json["Type"] switch
        {
            "bush" => typeof(Bush),
            "block" => typeof(Block),
            "nothing" => null,
            _ => typeof(Tile),
        };
    }

    [Theory]
    [InlineData("""{"Type":"bush","clears":4}""", typeof(Bush))]
    [InlineData("""{"Type":"block","size":4}""", typeof(Block))]
    [InlineData("""{"Type":"other"}""", typeof(Tile))]
    [InlineData("{}", typeof(Tile))]
    [InlineData("""{"Type":"nothing"}""", null)]
    [InlineData("null", null)]
    public void The_JSON_content_determines_the_type(string json, Type? type) =>
        Assert.Equal(type, JsonConvert.DeserializeObject<Tile>(json)?.GetType());

    /// <summary>
    /// Choose would return Tile for this JSON, which is not a Bush, so the requested type has to
    /// win.
    /// </summary>
    [Fact]
    public void An_explicitly_requested_subtype_needs_no_type_field() =>
        Assert.Equal(4, JsonConvert.DeserializeObject<Bush>("""{"clears":4}""")!.Clears);

    [Fact]
    public void Nested_objects_choose_their_own_type()
    {
        var tile = JsonConvert.DeserializeObject<Tile>("""
            {
              "Type": "bush",
              "Over": {"Type":"bush", "clears":1, "Over":{"Type":"block", "size":5}},
              "Parts": [{"Type":"block", "size":6}, {"Type":"bush", "clears":7}]
            }
            """)!;
        Assert.Equal(1, Assert.IsType<Bush>(tile.Over).Clears);
        Assert.Equal(5, Assert.IsType<Block>(tile.Over!.Over).Size);
        // The list is declared with Tile elements, so both the chosen types and their order are
        // compared.
        Assert.Equal([typeof(Block), typeof(Bush)], tile.Parts!.Select(t => t.GetType()));
    }

    [Fact]
    public void Texts_that_look_like_dates_stay_as_they_are()
    {
        // Json.NET by default turns such text into a date while loading a JObject, and converting
        // it back would change its format.
        var tile = JsonConvert.DeserializeObject<Tile>("""{"Type":"bush", "Text":"2024-05-01T10:00:00Z"}""");
        Assert.Equal("2024-05-01T10:00:00Z", tile!.Text);
    }

    [Fact]
    public void Objects_are_serialised_without_a_type_field()
    {
        var json = JsonConvert.SerializeObject(new Bush { Clears = 3 });
        // Without the field, reading this text as a Tile would give a plain Tile, not a Bush.
        Assert.Equal("""{"clears":3,"Text":null,"Over":null,"Parts":null}""", json);
    }
}
