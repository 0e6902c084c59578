namespace Zorvane.Scripts.LevelEditor;

/// <inheritdoc cref="IDataTransferLayer"/>
public sealed class DataTransferLayerController(
    ITokenProvider tokenProvider,
    ILevelSelector levelSelector,
    IDataLayerService dataService,
    IZorvaneGameConfigService gameConfigService)
    : IDataTransferLayer
{
    /// <summary>
    /// The maximum number of times to ask for a level. Prevents an endless loop if the selector returns null without
    /// asking.
    /// </summary>
    const int MaxAttempts = 100;

    LevelKey currentLevel;

    public async Task<LevelData> Load()
    {
        await gameConfigService.LoadFigureSets();
        await tokenProvider.GetToken();

        var chosen = await ChooseLevel();
        var level = await dataService.Load(chosen);

        // Only set now, because if loading fails, the designer still sees the previous level and may save it.
        currentLevel = chosen;
        return level;
    }

    public Task Save(LevelData data) => dataService.Save(currentLevel, data);

    async Task<LevelKey> ChooseLevel()
    {
        for (var i = 0; i < MaxAttempts; i++)
        {
            var level = await levelSelector.SelectLevel() ?? currentLevel;
            if (!level.IsDefault) return level;
        }
        throw new InvalidOperationException("No level was selected");
    }
}
