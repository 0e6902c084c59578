namespace Zorvane.Scripts.Screens;

/// <summary>
/// The tutorial shown after a missed day. Points at the missed day, then at the play button for today's challenge.
/// </summary>
public sealed class DcReplayTooltipTutorialData(Rectangle missedDay, Rectangle today) : TooltipTutorialData(
    [missedDay, today],
    ["Screen_DailyChallenge/Tutorial/Labels/MissedDC1", "Screen_DailyChallenge/Tutorial/Labels/MissedDC2"]);
