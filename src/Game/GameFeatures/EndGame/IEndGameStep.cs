namespace Zorvane.Scripts.Managers.EndGame;

/// <summary>Whether the end-of-game flow continues with the next step or skips the remaining ones.</summary>
public enum FlowExecutionResult { Continue, Break }

/// <summary>A step of the flow that follows a won or lost game.</summary>
public interface IEndGameStep
{
    Task<FlowExecutionResult> Execute(GameFinalResult result);
}
