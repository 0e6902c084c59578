/// <summary>Shows the number of classic games that the player has finished.</summary>
public sealed class CountOfGamesNotificationDisplayer : BaseValueNotificationDisplayer
{
    protected override int Getter() => unchecked((int)SavesManager.UserInfo.Value.CountOfGames);
    protected override IValueObserved GetSubscribingValueObserved() => SavesManager.UserInfo;
}
