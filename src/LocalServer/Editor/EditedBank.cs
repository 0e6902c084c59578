using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>Levels that belong together, as designers work on them.</summary>
/// <param name="Type">The kind of levels in it.</param>
/// <param name="Shipped">The levels that it begins with.</param>
sealed record EditedBank(string Type, int Id, string Name, Func<JArray> Shipped)
{
    public static IReadOnlyList<EditedBank> All { get; } =
    [
        new("journey", 1, "Spring", static () => LevelBank.Journey(0)),
        new("journey", 2, "Summer", static () => LevelBank.Journey(1)),
        new("journey", 3, "Autumn", static () => LevelBank.Journey(2)),
        new("journey", 4, "Winter", static () => LevelBank.Journey(3)),
        new("journey", 5, "Invitation", static () => LevelBank.Invitation),
        new("bonus", 6, "Bonus", static () => LevelBank.Bonus),
    ];
}
