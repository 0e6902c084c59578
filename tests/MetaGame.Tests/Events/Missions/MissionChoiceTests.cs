/*
 * Offers sets of missions to the game and checks which of them the player receives, how repeated
 * or changed offers affect them, and which missions the screen after a game shows. A test hands in
 * an offer with StartWith, or with ServeNow once the game is running, and advances missions with
 * Move. It then reads the outcome from Missions, Manager or the recorded Events. Order matters
 * where one offer replaces another: the old mission objects and the number completed must be taken
 * before the replacement.
 */
using static Zorvane.Missions.MissionTypes;

namespace Zorvane.Game.Tests;

/// <summary>Which missions players get, how long they keep them, and which appear after a game.</summary>
public sealed class MissionChoiceTests : MissionsTest
{
    static IEnumerable<string> Types => Missions.Select(static mission => mission.Type);

    [Theory]
    [InlineData(4, 4)]
    [InlineData(1, 3)]
    public void Players_get_as_many_missions_as_the_server_wants_but_at_least_three(int wanted, int expected)
    {
        StartWith(Offer(wanted, UnconditionalMissions));
        Assert.Equal(expected, Missions.Length);
    }

    [Fact]
    public void Fewer_than_three_missions_are_rejected()
    {
        StartWith(Offer(5, UnconditionalMissions[..2]));
        Assert.Empty(Missions);
        Assert.Contains("less than minimum allowed amount 3", Assert.Single(Program.Failures));
    }

    [Fact]
    public void Missions_that_are_not_always_available_have_priority_if_they_can_be_completed()
    {
        MissionConfig[] possible =
        [
            Goal(CompleteTodayDc, 1),
            Goal(CollectXGems, 0),   // needs no gems
        ];
        MissionConfig[] impossible =
        [
            Goal(GrowPlantXTimes, 100),   // no event has so many steps
            Goal(PlayXJourneyLevels, 1000),   // no journey has so many levels
        ];
        var dailyGoal = Goal(CollectXMissionsKey, 3);
        // The daily goal does not count towards the four wanted missions: the player gets the
        // goal, both possible missions and two unconditional ones, five in all.
        StartWith(Offer(4, [.. UnconditionalMissions, .. possible, .. impossible, dailyGoal]));

        Assert.Equal(CollectXMissionsKey, Types.First());
        // The order of the two conditional missions is left open, so their types are sorted before
        // the comparison.
        Assert.Equal([CollectXGems, CompleteTodayDc], Types.Skip(1).Take(2).Order());

        var others = Types.Skip(3).ToArray();
        Assert.Equal(2, others.Length);
        Assert.Empty(others.Except(UnconditionalMissions.Select(static mission => mission.MissionType)));
    }

    [Fact]
    public void Players_keep_their_missions_while_the_server_offers_the_same()
    {
        StartWith(Offer(3, UnconditionalMissions));
        MoveForSomeMissions();
        var missions = Missions.OrderBy(static mission => mission.Uuid).ToArray();

        // The reversed order shows that missions are kept because they are still on offer, not
        // because of their place in the list.
        StartWith(Offer(3, UnconditionalMissions.Reverse()));
        Assert.Equal(missions, Missions.OrderBy(static mission => mission.Uuid));

        ServeNow(Offer(3, UnconditionalMissions.Reverse()));
        Assert.Equal(missions, Missions.OrderBy(static mission => mission.Uuid));
        Assert.Equal(5, Events.Count(static e => e.Name == "Quest_New"));   // one for each mission that is offered
    }

    [Fact]
    public void Missions_that_the_server_replaces_are_rewarded_if_they_are_completed()
    {
        StartWith(Offer(3, UnconditionalMissions));
        MoveForSomeMissions();
        var old = Manager.GetMissions();
        // Between one and three, depending on which missions were chosen, so the expected reward
        // is computed from it. It has to be counted before the replacement, when Missions still
        // holds the old ones.
        var completed = Missions.Count(static mission => mission.State == MissionProgressState.Completed);

        ServeNow(Offer(3, OtherMissions));
        Assert.Equal(10 * completed, Manager.GetCumulativeXp());
        Assert.Equal(0, Manager.MissionsToCollect.Value);

        foreach (var mission in old) mission.Collect();   // has no effect any more
        Assert.Equal(10 * completed, Manager.GetCumulativeXp());
    }

    [Fact]
    public void Missions_that_replace_others_start_without_progress()
    {
        StartWith(Offer(3, UnconditionalMissions));
        MoveForSomeMissions();

        ServeNow(Offer(3, OtherMissions));
        // The earlier moves cleared five rows and two columns, so progress that was carried over
        // could show up as 6 and 2 instead of 1 and 0.
        Move(rows: 1);
        Assert.Equal(1, Data(ClearXRowsKey).CurrentProgressValue);
        Assert.Equal(0, Data(ClearXColumnsKey).CurrentProgressValue);
        Assert.Equal(1, Data(PlaceXShapes).CurrentProgressValue);
        Assert.Equal(5 + 3, Events.Count(static e => e.Name == "Quest_New"));
    }

    /// <summary>
    /// Completes three of the five <see cref="MissionsTest.UnconditionalMissions"/>, so at least one of any three.
    /// </summary>
    static void MoveForSomeMissions() => Move(rows: 5, columns: 2, combos: 2);

    [Fact]
    public void The_end_of_a_game_shows_the_missions_that_progressed()
    {
        StartWith(Offer(9, [Goal(CollectXMissionsKey, 5), .. UnconditionalMissions]));
        Move("meadow", rows: 2);
        Assert.False(Manager.HasAnyProgressForLevel("classic"));
        Assert.Equal([ClearXRowsKey, CollectXMissionsKey], ShownAfter("meadow"));   // 2 of 5 is more than 1 of 4 shapes

        // Columns now stand at 2 of 2, ahead of shapes at 2 of 4 and rows at 2 of 5.
        Move("meadow", columns: 2);
        Assert.Equal([ClearXColumnsKey, CollectXMissionsKey], ShownAfter("meadow"));

        // Marks the progress as seen. Without this, columns at 2 of 2 would still beat shapes at 3
        // of 4 after the next move.
        foreach (var mission in Manager.GetMissions()) mission.OnMissionShowed();
        Assert.False(Manager.HasAnyProgressForLevel("meadow"));

        Move("meadow");
        Assert.Equal([PlaceXShapes, CollectXMissionsKey], ShownAfter("meadow"));

        static IEnumerable<string> ShownAfter(string level)
        {
            var intent = Manager.CreateMissionEndGameScreenIntent(level, GameLogic.GameMode.Journey);
            return intent.Missions.Select(static mission => mission.Type);
        }
    }
}
