/// <summary>Shows the number of games that the player has played.</summary>
public sealed class CountOfGamesNotificationDisplayer : BaseValueNotificationDisplayer
{
    protected override int Getter() => unchecked((int)SavesManager.UserInfo.Value.CountOfGames);
    protected override IValueObserved GetSubscribingValueObserved() => SavesManager.UserInfo;
}
