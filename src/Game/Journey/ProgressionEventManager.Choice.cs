namespace Zorvane.Scripts.Managers;

// Which event to offer.
public sealed partial class ProgressionEventManager
{
    public event Action<ZorvaneProgressionEventData>? ActiveJourneyUpdated { add { } remove { } }
    /// <summary>It was chosen anew which event to offer.</summary>
    public event Action? PendingEventChanged { add { } remove { } }

    public ZorvaneProgressionEventData? ActiveProgressionEventData { get; private set; }
    public ZorvaneProgressionEventData? NextProgressionEventData { get; private set; }

    public List<ProgressionEvent> LoadActivationEvents() => [];
    public List<ProgressionEvent> LoadRegularEvents() => [];
    public ProgressionEvent? FindPendingEvent() => null;
    public void TrySetNewActiveEvent() { }
    public List<string> PendingEventAssets() => [];
}
