using static Zorvane.Missions.MissionTypes;

namespace Zorvane.Game.Tests;

/// <summary>Which missions players get, how long they keep them, and which appear after a game.</summary>
public sealed class MissionChoiceTests : MissionsTest
{
    static string[] Uuids => [.. Missions.Select(static mission => mission.Uuid)];

    /// <summary>
    /// The gem mission is available, because its target is 0. The plant and the journey mission are not, because no
    /// event has 100 steps, and no journey 1000 levels.
    /// </summary>
    [Theory]
    [InlineData(4, 4)]
    [InlineData(1, 3)]
    public void Missions_that_are_not_always_available_have_priority(int shown, int expected)
    {
        MissionConfig[] conditional = [Goal(CompleteTodayDc, 1), Goal(CollectXGems, 0)];
        MissionConfig[] others =
            [Goal(GrowPlantXTimes, 100), Goal(PlayXJourneyLevels, 1000), Goal(CollectXMissionsKey, 3)];
        StartWith(Offer(shown, [.. UnconditionalMissions, .. conditional, .. others]));

        Assert.Equal(CollectXMissionsKey, Missions[0].Type);
        Assert.Equal(conditional.Select(static config => config.Uuid).Order(), Uuids[1..3].Order());
        Assert.Equal(1 + expected, Missions.Length);
        Assert.Empty(Uuids[3..].Except(UnconditionalMissions.Select(static config => config.Uuid)));
    }

    [Fact]
    public void Fewer_than_three_missions_are_rejected()
    {
        StartWith(Offer(5, UnconditionalMissions[..2]));
        Assert.Empty(Missions);
        Assert.Contains("less than minimum allowed amount 3", Assert.Single(Program.Failures));
    }

    [Fact]
    public void Players_keep_their_missions_until_the_server_offers_others()
    {
        StartWith(Offer(3, UnconditionalMissions));

        // Enough for three of the five missions, so for at least one that the player has.
        Move(rows: 5, columns: 2, combos: 2);
        var first = Missions.OrderBy(static mission => mission.Uuid).ToArray();

        StartWith(Offer(3, UnconditionalMissions.Reverse()));
        Assert.Equal(first, Missions.OrderBy(static mission => mission.Uuid));

        ServeNow(Offer(3, UnconditionalMissions.Reverse()));   // the same missions, served again
        Assert.Equal(first, Missions.OrderBy(static mission => mission.Uuid));

        var old = Manager.GetMissions();
        ServeNow(Offer(3, Goal(ClearXRowsKey, 50), Goal(ClearXColumnsKey, 20), Goal(PlaceXShapes, 40)));
        Move(rows: 1);

        Assert.Equal([0, 1, 1], Missions.Select(static mission => mission.CurrentProgressValue).Order());
        Assert.Equal(0, Manager.MissionsToCollect.Value);
        Assert.Equal(5 + 3, Events.Count(static e => e.Name == "Quest_New"));

        // Completed missions were rewarded when they were replaced, and cannot be collected again.
        var owed = 10 * first.Count(static mission => mission.State == MissionProgressState.Completed);
        Assert.Equal(owed, Manager.GetCumulativeXp());
        foreach (var mission in old) mission.Collect();
        Assert.Equal(owed, Manager.GetCumulativeXp());
    }

    [Fact]
    public void The_end_of_a_game_shows_the_missions_that_progressed()
    {
        StartWith(Offer(9, [Goal(CollectXMissionsKey, 5), .. UnconditionalMissions]));
        Move("meadow", rows: 2);
        Assert.False(Manager.HasAnyProgressForLevel("classic"));
        Assert.Equal([ClearXRowsKey, CollectXMissionsKey], Shown("meadow"));   // 2 of 5 is more than 1 of 4

        Move("meadow", columns: 2);
        Assert.Equal([ClearXColumnsKey, CollectXMissionsKey], Shown("meadow"));

        foreach (var mission in Manager.GetMissions()) mission.OnMissionShowed();
        Assert.False(Manager.HasAnyProgressForLevel("meadow"));

        Move("meadow");
        Assert.Equal([PlaceXShapes, CollectXMissionsKey], Shown("meadow"));

        static IEnumerable<string> Shown(string level)
        {
            var intent = Manager.CreateMissionEndGameScreenIntent(level, GameLogic.GameMode.Journey);
            return intent.Missions.Select(static mission => mission.Type);
        }
    }
}
