namespace Zorvane.Scripts.Game;

/// <summary>An element that tutorials can point at. It is registered under its key while active.</summary>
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
