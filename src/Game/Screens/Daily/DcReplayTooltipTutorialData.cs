namespace Zorvane.Scripts.Screens;

/// <summary>The tutorial after a missed day: points at that day, then at the play button for today's challenge.</summary>
public sealed class DcReplayTooltipTutorialData(Rectangle missedDay, Rectangle today) : TooltipTutorialData(
    [missedDay, today], ["Screen_DailyChallenge/Tutorial/Labels/MissedDC1", "Screen_DailyChallenge/Tutorial/Labels/MissedDC2"]);
