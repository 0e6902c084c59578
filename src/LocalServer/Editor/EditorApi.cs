/*
 * Lets designers list banks and read, create and change levels over HTTP. A request must first
 * pass the token check; then one lock is held while its method and path are matched to a handler.
 * Saving validates the body, stamps the time and hands the level to EditedLevels, which writes it
 * to a file. Failed lookups end in the same reply as unknown paths.
 */
using System.Globalization;
using System.Net;
using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>The level editor's API, which requires the <see cref="DesignerToken"/>.</summary>
/// <param name="folder">The folder for the designer token and the levels that designers have saved.</param>
sealed class EditorApi(string folder, Catalogue catalogue, Func<DateTime> now)
{
    public const string Root = "/api/internal/zorvane/4/levels_editor/";

    const int Cells = LevelDesign.Side * LevelDesign.Side;
    const int MaxNameLength = 200;

    readonly Lock gate = new();

    /// <summary>
    /// The levels of all banks, loaded on first access. Must only be accessed while holding <see cref="gate"/>.
    /// </summary>
    EditedLevels Levels => field ??= new(folder);

    /// <summary>
    /// Shares the folder with the saved levels; its .txt extension keeps it out of the "*.json"
    /// search that loads them.
    /// </summary>
    public DesignerToken Token { get; } = new(Path.Combine(folder, "designer_token.txt"));

    public Reply Answer(HttpRequestMessage request, string path, string body)
    {
        // Reads the header unparsed, because the "Bearer:" form that Matches accepts is not a
        // valid HTTP scheme name.
        if (!request.Headers.NonValidated.TryGetValues("Authorization", out var sent) || !Token.Matches($"{sent}"))
        {
            return Reply.Unauthorized;
        }

        // Held for the whole request, so choosing a new id and writing its file are one step.
        // Otherwise two simultaneous POST requests could get the same id, and one level would
        // overwrite the other.
        lock (gate) return Answer(request.Method.Method, path, body);
    }

    /// <summary>
    /// Expects a path relative to Root without a leading slash, such as "banks/journey/11/levels";
    /// a leading slash would add an empty first segment and match nothing.
    /// </summary>
    Reply Answer(string method, string path, string body) => (method, path.Split('/')) switch
    {
        ("GET", ["configs"]) => Reply.Json(new() { ["configs"] = ListFigureFiles() }),
        ("GET", ["banks"]) => Reply.List(new(EditedBank.All.Select(Describe))),
        ("GET", ["banks", var type, var id]) when FindBank(type, id) is { } bank =>
            Reply.Json(ListLevels(bank)),
        ("POST", ["banks", var type, var id, "levels"]) when FindBank(type, id) is { } bank =>
            Save(new() { Id = Levels.GetNewId(), Bank = bank.Id }, Documents.Parse(body)),
        ("GET", ["banks", var type, "levels", var id]) when FindLevel(type, id) is { } level =>
            Reply.Json(ToJson(level)),
        ("PUT", ["banks", var type, "levels", var id]) when FindLevel(type, id) is { } level =>
            Save(level, Documents.Parse(body)),
        _ => Reply.Unknown,
    };

    JObject ListFigureFiles() => new()
    {
        ["figureSetsUrl"] = catalogue.UrlOf(FiguresContent.SetsFile),
        ["figureSetDynamicConfigsUrl"] = catalogue.UrlOf(FiguresContent.SequencesFile),
        ["figureSetNamesUrl"] = catalogue.UrlOf(FiguresContent.NamesFile),
    };

    /// <summary>
    /// The latest change is found by comparing text, which works because Save writes times in a
    /// fixed-width format with the year first. Max skips nulls and yields null if no level was ever
    /// changed, hence the empty string.
    /// </summary>
    JObject Describe(EditedBank bank) => new()
    {
        ["id"] = bank.Id,
        ["name"] = bank.Name,
        ["in_use"] = false,   // players always get the original levels
        ["levels_count"] = Levels.Of(bank).Count(),
        ["bank_type"] = bank.Type,
        ["updated_at"] = Levels.Of(bank).Max(static level => level.UpdatedAt) ?? "",
    };

    JObject ListLevels(EditedBank bank)
    {
        var levels =
            from level in Levels.Of(bank)
            select new JObject { ["id"] = level.Id, ["name"] = level.Name, ["goal"] = level.Goal };
        return new() { ["Levels"] = new JArray(levels) };
    }

    Reply Save(EditedLevel level, JObject request)
    {
        var errors = Validate(request);
        if (errors.Count > 0) return Reply.Json(new() { ["errors"] = errors }, HttpStatusCode.UnprocessableEntity);

        // Id and bank stay those of the given level, whatever the request says. The cast relies on
        // Validate, which has found a board inside "config".
        var changedLevel = level with
        {
            Name = request.Text("name"),
            Config = (JObject)request["config"]!,
            UpdatedAt = now().ToString("u", CultureInfo.InvariantCulture),
        };
        Levels.Save(changedLevel);
        return Reply.Json(ToJson(changedLevel));
    }

    /// <summary>
    /// Returns the errors in a level's name and board. Goals are optional, so that drafts can be saved.
    /// </summary>
    static JObject Validate(JObject request)
    {
        var errors = new JObject();

        // Checked separately because Text returns an empty string for a missing name too. An empty
        // name that was sent is accepted.
        var hasName = request["name"] is { Type: JTokenType.String };
        if (!hasName || request.Text("name").Length > MaxNameLength)
        {
            errors["name"] = $"must be a text of at most {MaxNameLength} characters";
        }

        var board = request.SelectToken("config.board_start.layout.board") as JArray;
        // A missing board has a null count, which differs from Cells, so it is reported before Any
        // could be reached.
        if (board?.Count != Cells || board.Any(static cell => cell is not JObject))
        {
            errors["config"] = $"must start with a board of {Cells} cells";
        }
        return errors;
    }

    static JObject ToJson(EditedLevel level) => new()
    {
        ["id"] = level.Id,
        ["name"] = level.Name,
        ["config"] = level.Config,
    };

    static EditedBank? FindBank(string type, string id) =>
        EditedBank.All.FirstOrDefault(bank => bank.Type == type && $"{bank.Id}" == id);

    /// <summary>
    /// Returns null for an id that is not plain digits, is unknown, or belongs to a bank of another
    /// type. For example, 11005 is level 5 of bank 11, so it is found under "journey" but not under
    /// "bonus". A damaged file makes Levels.Find throw instead.
    /// </summary>
    EditedLevel? FindLevel(string type, string id)
    {
        if (!int.TryParse(id, NumberStyles.None, CultureInfo.InvariantCulture, out var number)) return null;

        var level = Levels.Find(number);
        if (level is null) return null;

        var isOfType = EditedBank.All.Any(bank => bank.Type == type && bank.Id == level.Bank);
        return isOfType ? level : null;
    }
}
