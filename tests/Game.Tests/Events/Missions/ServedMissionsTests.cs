/*
 * Asks the server in the box directly, without starting the game, for the missions of each day of
 * 2026 and for the table of levels. Each offer is held against the game's own localization terms,
 * so that no title lacks a text.
 */
using Zorvane.Server;
using static Zorvane.Missions.MissionTypes;

namespace Zorvane.Game.Tests;

public sealed class ServedMissionsTests : GameTest
{
    [Fact]
    public async Task Every_day_of_a_year_has_enough_missions_that_the_game_knows()
    {
        // Must come before the terms are read, which are among the game's resources.
        GameResources.Register();
        using HttpClient http = new(Program.Box, disposeHandler: false) { BaseAddress = LocalServer.BoxAddress };
        var terms = Localization.Terms.Select(static term => term.Key).ToHashSet();
        for (DateOnly day = new(2026, 1, 1); day.Year == 2026; day = day.AddDays(1))
        {
            var offer = JSON.Deserialize<MissionAllocation>(await http.GetStringAsync($"files/{day:yyyy-MM-dd}/x/missions", TestContext.Current.CancellationToken))!;
            Assert.Equal(day.ToDateTime(default), offer.StartsAt);
            Assert.Equal(offer.StartsAt.AddDays(1), offer.EndsAt);
            // Counts kinds, so repeated missions of one type would not help.
            Assert.Equal(9, offer.Missions.Select(static mission => mission.MissionType).Distinct().Count());
            Assert.All(offer.Missions, mission => Assert.Contains(mission.TitleTranslationKey!, terms));
            Assert.All(offer.Missions, static mission => Assert.True(mission is { TargetValue: > 0, XpReward: > 0 }));
            // The mission to complete others must not ask for more than are displayed that day.
            Assert.True(offer.Missions.Single(static mission => mission.MissionType == CollectXMissionsKey).TargetValue <= offer.DailyTasksDisplayNumber);
        }
        // Trimmed so that a final line break adds no empty level; the first line is the header.
        var levels = (await http.GetStringAsync("files/2024-01-01/x/xp_level_config", TestContext.Current.CancellationToken)).TrimEnd().Split('\n')[1..];
        Assert.Equal(30, levels.Length);
        Assert.All(levels, level => Assert.Contains(level.Split(',')[0], terms));
    }
}
