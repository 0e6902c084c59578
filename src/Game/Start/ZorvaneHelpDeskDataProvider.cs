namespace Zorvane.Scripts.HelpDesk;

/// <summary>Adds the game's data about the player to support tickets.</summary>
public sealed class ZorvaneHelpDeskDataProvider : BaseHelpDeskDataProvider
{
    public override Dictionary<string, string> GetFields() => new(base.GetFields())
    {
        ["install_id"] = SDK.GameServer.InstallId,
        ["is_payer"] = ZorvaneApplication.Instance!.ShopManager.UserIsPayer ? "true" : "false",
    };
}
