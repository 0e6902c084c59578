namespace Corvantis.LiveOps;

// Handles creatives, which are popups and icons designed on the server: those that campaigns send, and the icon and the
// popup of the piggy bank.
public sealed partial class LiveOps
{
    readonly CreativeProcessor creativeProcessor;
    readonly CreativeProcessor piggyBankCreativeProcessor;
    /// <summary>The <see cref="LiveOpsProcessDelegate"/> that was set when <see cref="Init"/> was called.</summary>
    ILiveOpsProcessDelegate? creativeDelegate;

    public event Action<Creative>? CreativeReceived;
    /// <summary>Raised when the player follows a link in a creative.</summary>
    public event Action<string>? AppLinkInvoked;

    /// <summary>The downloaded creatives that have not been closed, except those of the piggy bank.</summary>
    public IReadOnlyList<Creative> Creatives => creativeProcessor.Creatives;

    /// <summary>
    /// Loads the icon and the popup of the player's piggy bank, in this order, without any that cannot be downloaded.
    /// Returns an empty array if the request fails or the service does not send both.
    /// </summary>
    public async Task<Creative[]> LoadPiggyBankCreativesAsync()
    {
        if (await piggyBankRequestHandler.InvokeAsync() is not { } piggyBank) return [];

        PiggyBankModelCompiler.CompilePiggyBankModel(piggyBank);   // copies the bank's data into both creatives
        var creatives = await Task.WhenAll(
            piggyBankCreativeProcessor.DownloadCreativeModelAsync(piggyBank.PiggyIconCreativeModel!),
            piggyBankCreativeProcessor.DownloadCreativeModelAsync(piggyBank.PiggyCreativeModel!));
        return [.. creatives.OfType<Creative>()];
    }

    /// <summary>Handles a creative that a campaign sent in response to a trigger.</summary>
    void ReceiveCreative(CreativeModel creativeModel) => TaskExtensions.RunTask(async () =>
    {
        if (await creativeProcessor.DownloadCreativeModelAsync(creativeModel) is not { } creative) return;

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

    void InvokeAppLink(string link)
    {
        logger.Log($"[QRVLiveOps][AppLink] app_link invoked \"{link}\"");
        AppLinkInvoked.SafeInvoke(link);
    }
}
