namespace Zorvane.Scripts.Game.ScoreChanges;

public interface IScoreChangingViewFactory
{
    ScoreChangingView Create(ScoreChangingView template, SceneObject parent);
}

/// <summary>Instantiates a popup from a template and injects its dependencies.</summary>
public sealed class ScoreChangingViewFactory(Container container) : IScoreChangingViewFactory
{
    public ScoreChangingView Create(ScoreChangingView template, SceneObject parent) =>
        container.Instantiate(template, parent);
}
