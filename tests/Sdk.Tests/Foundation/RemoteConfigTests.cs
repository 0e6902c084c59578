/*
 * Tests how the remote configuration combines defaults, fetched values and local overrides, and
 * how it converts JSON values. Setup puts the defaults of a test into SDK.RemoteConfig, and
 * NewValuesFetched and SetLocalOverrides add the layers above them. The getters do not throw for a
 * value of the wrong kind but return null or the default of the caller, which is what the
 * conversion tests compare. After a restart the configuration must be set up again.
 */
using System.Globalization;
using Newtonsoft.Json.Linq;

namespace Zorvane.Game.Tests;

public sealed class RemoteConfigTests : GameTest
{
    static Corvantis.RemoteConfig Setup(string defaults)
    {
        var config = SDK.RemoteConfig;
        config.InitDefaultValues(defaults);
        return config;
    }

    [Fact]
    public void Local_overrides_take_precedence_over_fetched_values_and_these_over_defaults()
    {
        const string defaults = """{"a":0,"b":5,"c":7}""";
        var config = Setup(defaults);
        List<string> events = [];
        config.Updated += () => events.Add("updated");
        config.Fetched += () => events.Add("fetched");

        config.SetLocalOverrides("""{"c":8}""");
        // Local overrides do not count as a fetched configuration, so there is no hash yet.
        Assert.Equal("none", config.GetSavedConfigHash());

        config.NewValuesFetched(new() { ["a"] = 1L, ["c"] = 9L });
        // The fetched 1 replaces the default of a, b exists only in the defaults, and the override
        // 8 hides the fetched 9 of c.
        AssertValues(a: 1, b: 5, c: 8);
        // Setting the overrides raised no event. Updated comes before Fetched.
        Assert.Equal(["updated", "fetched"], events);
        Assert.True(config.FetchingTask.IsCompletedSuccessfully);

        Restart();   // fetched values are kept, local overrides are not
        config = Setup(defaults);
        AssertValues(a: 1, b: 5, c: 9);

        // A fetch replaces all values fetched before instead of adding to them, so an empty one
        // brings back the defaults.
        config.NewValuesFetched([]);
        AssertValues(a: 0, b: 5, c: 7);

        void AssertValues(int a, int b, int c)
        {
            Assert.Equal(a, config.GetInt("a"));
            Assert.Equal(b, config.GetInt("b"));
            Assert.Equal(c, config.GetInt("c"));
        }
    }

    /// <summary>
    /// The default passed is -1, which marks the values that cannot be converted. A null counts as
    /// an existing value and gives 0.
    /// </summary>
    [Theory]
    [InlineData("2.5", 2)]           // rounds to an even number
    [InlineData("3.5", 4)]
    [InlineData("4294967296", -1)]   // too large
    [InlineData("true", 1)]
    [InlineData("\"12\"", 12)]
    [InlineData("\"twelve\"", -1)]
    [InlineData("null", 0)]
    [InlineData("[1]", -1)]
    public void Values_are_converted_to_integers_or_replaced_by_the_callers_default(string value, int expected) =>
        Assert.Equal(expected, Setup($$"""{"k":{{value}}}""").GetIntWithExplicitDefaultValue("k", -1));

    /// <summary>
    /// The default flag is true, so only the false results prove a conversion. A null string stays
    /// null, while a number or a text that looks like a date gives the default.
    /// </summary>
    [Theory]
    [InlineData("\"yes\"", true, "yes")]
    [InlineData("0", false, "default")]
    [InlineData("null", false, null)]
    [InlineData("\"2024-05-01T10:00:00Z\"", true, "default")]
    public void Values_are_converted_to_bools_but_not_to_strings(string value, bool flag, string? text)
    {
        var config = Setup($$"""{"k":{{value}}}""");
        Assert.Equal(flag, config.GetBoolWithExplicitDefaultValue("k", true));
        Assert.Equal(text, config.GetStringWithExplicitDefaultValue("k", "default"));
    }

    [Fact]
    public void Numbers_in_strings_use_a_decimal_point_in_every_culture()
    {
        // German numbers use a comma for decimals and a dot between thousands, so parsing with the
        // current culture would misread 0.5.
        CultureInfo.CurrentCulture = new("de-DE");
        Assert.Equal(0.5f, Setup("""{"k":"0.5"}""").GetFloat("k"));
    }

    sealed record Price(int Coins);

    [Fact]
    public void Records_and_lists_are_not_parsed_from_strings()
    {
        var config = Setup("""
            {
              "one": {"Coins":3},
              "many": [{"Coins":1},{"Coins":2}],
              "text": "{\"Coins\":3}",
              "ints": [1,2.5],
              "none": null
            }
            """);
        Assert.Equal(3, config.GetObject<Price>("one")!.Coins);
        Assert.Equal([new(1), new(2)], config.GetObjectsArray<Price>("many")!);
        // The fraction does not make the list invalid: 2.5 becomes 2.
        Assert.Equal([1, 2], config.GetIntArray("ints")!);

        Assert.Null(config.GetObject<Price>("text"));
        Assert.Null(config.GetObjectsArray<Price>("text"));
        Assert.Null(config.GetIntArray("text"));

        Assert.All(["text", "none"], name => Assert.Equal([7], config.GetIntArray(name, defaultValue: [7])!));
        // Five of the reads above find no usable value, but only two lines report a failure.
        Assert.Equal(2, Logged.Count(line => line.Text.StartsWith("[QRVSDK][RemoteConfig] Failed")));
    }

    [Fact]
    public void Merging_objects_does_not_change_the_defaults()
    {
        var config = Setup("""{"sound":{"on":true,"volume":1}}""");
        // With deep merging, a fetched object replaces only the properties it contains, so "on"
        // keeps its default below.
        config.EnableDeepMerge = true;

        config.NewValuesFetched(new() { ["sound"] = JObject.Parse("""{"volume":2}""") });
        Assert.Equal("""{"on":true,"volume":2}""", JSON.Serialize(config.GetObject<JObject>("sound")));

        // Without fetched values the volume must be 1 again. It would still be 2 if the merge had
        // written into the default object.
        config.NewValuesFetched([]);
        Assert.Equal("""{"on":true,"volume":1}""", JSON.Serialize(config.GetObject<JObject>("sound")));
    }

    [Fact]
    public void The_shipped_defaults_contain_no_duplicate_names()
    {
        Resources.AddFrom(typeof(GameResources).Assembly);
        var text = Resources.Text("RemoteConfig")!;
        // Json.NET by default keeps the last of several equal names without notice. With this
        // setting, Parse throws instead.
        var settings = new JsonLoadSettings { DuplicatePropertyNameHandling = DuplicatePropertyNameHandling.Error };
        Assert.NotEmpty(JObject.Parse(text, settings));
        Assert.True(SDK.RemoteConfig.GetBool("json_move_serialized_files"));
    }
}
