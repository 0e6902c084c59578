namespace Corvantis.LiveOps;

/// <summary>Creates request bodies with the data of the player and the device.</summary>
public sealed class LiveOpsRequestCreator(LiveOpsUser user, string appId)
{
    readonly string utcOffset = OffsetAt(Time.Utc).ToString("c");

    public LiveOpsRequest Create() => new()
    {
        AppId = appId,
        InstallId = user.InstallId,
        AccountId = user.UserId,
        AppVersion = App.Version,
        LanguageCode = LanguageCode.Get(),
        UtcOffset = utcOffset,
        Idfv = Device.Id,
        Attributes = user.PendingAttributes,
    };

    static TimeSpan OffsetAt(DateTime now) => Time.ToLocal(now) - now;
}
