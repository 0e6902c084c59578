using System.Globalization;

namespace Zorvane.Scripts.LevelEditor;

/// <summary>The form for the level's figure sets, and for how they get easier after losses.</summary>
public sealed class FigureSetLevelEditorConfigTab : BaseLevelEditorConfigTab
{
    /// <summary>A number of losses that is not reached in practice, so that the figure set does not change.</summary>
    const int UnreachableLossCount = 999;

    public Dropdown figureSetDynamicConfigField = null!;
    public Dropdown startFigureSetField = null!;
    public TextField lossesBeforeFigureSetDynamicConfigAppliedField = null!;
    public TextField dynamicStepPerLossField = null!;

    List<FigureSetEditorConfig> figureSets = [];
    /// <summary>The sequences of figure sets that a level can advance through.</summary>
    List<FigureSetEditorDynamicConfig> sequences = [];

    IConfigsService configsService = null!;

    [Inject]
    void Construct(IConfigsService configsService) => this.configsService = configsService;

    /// <summary>
    /// The level's figure set config. If the level has none, this is null until the figure sets have been loaded.
    /// </summary>
    DynamicLevelConfig? Config => LogicProvider.DynamicLevelConfig;

    protected override void InitFieldValues() => Completion = Complete();

    protected override void Subscribe()
    {
        figureSetDynamicConfigField.Changed.Add(OnDynamicConfigChosen);
        startFigureSetField.Changed.Add(OnStartFigureSetChosen);
        lossesBeforeFigureSetDynamicConfigAppliedField.Changed.Add(OnLossesChanged);
        dynamicStepPerLossField.Changed.Add(OnStepChanged);
    }

    protected override void Unsubscribe()
    {
        figureSetDynamicConfigField.Changed.Remove(OnDynamicConfigChosen);
        startFigureSetField.Changed.Remove(OnStartFigureSetChosen);
        lossesBeforeFigureSetDynamicConfigAppliedField.Changed.Remove(OnLossesChanged);
        dynamicStepPerLossField.Changed.Remove(OnStepChanged);
    }

    /// <summary>
    /// Fills in the form. Logs errors instead of throwing, because the rest of the level can be edited without figure
    /// sets.
    /// </summary>
    async Task Complete()
    {
        try
        {
            await InitFieldValuesAsync();
        }
        catch (Exception e)
        {
            Log.Exception(e);
        }
    }

    /// <summary>
    /// Fills the fields once the figure sets are loaded, unless another level was opened in the meantime.
    /// </summary>
    async Task InitFieldValuesAsync()
    {
        var level = LogicProvider;
        List<FigureSetEditorConfig> loadedFigureSets = [];
        List<FigureSetEditorDynamicConfig> loadedSequences = [];
        await configsService.GetFigureSetConfig(loadedFigureSets);
        await configsService.GetFigureSetDynamicConfig(loadedSequences);
        if (level != LogicProvider || !this.Alive()) return;

        figureSets = loadedFigureSets;
        sequences = loadedSequences;
        var config = level.DynamicLevelConfig ??= CreateConfig();
        lossesBeforeFigureSetDynamicConfigAppliedField.Text = $"{config.LoseThreshold}";
        dynamicStepPerLossField.Text = config.LoseStep.ToString(CultureInfo.CurrentCulture);

        var names = sequences.Select(static sequence => sequence.Name);
        var selected = sequences.FindIndex(sequence => $"{sequence.Id}" == config.Id);
        SetOptions(figureSetDynamicConfigField, names, selected);

        // If the level's sequence is not available, use the one shown in the field instead.
        if (sequences.Count > 0) config.Id = $"{sequences[figureSetDynamicConfigField.Value].Id}";
        UpdateStartFigureSets(config);
    }

    DynamicLevelConfig CreateConfig() => new()
    {
        Id = sequences.Count > 0 ? $"{sequences[0].Id}" : null,
        LoseThreshold = UnreachableLossCount,
        LoseStep = 1,
    };

    /// <summary>
    /// Offers the sets of the selected sequence as starting sets, and applies the one that the field selects.
    /// </summary>
    void UpdateStartFigureSets(DynamicLevelConfig config)
    {
        var ids = GetFigureSets(config);
        LogicProvider.EventDynamicLevelConfig = [.. ids.Select(static id => $"{id}")];

        var names = ids.Select(id => figureSets.Find(set => set.Id == id).Name ?? "");
        var selected = config.StartIndex < ids.Length ? config.StartIndex : -1;
        SetOptions(startFigureSetField, names, selected);
        OnStartFigureSetChosen(startFigureSetField.Value);
    }

    /// <summary>Returns the IDs of the figure sets in the level's sequence.</summary>
    int[] GetFigureSets(DynamicLevelConfig config) =>
        sequences.Find(sequence => $"{sequence.Id}" == config.Id).FigureSetIds ?? [];

    static void SetOptions(Dropdown dropdown, IEnumerable<string> options, int selected)
    {
        dropdown.ClearOptions();
        dropdown.AddOptions(options);
        dropdown.SetSilently(selected);
    }

    void OnDynamicConfigChosen(int option)
    {
        if (Config is not { } config) return;

        config.Id = $"{sequences[option].Id}";
        UpdateStartFigureSets(config);
    }

    void OnStartFigureSetChosen(int option)
    {
        if (Config is { } config && GetFigureSets(config).Length > 0) config.StartIndex = option;
    }

    void OnLossesChanged(string text)
    {
        if (Config is { } config && int.TryParse(text, out var losses)) config.LoseThreshold = losses;
    }

    void OnStepChanged(string text)
    {
        if (Config is { } config && FloatInputFieldValueValidator.TryParse(text, out var step)) config.LoseStep = step;
    }
}
