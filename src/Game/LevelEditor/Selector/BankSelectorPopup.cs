/*
 * Fetches the banks, shows a row for each and waits until a click completes the answer with that
 * bank's key.
 */
namespace Zorvane.Scripts.LevelEditor;

/// <summary>Lists the banks and lets the designer select one.</summary>
public sealed class BankSelectorPopup(INavigation navigation, IBankAPI bankApi) : IBankSelector
{
    public async Task<BankKey?> SelectBank()
    {
        var banks = await bankApi.GetBanks(new());
        var answer = new TaskCompletionSource<BankKey>();
        DebugItem[] rows = [.. banks.Banks.Select(CreateRow)];
        // The heading cannot complete the answer, so going back, which returns null, is the only
        // way out.
        if (rows.Length == 0) rows = [DebugItem.Heading("No banks found")];

        return await navigation.Ask("Select bank", rows, answer.Task);

        DebugItem CreateRow(GetBanksResponse.BanksData bank) =>
            DebugItem.Action(bank.Name, () => answer.TrySetResult(new(bank.BankType, bank.Id)));
    }
}
