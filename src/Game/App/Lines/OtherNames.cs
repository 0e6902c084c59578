// Aliases for these components, because older map bundles refer to them by different type names.

namespace Corvantis.UI
{
    /// <inheritdoc/>
    public sealed class CorvantisUILine : Zorvane.Scripts.UI.BundleObject.CorvantisUILine;

    /// <inheritdoc/>
    public sealed class ImageParallax : Zorvane.BundleObject.ImageParallax;
}

namespace Zorvane.Scripts.UI
{
    /// <inheritdoc/>
    public sealed class CorvantisUILineMaterialController : BundleObject.CorvantisUILineMaterialController;

    /// <inheritdoc/>
    public sealed class ProgressionEventsUIFollow : BundleObject.ProgressionEventsUIFollow;
}
