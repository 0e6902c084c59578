namespace Zorvane.Scripts.LevelEditor;

/// <inheritdoc cref="IZorvaneGameConfigService"/>
public sealed class ZorvaneGameConfigService(GameServerConfig server) : IZorvaneGameConfigService
{
    const string FigureSetsPath = "/api/v4/zorvane/figure_sets?application_id=4";

    public Task LoadFigureSets() => ZorvaneConfig.LoadFigureSets(server.ServerUrl + FigureSetsPath);
}
