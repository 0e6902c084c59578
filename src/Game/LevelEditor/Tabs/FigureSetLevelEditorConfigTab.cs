using System.Globalization;

namespace Zorvane.Scripts.LevelEditor;

/// <summary>From which figures the level deals, and how they get easier with every loss.</summary>
public sealed class FigureSetLevelEditorConfigTab : BaseLevelEditorConfigTab
{
    /// <summary>So many losses are never reached: the figures stay as they are.</summary>
    const int NeverEasier = 999;

    public Dropdown figureSetDynamicConfigField = null!, startFigureSetField = null!;
    public TextField lossesBeforeFigureSetDynamicConfigAppliedField = null!, dynamicStepPerLossField = null!;

    List<FigureSetEditorConfig> figureSetConfigs = [];
    /// <summary>Rows of figure sets through which a level moves.</summary>
    List<FigureSetEditorDynamicConfig> figureSetDynamicConfigs = [];
    IConfigsService configsService = null!;

    [Inject]
    void Construct(IConfigsService configsService) => this.configsService = configsService;

    /// <summary>Missing until the figure sets are known, if the level has none.</summary>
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

    /// <summary>Without figure sets everything else of the level can be edited.</summary>
    async Task Complete()
    {
        try { await InitFieldValuesAsync(); }
        catch (Exception e) { Log.Exception(e); }
    }

    /// <summary>Fills the fields when the figure sets are known. The level may have been changed for another by then.</summary>
    async Task InitFieldValuesAsync()
    {
        var level = LogicProvider;
        List<FigureSetEditorConfig> sets = [];
        List<FigureSetEditorDynamicConfig> rows = [];
        await configsService.GetFigureSetConfig(sets);
        await configsService.GetFigureSetDynamicConfig(rows);
        if (level != LogicProvider || !this.Alive()) return;
        (figureSetConfigs, figureSetDynamicConfigs) = (sets, rows);

        var config = level.DynamicLevelConfig ??= new()
        {
            Id = rows is [var first, ..] ? $"{first.Id}" : null, LoseThreshold = NeverEasier, LoseStep = 1,
        };
        lossesBeforeFigureSetDynamicConfigAppliedField.Text = $"{config.LoseThreshold}";
        dynamicStepPerLossField.Text = config.LoseStep.ToString(CultureInfo.CurrentCulture);
        Offer(figureSetDynamicConfigField, rows.Select(static row => row.Name), rows.FindIndex(row => $"{row.Id}" == config.Id));
        // A row that the server does not know gives way to the one that is shown instead.
        if (rows.Count > 0) config.Id = $"{rows[figureSetDynamicConfigField.Value].Id}";
        OfferStartFigureSets(config);
    }

    /// <summary>The sets of the chosen row. A set that the row lacks gives way to the one that is shown instead.</summary>
    void OfferStartFigureSets(DynamicLevelConfig config)
    {
        var ids = FigureSetsOf(config);
        LogicProvider.EventDynamicLevelConfig = [.. ids.Select(static id => $"{id}")];
        var names = ids.Select(id => figureSetConfigs.Find(set => set.Id == id).Name ?? "");
        Offer(startFigureSetField, names, config.StartIndex < ids.Length ? config.StartIndex : -1);
        OnStartFigureSetChosen(startFigureSetField.Value);
    }

    int[] FigureSetsOf(DynamicLevelConfig config) => figureSetDynamicConfigs.Find(row => $"{row.Id}" == config.Id).FigureSetIds ?? [];

    static void Offer(Dropdown dropdown, IEnumerable<string> options, int chosen)
    {
        dropdown.ClearOptions();
        dropdown.AddOptions(options);
        dropdown.SetSilently(chosen);
    }

    void OnDynamicConfigChosen(int option)
    {
        if (Config is not { } config) return;
        config.Id = $"{figureSetDynamicConfigs[option].Id}";
        OfferStartFigureSets(config);
    }

    void OnStartFigureSetChosen(int option)
    {
        if (Config is { } config && FigureSetsOf(config) is { Length: > 0 }) config.StartIndex = option;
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
