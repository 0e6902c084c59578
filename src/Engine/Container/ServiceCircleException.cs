namespace Zorvane.Engine;

/// <summary>A service is needed for its own making.</summary>
sealed class ServiceCircleException(Request request)
    : InvalidOperationException($"{request} needs itself: ask for one side through {nameof(LazyInject<>)}");
