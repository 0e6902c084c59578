/*
 * Runs the JSON converters through JsonConvert, each attached by attribute to one property of
 * Item. Read wraps a single member in an object with a trailing "Last", deserialises it and hands
 * back the Item, so the tests supply only the member under test. The writing direction serialises
 * an Item and looks for a fragment of the text. The two id converters define only Wrap and Unwrap
 * and get the rest from ValueConverter.
 */
using System.Runtime.Serialization;
using Newtonsoft.Json;

namespace Zorvane.Engine.Tests;

public sealed class ConverterTests : HostTest
{
    /// <summary>
    /// None is 0, the result for unknown input, and Ads is 2, which is why the number 2 reads as
    /// Ads. Coins is matched through its EnumMember text.
    /// </summary>
    public enum Price { None, [EnumMember(Value = "in_game_currency")] Coins, Ads }

    readonly record struct PlantId(int Id);
    readonly record struct EventId(string? Id);

    sealed class PlantIdConverter : ValueConverter<PlantId, int>
    {
        protected override PlantId Wrap(int v) => new(v);
        protected override int Unwrap(PlantId id) => id.Id;
    }

    sealed class EventIdConverter : ValueConverter<EventId, string>
    {
        protected override EventId Wrap(string? v) => new(v);
        protected override string? Unwrap(EventId id) => id.Id;
    }

    sealed class Item
    {
        [JsonConverter(typeof(LenientEnumConverter))] public Price Price { get; set; }
        [JsonConverter(typeof(ToStringConverter))] public string? Payload { get; set; }
        [JsonConverter(typeof(UnixTimestampConverter))] public DateTime At { get; set; }
        [JsonConverter(typeof(PlantIdConverter))] public PlantId Plant { get; set; }
        [JsonConverter(typeof(EventIdConverter))] public EventId Event { get; set; }
        [JsonConverter(typeof(TolerantListConverter<int>))] public List<int>? Numbers { get; set; }
        public int Last { get; set; }
    }

    /// <summary>
    /// Parses the member followed by another one, which fails if a converter reads too much or too little.
    /// </summary>
    static Item Read(string member)
    {
        // With two dollar signs only double braces interpolate, so the single ones are JSON. The
        // member must be complete, name and value, without a trailing comma.
        var item = JsonConvert.DeserializeObject<Item>($$"""{ {{member}}, "Last": 7 }""")!;
        Assert.Equal(7, item.Last);
        return item;
    }

    /// <summary>
    /// Names match regardless of case, as "ads" shows. The object and array cases must be consumed
    /// whole: [2] gives None although a bare 2 gives Ads.
    /// </summary>
    [Theory]
    [InlineData("\"in_game_currency\"", Price.Coins)]
    [InlineData("\"ads\"", Price.Ads)]
    [InlineData("2", Price.Ads)]
    [InlineData("\"gold\"", Price.None)]
    [InlineData("\"\"", Price.None)]
    [InlineData("null", Price.None)]
    [InlineData("{\"a\":[1]}", Price.None)]
    [InlineData("[2]", Price.None)]
    public void Unknown_enum_names_become_the_value_zero(string json, Price price) =>
        Assert.Equal(price, Read($"\"Price\": {json}").Price);

    [Fact]
    public void An_object_is_stored_as_compact_JSON_text()
    {
        // The date must stay text, and the escaped quote and the umlaut must come out unchanged.
        const string payload = """{"date":"2024-05-01T10:00:00Z","list":[1,2.5,null],"in":{"text":"ä \" "}}""";
        const string withSpaces = """
            { "date": "2024-05-01T10:00:00Z", "list": [1, 2.5, null], "in": {"text": "ä \" "} }
            """;
        var item = Read($"\"Payload\": {withSpaces}");
        Assert.Equal(payload, item.Payload);
        // The text is written back as raw JSON, not as a quoted and escaped string.
        Assert.Contains($"\"Payload\":{payload}", JsonConvert.SerializeObject(item));
        Assert.Null(Read("\"Payload\": null").Payload);
    }

    [Fact]
    public void Unix_timestamps_convert_to_dates_and_back()
    {
        var at = Read("\"At\": 1714557600").At;
        // DateTime equality ignores the kind, so the next line checks it separately.
        Assert.Equal(new DateTime(2024, 5, 1, 10, 0, 0), at);
        Assert.Equal(DateTimeKind.Unspecified, at.Kind);

        // 900 milliseconds would round up to 1714557601, so the expected number shows that
        // fractions are cut off. The comma in the expected text rules out further digits.
        var item = new Item { At = at.AddMilliseconds(900) };
        Assert.Contains("\"At\":1714557600,", JsonConvert.SerializeObject(item));
    }

    [Fact]
    public void A_missing_timestamp_becomes_the_year_1970_and_an_invalid_one_is_an_error()
    {
        // Unlike a parsed timestamp, which is Unspecified, the fallback for null has the kind Utc.
        var missing = Read("\"At\": null").At;
        Assert.Equal(DateTime.UnixEpoch, missing);
        Assert.Equal(DateTimeKind.Utc, missing.Kind);
        Assert.Throws<JsonSerializationException>(() => Read("\"At\": \"soon\""));
    }

    [Fact]
    public void Ids_are_serialised_as_plain_values()
    {
        Assert.Equal(5, Read("\"Plant\": 5").Plant.Id);
        Assert.Equal("12", Read("\"Event\": \"12\"").Event.Id);

        var item = new Item { Plant = new(5), Event = new("12") };
        // The fragment relies on Plant being declared directly before Event in Item.
        Assert.Contains("\"Plant\":5,\"Event\":\"12\"", JsonConvert.SerializeObject(item));
    }

    /// <summary>
    /// A number is not turned into the text "12", and an object is skipped whole; both reach the id
    /// as null.
    /// </summary>
    [Theory]
    [InlineData("12")]
    [InlineData("{\"Id\": 12}")]
    public void An_id_of_the_wrong_type_is_left_empty(string json) =>
        Assert.Null(Read($"\"Event\": {json}").Event.Id);

    [Fact]
    public void Invalid_list_entries_are_logged_and_skipped()
    {
        Assert.Equal([1, 4], Read("\"Numbers\": [1, \"two\", {\"three\": 3}, 4]").Numbers);
        // One entry each for "two" and the nested object. It is counted before the reads below can
        // log anything.
        Assert.Equal(2, Logged.Count);
        Assert.Null(Read("\"Numbers\": null").Numbers);
        // Only bad entries are tolerated; an object in place of the list fails. ThrowsAny also
        // accepts types derived from JsonException.
        Assert.ThrowsAny<JsonException>(() => Read("\"Numbers\": {\"1\": 1}"));
    }
}
