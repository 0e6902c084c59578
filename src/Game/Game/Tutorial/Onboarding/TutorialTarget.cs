namespace Zorvane.Scripts.Game;

/// <summary>Something on the screen that can be pointed at, known by its key while it is there.</summary>
public sealed class TutorialTarget : Component
{
    public string key = "";

    TutorialTargetsManager? targets;

    [Inject]
    void Construct(TutorialTargetsManager targets)
    {
        this.targets = targets;
        if (IsActiveAndEnabled) targets.Register(this);
    }

    protected override void OnEnabled() => targets?.Register(this);
    protected override void OnDisabled() => targets?.Unregister(this);
}
