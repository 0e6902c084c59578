/*
 * Loads the figure sets from the configured server through ZorvaneConfig and reports a timeout as
 * an UnreachableServerException.
 */
namespace Zorvane.Scripts.LevelEditor;

/// <inheritdoc cref="IZorvaneGameConfigService"/>
public sealed class ZorvaneGameConfigService(GameServerConfig server) : IZorvaneGameConfigService
{
    const string FigureSetsPath = "/api/v4/zorvane/figure_sets?application_id=4";

    public async Task LoadFigureSets()
    {
        var timeout = TimeSpan.FromSeconds(LightweightClient.TimeoutSeconds);
        try
        {
            // WaitAsync only ends the waiting. The load itself is not cancelled and may still
            // finish after the exception.
            await ZorvaneConfig.LoadFigureSets(server.ServerUrl + FigureSetsPath).WaitAsync(timeout, Time.Provider);
        }
        catch (TimeoutException)
        {
            throw new UnreachableServerException("Timed out while loading the figure sets");
        }
    }
}
