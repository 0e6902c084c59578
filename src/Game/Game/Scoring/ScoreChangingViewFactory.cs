namespace Zorvane.Scripts.Game.ScoreChanges;

public interface IScoreChangingViewFactory
{
    ScoreChangingView Create(ScoreChangingView template, SceneObject parent);
}

/// <summary>Copies a popup and gives it its services.</summary>
public sealed class ScoreChangingViewFactory(Container container) : IScoreChangingViewFactory
{
    public ScoreChangingView Create(ScoreChangingView template, SceneObject parent) => container.Instantiate(template, parent);
}
