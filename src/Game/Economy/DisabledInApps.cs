namespace Zorvane.Scripts.Managers.Economy;

/// <summary>No purchases, until the shop brings the live service.</summary>
public sealed class DisabledInApps : BaseInApps
{
    public override void Init() { }
}
