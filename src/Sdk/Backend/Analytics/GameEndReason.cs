namespace Corvantis.Analytics;

public enum GameEndReason { Win, Lose, Abandon, Discontinue, Draw }
