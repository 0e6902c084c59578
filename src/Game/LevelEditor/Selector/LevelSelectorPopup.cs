namespace Zorvane.Scripts.LevelEditor;

/// <summary>
/// Lists the levels of a bank and lets the designer select or create one. Remembers which bank was selected.
/// </summary>
public sealed class LevelSelectorPopup(
    INavigation navigation,
    IBankSelector bankSelector,
    IBankAPI bankApi,
    ILevelsAPI levelsApi)
    : ILevelSelector
{
    const string NewLevelName = "new level";

    BankKey? currentBank;

    public async Task<LevelKey?> SelectLevel()
    {
        currentBank ??= await bankSelector.SelectBank();
        if (currentBank is not { } bank) return null;

        var content = await bankApi.GetSingleBank(new(bank.Id, bank.GameMode));
        var answer = new TaskCompletionSource<LevelKey>();
        DebugItem[] rows =
        [
            DebugItem.Action("Create new...", CreateNewLevel),
            DebugItem.String("Manual selection", "", LoadManualLevel, hint: "Level ID"),
            DebugItem.Space(),
            .. content.Levels.Select(CreateRow),
        ];
        return await navigation.Ask("Select level...", rows, answer.Task);

        void CreateNewLevel() => TaskExtensions.RunTask(() => HandleCreateNewLevel(answer, bank));
        void LoadManualLevel(string text) => TaskExtensions.RunTask(() => HandleLoadManualLevel(text, answer, bank));

        DebugItem CreateRow(GetSingleBankResponse.LevelsData level)
        {
            var title = string.IsNullOrEmpty(level.name) ? $"Level {level.id}" : level.name;
            return DebugItem.Action(title, () => answer.TrySetResult(new(bank.GameMode, level.id)));
        }
    }

    /// <summary>
    /// Selects the level with the typed number. If it cannot be loaded, the list stays open for another attempt.
    /// </summary>
    async Task HandleLoadManualLevel(string text, TaskCompletionSource<LevelKey> answer, BankKey bank)
    {
        if (int.TryParse(text, out var id))
        {
            var exists = await Exists(new(id, bank.GameMode));
            if (exists) answer.TrySetResult(new(bank.GameMode, id));
        }

        await Time.NextFrame();   // pressing Return also ends the text input, so wait until that has happened
        if (!answer.Task.IsCompleted && navigation.Stack is [.., DebugScreen list]) list.FocusTextField();
    }

    async Task<bool> Exists(GetLevelRequest level)
    {
        try
        {
            await levelsApi.GetLevel(level);
            return true;
        }
        catch (Exception)
        {
            return false;
        }
    }

    /// <summary>
    /// Creates a level and selects it. If the designer closes the form, the level gets the default name.
    /// </summary>
    async Task HandleCreateNewLevel(TaskCompletionSource<LevelKey> answer, BankKey bank)
    {
        var name = new TaskCompletionSource<string>();
        DebugItem[] rows =
        [
            DebugItem.String("Level name", NewLevelName, text => name.TrySetResult(text)),
            DebugItem.Send("Create"),
        ];
        var form = navigation.PushForm("Create new level", rows);

        var firstCompleted = await Task.WhenAny(form.CloseTask, name.Task);
        var isNamed = firstCompleted == name.Task;
        var levelName = isNamed ? await name.Task : NewLevelName;
        CreateLevelResponse level;
        try
        {
            level = await levelsApi.CreateLevel(new(bank.GameMode, bank.Id, levelName, NewLevel.CreateConfig()));
        }
        finally
        {
            if (isNamed) await navigation.Remove(form, animated: true);
        }
        answer.TrySetResult(new(bank.GameMode, level.id));
    }
}
