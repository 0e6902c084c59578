using static Zorvane.Missions.MissionTypes;

namespace Zorvane.Game.Tests;

/// <summary>Which missions a player gets, and how long he keeps them.</summary>
public sealed class MissionChoiceTests : MissionsTest
{
    static string[] Uuids => [.. Missions.Select(static mission => mission.Uuid)];

    /// <summary>No journey runs for a new player, and no event has a hundred steps.</summary>
    [Theory]
    [InlineData(4, 4)]
    [InlineData(1, 3)]
    public void What_only_this_day_offers_comes_first(int shown, int expected)
    {
        MissionConfig[] ofToday = [Ask(CompleteTodayDc, 1), Ask(CollectXGems, 0)];
        StartWith(Offer(shown, [.. Always, .. ofToday, Ask(GrowPlantXTimes, 100), Ask(CollectXMissionsKey, 3)]));
        Assert.Equal(CollectXMissionsKey, Missions[0].Type);
        Assert.Equal(ofToday.Select(static config => config.Uuid).Order(), Uuids[1..3].Order());
        Assert.Equal(1 + expected, Missions.Length);
        Assert.Empty(Uuids[3..].Except(Always.Select(static config => config.Uuid)));
    }

    [Fact]
    public void Two_missions_are_too_few_to_begin()
    {
        StartWith(Offer(5, Always[..2]));
        Assert.Empty(Missions);
        Assert.Contains("less than minimum allowed amount 3", Assert.Single(Program.Failures));
    }

    [Fact]
    public void A_player_keeps_his_missions_until_the_server_has_others()
    {
        StartWith(Offer(3, Always));
        Move(rows: 5, columns: 2, combos: 2);   // three of the five are done, and so at least one of his
        var first = Missions.OrderBy(static mission => mission.Uuid).ToArray();
        StartWith(Offer(3, Always.Reverse()));
        Assert.Equal(first, Missions.OrderBy(static mission => mission.Uuid));
        Bring(Offer(3, Always.Reverse()));   // the same, from another address
        Assert.Equal(first, Missions.OrderBy(static mission => mission.Uuid));

        var old = Manager.GetMissions();
        Bring(Offer(3, Ask(ClearXRowsKey, 50), Ask(ClearXColumnsKey, 20), Ask(PlaceXShapes, 40)));
        Move(rows: 1);
        Assert.Equal([0, 1, 1], Missions.Select(static mission => mission.CurrentProgressValue).Order());
        Assert.Equal(0, Manager.MissionsToCollect.Value);
        Assert.Equal(5 + 3, Events.Count(static told => told.Name == "Quest_New"));

        // The old ones have paid what they owed, and pay no more to whoever still looks at them.
        var owed = 10 * first.Count(static mission => mission.State == MissionProgressState.Completed);
        Assert.Equal(owed, Manager.GetCumulativeXp());
        foreach (var mission in old) mission.Collect();
        Assert.Equal(owed, Manager.GetCumulativeXp());
    }

    [Fact]
    public void The_end_of_a_game_shows_what_it_brought_on()
    {
        StartWith(Offer(9, [Ask(CollectXMissionsKey, 5), .. Always]));
        Move("meadow", rows: 2);
        Assert.False(Manager.HasAnyProgressForLevel("classic"));
        Assert.Equal([ClearXRowsKey, CollectXMissionsKey], Shown("meadow"));   // 2 of 5 is more than 1 of 4
        Move("meadow", columns: 2);
        Assert.Equal([ClearXColumnsKey, CollectXMissionsKey], Shown("meadow"));

        foreach (var mission in Manager.GetMissions()) mission.OnMissionShowed();
        Assert.False(Manager.HasAnyProgressForLevel("meadow"));
        Move("meadow");
        Assert.Equal([PlaceXShapes, CollectXMissionsKey], Shown("meadow"));

        static IEnumerable<string> Shown(string level) =>
            Manager.CreateMissionEndGameScreenIntent(level, GameLogic.GameMode.Journey).Missions.Select(static mission => mission.Type);
    }
}
