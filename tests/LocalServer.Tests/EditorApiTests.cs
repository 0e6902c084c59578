using System.Net;
using Newtonsoft.Json.Linq;

namespace Zorvane.Server.Tests;

/// <summary>Tests the API that level designers use.</summary>
public sealed class EditorApiTests : IDisposable
{
    readonly Client client = new();

    public void Dispose() => client.Dispose();

    string Authorization => "Bearer: " + client.Server.DesignerToken.Text;

    JToken Get(string path)
    {
        var (status, answer) = client.CallEditor(HttpMethod.Get, path, Authorization);
        Assert.Equal(HttpStatusCode.OK, status);
        return answer!;
    }

    (HttpStatusCode Status, JToken? Answer) Send(HttpMethod method, string path, JToken body) =>
        client.CallEditor(method, path, Authorization, body.ToString());

    [Fact]
    public void Access_requires_the_designer_token_which_survives_restarts()
    {
        var token = client.Server.DesignerToken.Text;
        client.Restart();
        Assert.Equal(token, client.Server.DesignerToken.Text);

        string[] accepted = [$"Bearer: {token}", $"Bearer {token}"];
        string[] refused = ["", "Bearer: ", "Bearer:", token, $"Bearer: {token[1..]}", $"Basic {token}"];
        Assert.All(accepted, sent => Assert.Equal(HttpStatusCode.OK, StatusOf(sent)));
        Assert.All(refused, sent => Assert.Equal(HttpStatusCode.Unauthorized, StatusOf(sent)));

        File.WriteAllText(client.Server.DesignerToken.Path, "chosen\n");
        Assert.Equal(HttpStatusCode.OK, StatusOf("Bearer: chosen"));
        Assert.Equal(HttpStatusCode.Unauthorized, StatusOf($"Bearer: {token}"));

        HttpStatusCode StatusOf(string sent) => client.CallEditor(HttpMethod.Get, "banks", sent).Status;
    }

    [Fact]
    public void Banks_initially_contain_the_shipped_levels()
    {
        foreach (var bank in Get("banks"))
        {
            var levels = (JArray)Get($"banks/{bank["bank_type"]}/{bank["id"]}")["Levels"]!;
            Assert.Equal((int)bank["levels_count"]!, levels.Count);
        }

        var first = Get("banks/journey/11")["Levels"]![0]!;
        var shipped = LevelBank.Journey(1)[0];
        Assert.Equal($"1 {shipped["name"]}", (string)first["name"]!);
        Assert.Equal(shipped["config"], Get($"banks/journey/levels/{first["id"]}")["config"], JToken.EqualityComparer);
    }

    [Fact]
    public void Saved_levels_survive_a_restart()
    {
        var level = Get("banks/journey/levels/11001");
        level["name"] = "Meadow";
        level["config"]!["win_conditions"] = new JObject
        {
            ["score_to_win"] = 70,
            ["collect"] = new JObject { ["4"] = 3 },
        };

        Assert.Equal(HttpStatusCode.OK, Send(HttpMethod.Put, "banks/journey/levels/11001", level).Status);
        var created = Send(HttpMethod.Post, "banks/bonus/6/levels", level).Answer!;
        client.Restart();

        Assert.Equal(level["config"], Get("banks/journey/levels/11001")["config"], JToken.EqualityComparer);
        Assert.Equal("Meadow: score 70, tile 4: 3", Describe(Get("banks/journey/11")["Levels"]![0]!));
        Assert.Equal("Meadow: score 70, tile 4: 3", Describe(Get("banks/bonus/6")["Levels"]![0]!));

        Assert.Equal(HttpStatusCode.OK, Send(HttpMethod.Put, $"banks/bonus/levels/{created["id"]}", level).Status);
        var another = Send(HttpMethod.Post, "banks/journey/11/levels", level).Answer!;
        Assert.NotEqual((int)created["id"]!, (int)another["id"]!);

        static string Describe(JToken listed) => $"{listed["name"]}: {listed["goal"]}";
    }

