namespace Zorvane.Scripts.Screens;

/// <summary>Switches an element to its saga look if remote config enables the saga mode for journeys.</summary>
public sealed class UISagaStateElement : Component
{
    public UIStateBool journeySagaMode = [];

    IRemoteConfig remoteConfig = null!;

    [Inject]
    void Construct(IRemoteConfig remoteConfig) => this.remoteConfig = remoteConfig;

    protected override void OnFirstFrame() => journeySagaMode.SetState(remoteConfig.GetBool("journey_saga_enabled"));

    public void SetSagaModeTrue() => journeySagaMode.SetState(true);
    public void SetSagaModeFalse() => journeySagaMode.SetState(false);
}
