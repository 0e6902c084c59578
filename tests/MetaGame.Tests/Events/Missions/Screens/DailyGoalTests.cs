namespace Zorvane.Game.Tests;

/// <summary>The progress bar of the daily goal, which has a node for each stage.</summary>
public sealed class DailyGoalTests : GameTest
{
    [Fact]
    public void Nodes_are_addressed_by_their_stage_among_the_visible_ones()
    {
        Program.Start();
        DailyGoalsProgressAnimation.Build(860).Get(out DailyGoalsProgressAnimation way);
        var goal = way.dailyGoalsNodes[^1];
        way.SetNumberOfActiveDailyGoalNodes(4);
        way.SetupState(1);
        way.SetNextNodePipState();
        way.SetNextNodeGlowState();
        way.SetNodePipState(stage: 4, isTicked: true);
        Assert.Same(goal, way.GetValidNode(4));
        Assert.Equal(
            [(true, true), (true, true), (false, false), (true, false)],
            from stage in Enumerable.Range(1, 4) select (way.GetValidNode(stage).IsPipEnabled, way.GetValidNode(stage).IsGlowEnabled));

        AssertNothingFailed();
        way.dailyGoalsNodes[0].nodeOrderID = 2;
        way.SetNumberOfActiveDailyGoalNodes(4);
        Assert.Contains("Make sure daily goals node ID: 2 is unique", Assert.Single(Program.Failures), StringComparison.Ordinal);
        Assert.Same(goal, way.GetValidNode(4));   // both nodes with this ID are kept
    }
}