    [Fact]
    public void A_level_file_copied_from_another_server_does_not_replace_a_level_with_the_same_id()
    {
        var level = Get("banks/journey/levels/11001");
        level["name"] = "Meadow";
        Send(HttpMethod.Post, "banks/bonus/6/levels", level);

        var folder = Path.GetDirectoryName(client.Server.DesignerToken.Path)!;
        var received = File.ReadAllText(Path.Combine(folder, "1000000.json")).Replace("Meadow", "Pond");
        File.WriteAllText(Path.Combine(folder, "1000001.json"), received);
        client.Restart();

        var names = Get("banks/bonus/6")["Levels"]!.Select(static listed => (string)listed["name"]!);
        Assert.Equal(["Pond", "Meadow"], names.Take(2));
    }

    [Fact]
    public void A_saved_level_is_not_lost_if_its_file_is_locked_for_a_moment()
    {
        var level = Get("banks/journey/levels/11001");
        level["name"] = "Meadow";
        Send(HttpMethod.Put, "banks/journey/levels/11001", level);
        client.Restart();

        var folder = Path.GetDirectoryName(client.Server.DesignerToken.Path)!;
        using (File.Open(Path.Combine(folder, "11001.json"), FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            var status = client.CallEditor(HttpMethod.Get, "banks", Authorization).Status;
            Assert.Equal(HttpStatusCode.InternalServerError, status);
        }
        Assert.Equal("Meadow", (string?)Get("banks/journey/levels/11001")["name"]);
    }

    [Theory]
    [InlineData("""{"name":"x","config":{}}""", "config")]
    [InlineData("""{"name":"x","config":{"board_start":{"layout":{"board":[{}]}}}}""", "config")]
    [InlineData("""{"name":null}""", "name", "config")]
    public void Invalid_levels_are_rejected_with_the_names_of_the_faulty_fields(string level, params string[] wrong)
    {
        var before = Get("banks/journey/levels/11001");
        (HttpMethod, string)[] requests =
        [
            (HttpMethod.Post, "banks/journey/11/levels"),
            (HttpMethod.Put, "banks/journey/levels/11001"),
        ];

        foreach (var (method, path) in requests)
        {
            var (status, answer) = Send(method, path, JToken.Parse(level));
            Assert.Equal(HttpStatusCode.UnprocessableEntity, status);
            var errors = (JObject)answer!["errors"]!;
            Assert.Equal(wrong, errors.Properties().Select(static error => error.Name));
        }

        Assert.Equal(before, Get("banks/journey/levels/11001"), JToken.EqualityComparer);
    }

    [Theory]
    [InlineData("banks/journey/6")]
    [InlineData("banks/bonus/levels/11001")]
    [InlineData("banks/journey/levels/-1")]
    [InlineData("banks/journey/levels/..%2F..%2Faccounts")]
    [InlineData("anything")]
    public void Unknown_paths_are_not_found(string path) =>
        Assert.Equal(HttpStatusCode.NotFound, client.CallEditor(HttpMethod.Get, path, Authorization).Status);

    [Fact]
    public void Figure_set_files_match_each_other_and_the_levels()
    {
        var files = Get("configs")["configs"]!;
        var sets = Read("figureSetsUrl");
        var sequences = Read("figureSetDynamicConfigsUrl");
        var names = Read("figureSetNamesUrl");

        var setsForGame = JObject.Parse(client.Get("/api/v4/zorvane/figure_sets?application_id=4").Text);
        Assert.Equal(sets, setsForGame, JToken.EqualityComparer);

        var used = Get("banks/journey/levels/11001")["config"]!["dynamic_level_config"]!;
        var sequence = sequences[(string)used["id"]!]!["figure_sets"]!.Values<string>();
        Assert.All(sequence, id => Assert.True(sets.ContainsKey(id!)));
        Assert.All(sequence, id => Assert.NotEqual("", (string?)names[id!] ?? ""));

        JObject Read(string name) => JObject.Parse(client.Get((string)files[name]!).Text);
    }
}
