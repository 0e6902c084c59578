namespace Zorvane.Scripts.Screens;

/// <summary>Switches the look of an element if remote config presents journeys as a saga.</summary>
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
