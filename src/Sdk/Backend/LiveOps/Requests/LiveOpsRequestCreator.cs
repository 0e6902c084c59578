namespace Corvantis.LiveOps;

/// <summary>Makes the bodies of requests, each with the facts of its moment.</summary>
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
