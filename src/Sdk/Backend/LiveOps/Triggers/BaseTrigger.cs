namespace Corvantis.LiveOps;

/// <summary>A moment that means the same in every game, and what there is to tell about it.</summary>
public abstract class BaseTrigger(string name, Dictionary<string, object?> arguments)
{
    public string Name => name;
    public Dictionary<string, object?> Arguments => arguments;
}

/// <param name="timeStamp">When the game was installed, in seconds since 1970.</param>
public sealed class AppInstallTrigger(int timeStamp) : BaseTrigger("app_install", new() { ["ts"] = timeStamp });

/// <summary>The player opens the game now.</summary>
public sealed class AppOpenTrigger()
    : BaseTrigger("app_open", new() { ["ts"] = (int)TimeUtils.UnixTimestampFromDateTime(Time.Utc) });

/// <param name="section">Where in the catalogue the item was.</param>
public sealed class PaymentSuccessTrigger(float price, string section)
    : BaseTrigger("payment_success", new() { ["price"] = price, ["section"] = section });

/// <summary>The player has used an element of a campaign's popup.</summary>
public sealed class CreativeActionTrigger(int creativeId, string layoutInternalName)
    : BaseTrigger("creative_action", new() { ["id"] = creativeId, ["layout_internal_name"] = layoutInternalName });

/// <summary>The player has bought what was in a piggy bank.</summary>
public sealed class PiggyBreakSuccessTrigger(int id) : BaseTrigger("piggy_break_success", new() { ["id"] = id });

/// <summary>The player agrees to fill a piggy bank.</summary>
public sealed class PiggyOptInTrigger(int id) : BaseTrigger("piggy_opt_in", new() { ["id"] = id });
