namespace Corvantis.LiveOps;

/// <summary>Base class for predefined triggers.</summary>
public abstract class BaseTrigger(string name, Dictionary<string, object?> arguments)
{
    public string Name => name;
    public Dictionary<string, object?> Arguments => arguments;
}

/// <param name="timeStamp">The time of the installation, in Unix seconds.</param>
public sealed class AppInstallTrigger(int timeStamp) : BaseTrigger("app_install", new() { ["ts"] = timeStamp });

/// <summary>Reports that the player has opened the game.</summary>
public sealed class AppOpenTrigger()
    : BaseTrigger("app_open", new() { ["ts"] = (int)TimeUtils.UnixTimestampFromDateTime(Time.Utc) });

/// <param name="section">The section of the catalogue that contained the item.</param>
public sealed class PaymentSuccessTrigger(float price, string section)
    : BaseTrigger("payment_success", new() { ["price"] = price, ["section"] = section });

/// <summary>Sent when the player has used an element of a campaign's popup.</summary>
public sealed class CreativeActionTrigger(int creativeId, string layoutInternalName)
    : BaseTrigger("creative_action", new() { ["id"] = creativeId, ["layout_internal_name"] = layoutInternalName });

/// <summary>Sent when the player has bought the content of a piggy bank.</summary>
public sealed class PiggyBreakSuccessTrigger(int id) : BaseTrigger("piggy_break_success", new() { ["id"] = id });

/// <summary>Sent when the player opts in to fill a piggy bank.</summary>
public sealed class PiggyOptInTrigger(int id) : BaseTrigger("piggy_opt_in", new() { ["id"] = id });
