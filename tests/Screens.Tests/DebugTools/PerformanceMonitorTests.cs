/*
 * Checks that a 200 ms frame counts as the slowest for half a second, then yields to ordinary
 * frames of 17 ms.
 */
namespace Zorvane.Game.Tests;

public sealed class PerformanceMonitorTests : PageTest
{
    [Fact]
    public void The_slowest_frame_disappears_after_half_a_second()
    {
        var monitor = PerformanceMonitor.Create();
        monitor.IsDetailed = true;
        Host.Frame(0.2);
        Host.Run(0.5);
        Assert.Contains("slowest 200 ms", monitor.text.Text);

        Host.Run(0.5);
        Assert.StartsWith("60 fps · slowest 17 ms", monitor.text.Text);
    }
}
