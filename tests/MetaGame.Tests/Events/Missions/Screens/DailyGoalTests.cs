namespace Zorvane.Game.Tests;

/// <summary>The progress bar of the daily goal, which has a node for each stage.</summary>
public sealed class DailyGoalTests : GameTest
{
    [Fact]
    public void Hidden_nodes_are_skipped_when_stages_are_counted()
    {
        Program.Start();
        DailyGoalsProgressAnimation.Build(860).Get(out DailyGoalsProgressAnimation bar);
        var goal = bar.dailyGoalsNodes[^1];

        bar.SetNumberOfActiveDailyGoalNodes(4);
        bar.SetupState(1);
        bar.SetNextNodePipState();
        bar.SetNextNodeGlowState();
        bar.SetNodePipState(stage: 4, isTicked: true);

        Assert.Same(goal, bar.GetValidNode(4));
        var nodes = Enumerable.Range(1, 4).Select(bar.GetValidNode);
        Assert.Equal(
            [(true, true), (true, true), (false, false), (true, false)],
            nodes.Select(static node => (node.IsPipEnabled, node.IsGlowEnabled)));
        AssertNothingFailed();

        bar.dailyGoalsNodes[0].nodeOrderID = 2;
        bar.SetNumberOfActiveDailyGoalNodes(4);
        var failure = Assert.Single(Program.Failures);
        Assert.Contains("Make sure daily goals node ID: 2 is unique", failure, StringComparison.Ordinal);
        Assert.Same(goal, bar.GetValidNode(4));   // both nodes with this ID are kept
    }
}
