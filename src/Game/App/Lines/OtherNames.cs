// Other type names for these components. Nothing in the game uses them: bundles do not refer to components by type
// name.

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
