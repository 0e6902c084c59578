/*
 * Checks the mission data of the built-in server, and how the game copes with a broken level
 * table. Two tests fetch files directly through Download and compare their text keys with
 * LoadTerms, without starting the game. The third starts the game twice with a different
 * interceptor.
 */
using Zorvane.Server;
using static Zorvane.Missions.MissionTypes;

namespace Zorvane.Game.Tests;

public sealed class ServerMissionsTests : GameTest
{
    /// <summary>Returns the keys of all translated texts.</summary>
    static HashSet<string> LoadTerms()
    {
        // The resources are registered before the terms are read from them.
        GameResources.Register();
        return [.. Localization.Terms.Select(static term => term.Key)];
    }

    /// <summary>
    /// The handler belongs to Program and is used again for each day, so disposing the client must
    /// not dispose it.
    /// </summary>
    async Task<string> Download(DateOnly day, string file)
    {
        using HttpClient http = new(Program.BuiltInServer, disposeHandler: false);
        var url = new Uri(LocalServer.InProcessAddress, $"files/{day:yyyy-MM-dd}/x/{file}");
        return await http.GetStringAsync(url, TestContext.Current.CancellationToken);
    }

    [Fact]
    public async Task The_built_in_server_offers_enough_valid_missions_every_day()
    {
        var terms = LoadTerms();
        for (DateOnly day = new(2026, 1, 1); day.Year == 2026; day = day.AddDays(1))
        {
            var offer = JSON.Deserialize<MissionAllocation>(await Download(day, "missions"))!;
            Assert.Equal(day.ToDateTime(default), offer.StartsAt);
            // An offer lasts from midnight to the next midnight, so consecutive days leave no gap.
            Assert.Equal(offer.StartsAt.AddDays(1), offer.EndsAt);
            Assert.Equal(9, offer.Missions.Select(static mission => mission.MissionType).Distinct().Count());
            Assert.All(offer.Missions, mission => Assert.Contains(mission.TitleTranslationKey!, terms));
            Assert.All(offer.Missions, static mission => Assert.True(mission is { TargetValue: > 0, XpReward: > 0 }));

            var goal = offer.Missions.Single(static mission => mission.MissionType == CollectXMissionsKey);
            // Keeps the daily goal within the number of missions that are displayed.
            Assert.InRange(goal.TargetValue, 1, offer.DailyTasksDisplayNumber);
        }
    }

    [Fact]
    public async Task All_levels_of_the_built_in_server_have_a_translated_name()
    {
        var table = await Download(new(2024, 1, 1), "xp_level_config");
        // Without TrimEnd, a final line break would add an empty level to the 60.
        var levels = table.TrimEnd().Split('\n')[1..];   // without the header
        Assert.Equal(60, levels.Length);

        var terms = LoadTerms();
        Assert.All(levels, level => Assert.Contains(level.Split(',')[0], terms));
    }

    [Fact]
    public void An_unreadable_level_table_disables_missions_only_until_the_next_launch()
    {
        Assert.False(HasMissions(Faults.ForPath("xp_level_config", Faults.Malformed)));
        Restart();
        Assert.True(HasMissions(fault: null));

        bool HasMissions(RequestInterceptor? fault)
        {
            // Set before the start, so that it already applies to the first requests.
            Program.Proxy.Interceptor = fault;
            Program.Start();
            Host.Run(2);
            return Scene.Container.Resolve<IMissionsEntryPoint>().MissionsEnabled;
        }
    }
}
