using Zorvane.Server;
using static Zorvane.Missions.MissionTypes;

namespace Zorvane.Game.Tests;

public sealed class ServerMissionsTests : GameTest
{
    [Fact]
    public async Task The_built_in_server_offers_enough_valid_missions_every_day()
    {
        GameResources.Register();
        using HttpClient http = new(Program.BuiltInServer, disposeHandler: false)
        {
            BaseAddress = LocalServer.InProcessAddress,
        };
        var terms = Localization.Terms.Select(static term => term.Key).ToHashSet();
        for (DateOnly day = new(2026, 1, 1); day.Year == 2026; day = day.AddDays(1))
        {
            var offer = JSON.Deserialize<MissionAllocation>(await Get(day, "missions"))!;
            Assert.Equal(day.ToDateTime(default), offer.StartsAt);
            Assert.Equal(offer.StartsAt.AddDays(1), offer.EndsAt);
            Assert.Equal(9, offer.Missions.Select(static mission => mission.MissionType).Distinct().Count());
            Assert.All(offer.Missions, mission => Assert.Contains(mission.TitleTranslationKey!, terms));
            Assert.All(offer.Missions, static mission => Assert.True(mission is { TargetValue: > 0, XpReward: > 0 }));

            var goal = offer.Missions.Single(static mission => mission.MissionType == CollectXMissionsKey);
            Assert.InRange(goal.TargetValue, 1, offer.DailyTasksDisplayNumber);
        }

        var levelTable = await Get(new(2024, 1, 1), "xp_level_config");
        var levels = levelTable.TrimEnd().Split('\n')[1..];
        Assert.Equal(60, levels.Length);
        Assert.All(levels, level => Assert.Contains(level.Split(',')[0], terms));

        Task<string> Get(DateOnly day, string name) =>
            http.GetStringAsync($"files/{day:yyyy-MM-dd}/x/{name}", TestContext.Current.CancellationToken);
    }

    [Fact]
    public void An_unreadable_level_table_disables_missions_only_until_the_next_launch()
    {
        Assert.False(HasMissions(Faults.ForPath("xp_level_config", Faults.Malformed)));
        Restart();
        Assert.True(HasMissions(fault: null));

        bool HasMissions(RequestInterceptor? fault)
        {
            Program.Proxy.Interceptor = fault;
            Program.Start();
            Host.Run(2);
            return Scene.Container.Resolve<IMissionsEntryPoint>().MissionsEnabled;
        }
    }
}
