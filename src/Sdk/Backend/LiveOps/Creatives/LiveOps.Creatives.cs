namespace Corvantis.LiveOps;

// Handles the creatives sent by campaigns and those of the piggy bank, which consists of an icon and a popup.
public sealed partial class LiveOps
{
    readonly Queue<TaskCompletionSource<Creative[]>> piggyBankLoads = [];
    CreativeProcessor? creativeProcessor;
    CreativeProcessor? piggyBankCreativeProcessor;

    public event Action<Creative>? CreativeReceived;
    /// <summary>Raised when the player follows a link in a creative.</summary>
    public event Action<string>? AppLinkInvoked;

    /// <summary>The downloaded creatives that have not been closed, except those of the piggy bank.</summary>
    public IReadOnlyList<Creative> Creatives => creativeProcessor?.Creatives ?? [];

    /// <summary>
    /// Loads the icon and the popup of the player's piggy bank, in this order, without any that cannot be downloaded.
    /// Returns an empty array if the request fails or the service does not send both.
    /// </summary>
    public Task<Creative[]> LoadPiggyBankCreativesAsync()
    {
        var load = new TaskCompletionSource<Creative[]>();
        piggyBankLoads.Enqueue(load);
        piggyBankRequestHandler.Invoke();
        return load.Task;
    }

    void InitCreatives(ITriggersFacade triggers, ILiveOpsLogger logger)
    {
        var game = LiveOpsProcessDelegate!;
        creativeProcessor = new(
            game, logger, model => new LiveOpsLayoutInteractivity(model, triggers, logger, InvokeAppLink));
        piggyBankCreativeProcessor = new(
            game, logger, model => new PiggyBankLayoutInteractivity(model, triggers, logger));
    }

    /// <summary>Handles a creative that a campaign sent in response to a trigger.</summary>
    void ReceiveCreative(CreativeModel creativeModel) => TaskExtensions.RunTask(async () =>
    {
        if (await creativeProcessor!.DownloadCreativeModelAsync(creativeModel) is not { } creative) return;

        // The same offer may arrive repeatedly, for example each time the player leaves the shop. Close older copies
        // that were never shown.
        var olderCreatives = Creatives.TakeWhile(other => other != creative).ToArray();
        foreach (var older in olderCreatives)
        {
            if (older.Model.Id == creativeModel.Id && !older.IsShown) older.Close();
        }

        logger.Log($"[QRVLiveOps] creative received \"{creativeModel.InternalName}\"");
        CreativeReceived.SafeInvoke(creative);
    });

    /// <summary>
    /// Completes a piggy bank request. The model is null if the request failed, or if there is no piggy bank with both
    /// creatives.
    /// </summary>
    void ReceivePiggyBank(PiggyBankModel? piggyBank) => TaskExtensions.RunTask(async () =>
    {
        var load = piggyBankLoads.Dequeue();
        if (piggyBank is null)
        {
            load.SetResult([]);
            return;
        }

        PiggyBankModelCompiler.CompilePiggyBankModel(piggyBank);
        var creatives = await Task.WhenAll(
            piggyBankCreativeProcessor!.DownloadCreativeModelAsync(piggyBank.PiggyIconCreativeModel!),
            piggyBankCreativeProcessor.DownloadCreativeModelAsync(piggyBank.PiggyCreativeModel!));
        load.SetResult([.. creatives.OfType<Creative>()]);
    });

    void InvokeAppLink(string link)
    {
        logger.Log($"[QRVLiveOps][AppLink] app_link invoked \"{link}\"");
        AppLinkInvoked.SafeInvoke(link);
    }
}
