/// <summary>Shows the player's all-time best score.</summary>
public sealed class MaxScoreCurrencyNotificationDisplayer : BaseValueNotificationDisplayer
{
    /// <summary>
    /// The unchecked cast wraps a score beyond the int range instead of throwing an overflow
    /// exception.
    /// </summary>
    protected override int Getter() => unchecked((int)SavesManager.UserInfo.Value.MaxScore);
    protected override IValueObserved GetSubscribingValueObserved() => SavesManager.UserInfo;
}
