namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>Whether the remaining steps run.</summary>
public enum FlowExecutionResult { Continue, Break }

/// <summary>One step between the last move of a game and the player's choice of what to do next.</summary>
public interface IEndGameStep
{
    Task<FlowExecutionResult> Execute(GameFinalResult result);
}
