namespace Corvantis.LiveOps;

/// <summary>Stands in for the creatives: those that the service sends are not shown.</summary>
public sealed partial class LiveOps
{
    public event Action<Creative>? CreativeReceived { add { } remove { } }
    public event Action<string>? AppLinkInvoked { add { } remove { } }

    /// <summary>Those that wait to be shown.</summary>
    public IReadOnlyList<Creative> Creatives => [];

    /// <summary>Both creatives of the player's piggy bank, the icon first; none when there is no bank.</summary>
    public Task<Creative[]> LoadPiggyBankCreativesAsync() => Task.FromResult<Creative[]>([]);

    /// <summary>Runs once, inside <see cref="Init"/>, when the process delegate is set.</summary>
    void InitCreatives(ITriggersFacade triggers, ILiveOpsLogger logger) { }

    /// <summary>A campaign answered a trigger with a creative.</summary>
    void ReceiveCreative(CreativeModel creative) { }

    /// <summary>Ends one request for the piggy bank; null when it failed or there is no bank with both creatives.</summary>
    void ReceivePiggyBank(PiggyBankModel? piggyBank) { }
}
