namespace Zorvane.Scripts.LevelEditor;

/// <summary>Binds the end-of-game flow of test games.</summary>
public sealed class LevelEditorEndGameFlowInstaller : Installer
{
    public sealed class Provider : IEndGameFlowInstallerProvider
    {
        public Type GetInstallerType() => typeof(LevelEditorEndGameFlowInstaller);
    }

    public override void InstallBindings()
    {
        Container.BindInterfaces<LevelEditorEndGameStep>().AsSingle();
        Container.Bind<EndGameController>().AsSingle();
    }
}

/// <summary>Shows the result of a test game, and returns to the editor when the designer closes it.</summary>
public sealed class LevelEditorEndGameStep(INavigation navigation) : IEndGameStep
{
    public async Task<FlowExecutionResult> Execute(GameFinalResult result)
    {
        var screen = navigation.Push<LevelEditorEndGameScreen>(animated: true);
        screen.title.Text = result.Success ? "Level won" : "Level lost";
        await screen.CloseTask;
        await navigation.Pop(animated: true);
        return FlowExecutionResult.Continue;
    }
}
