namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>Whether the steps after this one still run.</summary>
public enum FlowExecutionResult { Continue, Break }

/// <summary>One thing that happens between the last move of a game and the player's choice of what comes next.</summary>
public interface IEndGameStep
{
    Task<FlowExecutionResult> Execute(GameFinalResult result);
}
