/*
 * Checks the level editor's API: who may use it, how levels are listed, created, changed and
 * stored, and which requests it refuses. Requests go through Get, which expects success, or
 * through Send and Save, which hand the status back to the test; these helpers add the current
 * designer token. CreateMeadow supplies a valid, recognisable level, and AssertBeginsWithMeadow
 * looks for it at the top of a bank. Several tests restart the server or write into its folder
 * directly, to check what it reads from the files.
 */
using System.Net;
using Newtonsoft.Json.Linq;

namespace Zorvane.Server.Tests;

/// <summary>Tests the API that level designers use.</summary>
public sealed class EditorApiTests : IDisposable
{
    const string Banks = "banks";
    const string FirstJourney = "banks/journey/11";
    /// <summary>
    /// This is the first level in the list of FirstJourney, so a change to it shows at the top of
    /// that bank.
    /// </summary>
    const string FirstLevel = "banks/journey/levels/11001";
    const string BonusLevels = "banks/bonus/6";

    readonly Client client = new();

    public void Dispose() => client.Dispose();

    /// <summary>
    /// Read from the server at each use, because a restart replaces the server object and a test
    /// may replace the token.
    /// </summary>
    string Authorization => "Bearer: " + client.Server.DesignerToken.Text;

    JToken Get(string path)
    {
        var (status, answer) = client.CallEditor(HttpMethod.Get, path, Authorization);
        Assert.Equal(HttpStatusCode.OK, status);
        return answer!;
    }

    (HttpStatusCode Status, JToken? Answer) Send(HttpMethod method, string path, JToken body) =>
        client.CallEditor(method, path, Authorization, body.ToString());

    HttpStatusCode Save(string path, JToken level) => Send(HttpMethod.Put, path, level).Status;

    /// <summary>Returns a copy of the first level with another name and other goals.</summary>
    JToken CreateMeadow()
    {
        // Get parses a new answer each time, so the changes below stay local until the level is
        // sent back.
        var level = Get(FirstLevel);
        level["name"] = "Meadow";
        level["config"]!["win_conditions"] = JObject.Parse("""{ "score_to_win": 70, "collect": { "4": 3 } }""");
        return level;
    }

    /// <summary>Asserts that the first level in a bank's list is the one from <see cref="CreateMeadow"/>.</summary>
    void AssertBeginsWithMeadow(string bank)
    {
        var listed = Get(bank)["Levels"]![0]!;
        Assert.Equal("Meadow", (string?)listed["name"]);
        // The server derives this text from the win conditions: score_to_win 70 and three of tile
        // 4 give "score 70, tile 4: 3".
        Assert.Equal("score 70, tile 4: 3", (string?)listed["goal"]);
    }

    HttpStatusCode StatusWith(string authorization) =>
        client.CallEditor(HttpMethod.Get, "configs", authorization).Status;

    [Theory]
    [InlineData("Bearer: secret", HttpStatusCode.OK)]
    [InlineData("Bearer secret", HttpStatusCode.OK)]
    [InlineData("Bearer:  secret ", HttpStatusCode.OK)]   // copied with the spaces around it
    [InlineData("Bearer: ecret", HttpStatusCode.Unauthorized)]
    [InlineData("Basic secret", HttpStatusCode.Unauthorized)]
    [InlineData("secret", HttpStatusCode.Unauthorized)]
    [InlineData("Bearer: ", HttpStatusCode.Unauthorized)]
    [InlineData("Bearer:", HttpStatusCode.Unauthorized)]
    [InlineData("", HttpStatusCode.Unauthorized)]
    public void Access_requires_the_designer_token(string authorization, HttpStatusCode status)
    {
        // The file is changed while the server runs and ends with a line break. The accepted cases
        // therefore also show that the new text applies without a restart and that the line break
        // is not part of the token.
        File.WriteAllText(client.Server.DesignerToken.Path, "secret\n");
        Assert.Equal(status, StatusWith(authorization));
    }

    [Fact]
    public void The_designer_token_stays_valid_until_it_is_replaced()
    {
        var token = client.Server.DesignerToken.Text;
        // The new server works in the same folder and so must find the old token there instead of
        // making another.
        client.Restart();
        Assert.Equal(token, client.Server.DesignerToken.Text);
        Assert.Equal(HttpStatusCode.OK, StatusWith($"Bearer: {token}"));

        File.WriteAllText(client.Server.DesignerToken.Path, "chosen");
        Assert.Equal(HttpStatusCode.Unauthorized, StatusWith($"Bearer: {token}"));
    }

