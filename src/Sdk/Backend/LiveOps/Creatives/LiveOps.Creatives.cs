namespace Corvantis.LiveOps;

// The creatives: those of campaigns, and the pairs that belong to piggy banks.
public sealed partial class LiveOps
{
    readonly Queue<TaskCompletionSource<Creative[]>> piggyBankLoads = [];
    CreativeProcessor? creativeProcessor, piggyBankCreativeProcessor;

    public event Action<Creative>? CreativeReceived;
    /// <summary>The player wants to follow a link of a creative.</summary>
    public event Action<string>? AppLinkInvoked;

    /// <summary>Those that wait to be shown.</summary>
    public IReadOnlyList<Creative> Creatives => creativeProcessor?.Creatives ?? [];

    /// <summary>Both creatives of the player's piggy bank, the icon first; none when there is no bank.</summary>
    public Task<Creative[]> LoadPiggyBankCreativesAsync()
    {
        var load = new TaskCompletionSource<Creative[]>();
        piggyBankLoads.Enqueue(load);
        piggyBankRequestHandler.Invoke();
        return load.Task;
    }

    /// <summary>Runs once, inside <see cref="Init"/>, when the process delegate is set.</summary>
    void InitCreatives(ITriggersFacade triggers, ILiveOpsLogger logger)
    {
        var game = LiveOpsProcessDelegate!;
        creativeProcessor = new(game, logger, model => new LiveOpsLayoutInteractivity(model, triggers, logger, InvokeAppLink));
        piggyBankCreativeProcessor = new(game, logger, model => new PiggyBankLayoutInteractivity(model, triggers, logger));
    }

    /// <summary>A campaign answered a trigger with a creative.</summary>
    void ReceiveCreative(CreativeModel creativeModel) => TaskExtensions.RunTask(async () =>
    {
        if (await creativeProcessor!.DownloadCreativeModelAsync(creativeModel) is not { } creative) return;
        // Whoever leaves the shop again and again gets the same offer each time. The newest takes the place of the one that still waits.
        foreach (var former in Creatives.TakeWhile(former => former != creative).ToArray())
            if (former.Model.Id == creativeModel.Id && !former.IsShown) former.Close();
        logger.Log($"[QRVLiveOps] creative received \"{creativeModel.InternalName}\"");
        CreativeReceived.SafeInvoke(creative);
    });

    /// <summary>Ends one request for the piggy bank; null when it failed or there is no bank with both creatives.</summary>
    void ReceivePiggyBank(PiggyBankModel? piggyBank) => TaskExtensions.RunTask(async () =>
    {
        var load = piggyBankLoads.Dequeue();
        if (piggyBank is null)
        {
            load.SetResult([]);
            return;
        }
        PiggyBankModelCompiler.CompilePiggyBankModel(piggyBank);
        var pair = await Task.WhenAll(
            piggyBankCreativeProcessor!.DownloadCreativeModelAsync(piggyBank.PiggyIconCreativeModel!),
            piggyBankCreativeProcessor.DownloadCreativeModelAsync(piggyBank.PiggyCreativeModel!));
        load.SetResult([.. pair.OfType<Creative>()]);
    });

    void InvokeAppLink(string link)
    {
        logger.Log($"[QRVLiveOps][AppLink] app_link invoked \"{link}\"");
        AppLinkInvoked.SafeInvoke(link);
    }
}
