// Aliases of these components under the type names that older map bundles use.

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