    [Fact]
    public void Every_bank_has_as_many_levels_as_it_states()
    {
        foreach (var bank in Get(Banks))
        {
            // The list of banks states a count, while the levels come from a separate request for
            // the bank, so the two could differ.
            var levels = (JArray)Get($"banks/{bank["bank_type"]}/{bank["id"]}")["Levels"]!;
            Assert.Equal((int)bank["levels_count"]!, levels.Count);
        }
    }

    [Fact]
    public void The_first_journey_initially_begins_with_the_shipped_level()
    {
        var shipped = LevelBank.Journey(1)[0];
        var listed = Get(FirstJourney)["Levels"]![0]!;
        // The list puts the position before the name, so a level called "Hill" would be listed as
        // "1 Hill".
        Assert.Equal($"1 {shipped["name"]}", (string)listed["name"]!);

        var level = Get($"banks/journey/levels/{listed["id"]}");
        // The comparer looks at the content; without it, two separately parsed objects would count
        // as different.
        Assert.Equal(shipped["config"], level["config"], JToken.EqualityComparer);
    }

    [Fact]
    public void A_changed_level_survives_a_restart()
    {
        var meadow = CreateMeadow();
        Assert.Equal(HttpStatusCode.OK, Save(FirstLevel, meadow));
        client.Restart();

        Assert.Equal(meadow["config"], Get(FirstLevel)["config"], JToken.EqualityComparer);
        AssertBeginsWithMeadow(FirstJourney);
    }

    [Fact]
    public void A_new_level_survives_a_restart_and_keeps_its_id_to_itself()
    {
        var meadow = CreateMeadow();
        // A posted level goes to the top of its bank, where the check after the restart expects
        // it.
        var created = Send(HttpMethod.Post, $"{BonusLevels}/levels", meadow).Answer!;
        client.Restart();

        AssertBeginsWithMeadow(BonusLevels);
        Assert.Equal(HttpStatusCode.OK, Save($"banks/bonus/levels/{created["id"]}", meadow));

        // Created after the restart and in another bank, this level must still not get the id that
        // is already taken.
        var another = Send(HttpMethod.Post, $"{FirstJourney}/levels", meadow).Answer!;
        Assert.NotEqual((int)created["id"]!, (int)another["id"]!);
    }

    [Fact]
    public void A_level_file_copied_from_another_server_does_not_replace_a_level_with_the_same_id()
    {
        var level = Get("banks/journey/levels/11001");
        level["name"] = "Meadow";
        Send(HttpMethod.Post, "banks/bonus/6/levels", level);

        // The token file lies in the same folder as the level files, so its path leads to them.
        var folder = Path.GetDirectoryName(client.Server.DesignerToken.Path)!;
        // The first new level is stored as 1000000.json. Its copy differs in the file name and the
        // level name, but not in the rest of the content.
        var received = File.ReadAllText(Path.Combine(folder, "1000000.json")).Replace("Meadow", "Pond");
        File.WriteAllText(Path.Combine(folder, "1000001.json"), received);
        client.Restart();

        var names = Get("banks/bonus/6")["Levels"]!.Select(static listed => (string)listed["name"]!);
        // The file with the higher number is listed first, and the original is still there behind
        // it.
        Assert.Equal(["Pond", "Meadow"], names.Take(2));
    }

