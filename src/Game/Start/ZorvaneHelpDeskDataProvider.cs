/*
 * Copies the base class's ticket fields and adds the install id and whether the player pays, read
 * anew at each call.
 */
namespace Zorvane.Scripts.HelpDesk;

/// <summary>Adds game-specific player data to support tickets.</summary>
public sealed class ZorvaneHelpDeskDataProvider : BaseHelpDeskDataProvider
{
    public override Dictionary<string, string> GetFields() => new(base.GetFields())
    {
        ["install_id"] = SDK.GameServer.InstallId,
        ["is_payer"] = ZorvaneApplication.Instance!.ShopManager.UserIsPayer ? "true" : "false",
    };
}
