using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>A group of levels, as listed in the level editor.</summary>
/// <param name="Type">The kind of level that the group contains.</param>
/// <param name="GetOriginalLevels">Returns the original levels, as shipped with the game.</param>
sealed record EditedBank(string Type, int Id, string Name, Func<JArray> GetOriginalLevels)
{
    const int FirstJourneyId = 10;

    public static IReadOnlyList<EditedBank> All { get; } =
    [
        new("journey", 5, "Invitation", static () => LevelBank.IntroductoryJourney),
        new("bonus", 6, "Bonus", static () => LevelBank.Bonus),
        .. Enumerable.Range(1, LevelBank.JourneyCount).Select(CreateJourneyBank),
    ];

    static EditedBank CreateJourneyBank(int number) =>
        new("journey", FirstJourneyId + number, $"Journey {number}", () => LevelBank.Journey(number));
}
