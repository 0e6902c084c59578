namespace Zorvane.Scripts.LevelEditor;

/// <summary>Lists the banks, and lets the designer choose one.</summary>
public sealed class BankSelectorPopup(INavigation navigation, IBankAPI bankApi) : IBankSelector
{
    public async Task<BankKey?> SelectBank()
    {
        var banks = await bankApi.GetBanks(new());
        var answer = new TaskCompletionSource<BankKey>();
        DebugItem[] rows =
            [.. banks.Banks.Select(bank => DebugItem.Action(bank.Name, () => answer.TrySetResult(new(bank.BankType, bank.Id))))];
        if (rows is []) rows = [DebugItem.Heading("No banks found")];

        var screen = navigation.Push<DebugScreen, DebugScreenIntent>(new("Select bank", rows), animated: true);
        if (await Task.WhenAny(screen.CloseTask, answer.Task) != answer.Task) return null;
        await navigation.Remove(screen, animated: true);
        return await answer.Task;
    }
}
