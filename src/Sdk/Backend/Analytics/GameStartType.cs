namespace Corvantis.Analytics;

public enum GameStartType { New, Replay, Continue, PlayOn }
