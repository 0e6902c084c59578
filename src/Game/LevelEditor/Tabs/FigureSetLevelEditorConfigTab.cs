using System.Globalization;

namespace Zorvane.Scripts.LevelEditor;

/// <summary>From which figures the level deals, and how they get easier with every loss.</summary>
public sealed class FigureSetLevelEditorConfigTab : BaseLevelEditorConfigTab
{
    /// <summary>So many losses are never reached: the figures stay as they are.</summary>
    const int NeverEasier = 999;

    public Dropdown figureSetDynamicConfigField = null!, startFigureSetField = null!;
    public TextField lossesBeforeFigureSetDynamicConfigAppliedField = null!, dynamicStepPerLossField = null!;

    readonly List<FigureSetEditorConfig> figureSetConfigs = [];
    readonly List<FigureSetEditorDynamicConfig> figureSetDynamicConfigs = [];
    IConfigsService configsService = null!;

    [Inject]
    void Construct(IConfigsService configsService) => this.configsService = configsService;

    DynamicLevelConfig Config => LogicProvider.DynamicLevelConfig!;

    protected override void InitFieldValues() => TaskExtensions.RunTask(InitFieldValuesAsync);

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
}
