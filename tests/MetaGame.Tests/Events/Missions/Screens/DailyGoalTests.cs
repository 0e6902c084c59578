/*
 * Checks how the bar of the daily goal matches stages to its nodes. BuildBar creates a new bar for
 * each test, without a missions screen around it. The tests choose how many nodes are active, set
 * states by stage, and look the nodes up with GetValidNode.
 */
namespace Zorvane.Game.Tests;

/// <summary>The progress bar of the daily goal, which has a node for each stage.</summary>
public sealed class DailyGoalTests : GameTest
{
    static DailyGoalsProgressAnimation BuildBar()
    {
        DailyGoalsProgressAnimation.Build(860).Get(out DailyGoalsProgressAnimation bar);
        return bar;
    }

    [Fact]
    public void Hidden_nodes_are_skipped_when_stages_are_counted()
    {
        var bar = BuildBar();
        bar.SetNumberOfActiveDailyGoalNodes(4);
        // Stage 4 must land on the last node of the bar, so hidden nodes before it do not count.
        Assert.Same(bar.dailyGoalsNodes[^1], bar.GetValidNode(4));

        bar.SetupState(1);
        bar.SetNextNodePipState();
        bar.SetNextNodeGlowState();
        bar.SetNodePipState(stage: 4, isTicked: true);
        AssertNode(1, hasPip: true, glows: true);
        AssertNode(2, hasPip: true, glows: true);
        AssertNode(3, hasPip: false, glows: false);
        AssertNode(4, hasPip: true, glows: false);
        AssertNothingFailed();

        void AssertNode(int stage, bool hasPip, bool glows)
        {
            Assert.Equal(hasPip, bar.GetValidNode(stage).IsPipEnabled);
            Assert.Equal(glows, bar.GetValidNode(stage).IsGlowEnabled);
        }
    }

    [Fact]
    public void Two_nodes_with_the_same_ID_are_reported_and_kept()
    {
        var bar = BuildBar();
        // The second stage already uses ID 2, so the first node now duplicates it.
        bar.dailyGoalsNodes[0].nodeOrderID = 2;
        bar.SetNumberOfActiveDailyGoalNodes(4);
        var failure = Assert.Single(Program.Failures);
        Assert.Contains("Make sure daily goals node ID: 2 is unique", failure, StringComparison.Ordinal);
        Assert.Same(bar.dailyGoalsNodes[^1], bar.GetValidNode(4));
    }
}