    [Fact]
    public void A_saved_level_is_not_lost_if_its_file_is_locked_for_a_moment()
    {
        Save(FirstLevel, CreateMeadow());
        // The new server has not read the level yet, so the request below has to open the locked
        // file.
        client.Restart();

        var file = Path.Combine(client.Folder, "levels", "11001.json");
        using (File.Open(file, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            var status = client.CallEditor(HttpMethod.Get, Banks, Authorization).Status;
            // The request must fail rather than answer as if the level did not exist.
            Assert.Equal(HttpStatusCode.InternalServerError, status);
        }
        // The same server has to read the file again now, so the failure must not have been
        // remembered.
        Assert.Equal("Meadow", (string?)Get(FirstLevel)["name"]);
    }

    /// <summary>
    /// The first id belongs to a shipped level that the file overrides, the second is the first
    /// number given to new levels.
    /// </summary>
    [Theory]
    [InlineData("a shipped level", 11001)]
    [InlineData("a new level", 1_000_000)]
    public void A_level_with_a_damaged_file_is_listed_but_cannot_be_opened_or_overwritten(string _, int id)
    {
        const string damaged = """{"name":"Meadow","config":{;}}""";
        var meadow = CreateMeadow();
        var file = Path.Combine(client.Folder, "levels", $"{id}.json");
        File.WriteAllText(file, damaged);
        client.Restart();
        // The damaged text names no bank, yet the level has to appear in the first journey, where
        // designers can notice it.
        Assert.Contains(Get(FirstJourney)["Levels"]!, level => (int)level["id"]! == id);

        var path = $"banks/journey/levels/{id}";
        var (status, answer) = client.CallEditor(HttpMethod.Get, path, Authorization);
        Assert.Equal(HttpStatusCode.InternalServerError, status);
        Assert.StartsWith($"{file} is damaged", (string?)answer!["message"]);

        Assert.Equal(HttpStatusCode.InternalServerError, Save(path, meadow));
        // The refused save must leave the file exactly as it was, so its text can still be
        // repaired by hand.
        Assert.Equal(damaged, File.ReadAllText(file));
    }

    /// <summary>
    /// The values after the level are the expected field names in the order of the answer. The
    /// third level has a null name and lacks a config, so both are reported.
    /// </summary>
    [Theory]
    [InlineData("""{"name":"x","config":{}}""", "config")]
    [InlineData("""{"name":"x","config":{"board_start":{"layout":{"board":[{}]}}}}""", "config")]
    [InlineData("""{"name":null}""", "name", "config")]
    public void Invalid_levels_are_rejected_with_the_names_of_the_faulty_fields(string level, params string[] wrong)
    {
        var before = Get(FirstLevel);

        // The same level is tried as a new one and as a replacement, because both ways have to
        // check it.
        AssertRejected(HttpMethod.Post, $"{FirstJourney}/levels");
        AssertRejected(HttpMethod.Put, FirstLevel);

        Assert.Equal(before, Get(FirstLevel), JToken.EqualityComparer);

        void AssertRejected(HttpMethod method, string path)
        {
            var (status, answer) = Send(method, path, JToken.Parse(level));
            Assert.Equal(HttpStatusCode.UnprocessableEntity, status);
            var errors = (JObject)answer!["errors"]!;
            Assert.Equal(wrong, errors.Properties().Select(static error => error.Name));
        }
    }

    /// <summary>
    /// The number 6 belongs to a bonus bank and 11001 to a journey level, so a valid id under the
    /// wrong type is not found either. The escaped slashes keep the dots in the path until the
    /// server decodes it.
    /// </summary>
    [Theory]
    [InlineData("banks/journey/6")]
    [InlineData("banks/bonus/levels/11001")]
    [InlineData("banks/journey/levels/-1")]
    [InlineData("banks/journey/levels/..%2F..%2Faccounts")]
    [InlineData("anything")]
    public void Unknown_paths_are_not_found(string path) =>
        Assert.Equal(HttpStatusCode.NotFound, client.CallEditor(HttpMethod.Get, path, Authorization).Status);

    [Fact]
    public void The_game_and_the_editor_get_the_same_figure_sets()
    {
        var setsForGame = JObject.Parse(client.Get("/api/v4/zorvane/figure_sets?application_id=4").Text);
        Assert.Equal(GetFile("figureSetsUrl"), setsForGame, JToken.EqualityComparer);
    }

    [Fact]
    public void The_figure_sets_of_a_level_exist_and_have_names()
    {
        // The level names a sequence, the sequence lists ids of figure sets, and each id must
        // occur in both files below.
        var sequenceId = (string)Get(FirstLevel)["config"]!["dynamic_level_config"]!["id"]!;
        var sequence = GetFile("figureSetDynamicConfigsUrl")[sequenceId]!["figure_sets"]!.Values<string>();

        var sets = GetFile("figureSetsUrl");
        var names = GetFile("figureSetNamesUrl");
        Assert.All(sequence, id => Assert.True(sets.ContainsKey(id!)));
        // A missing name is turned into an empty one, so the check fails for both.
        Assert.All(sequence, id => Assert.NotEqual("", (string?)names[id!] ?? ""));
    }

    /// <summary>
    /// Looks up the address in the editor's configs and downloads the file as the game would,
    /// without the designer token.
    /// </summary>
    JObject GetFile(string name)
    {
        var url = (string)Get("configs")["configs"]![name]!;
        return JObject.Parse(client.Get(url).Text);
    }
}
