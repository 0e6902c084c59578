namespace Zorvane.Scripts.HelpDesk;

/// <summary>Adds what the game knows of the player to a support ticket.</summary>
public sealed class ZorvaneHelpDeskDataProvider : BaseHelpDeskDataProvider
{
    public override Dictionary<string, string> GetFields() => new(base.GetFields())
    {
        ["install_id"] = SDK.GameServer.InstallId,
        ["is_payer"] = ZorvaneApplication.Instance!.ShopManager.UserIsPayer ? "true" : "false",
    };
}
