namespace Zorvane.Engine;

/// <summary>
/// Marks requests that a simulated failure leaves unanswered, so that hosts with a manual clock do not wait for them.
/// </summary>
static class UnansweredRequests
{
    static readonly HttpRequestOptionsKey<bool> key = new("unanswered");

    public static void Mark(HttpRequestMessage request) => request.Options.Set(key, true);
    public static bool Contain(HttpRequestMessage request) => request.Options.TryGetValue(key, out _);
}
