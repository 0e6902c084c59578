namespace Zorvane.Scripts.Screens;

/// <summary>Comforts a player who has missed a day: the hand shows him that day, and then the way to today's level.</summary>
public sealed class DcReplayTooltipTutorialData(Rectangle missedDay, Rectangle today) : TooltipTutorialData(
    [missedDay, today], ["Screen_DailyChallenge/Tutorial/Labels/MissedDC1", "Screen_DailyChallenge/Tutorial/Labels/MissedDC2"]);
