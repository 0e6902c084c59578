/*
 * Stands in for the journey manager through a DispatchProxy that answers calls from Active or with
 * a default.
 */
using System.Reflection;

namespace Zorvane.Game.Tests;

/// <summary>A journey of which nothing is known but how far the player is.</summary>
sealed class JourneyAt
{
    /// <summary>
    /// Cannot be sealed, because DispatchProxy derives the proxy class from it.
    /// </summary>
    class Answers : DispatchProxy
    {
        /// <summary>
        /// Set right after creation, as DispatchProxy uses the parameterless constructor and cannot
        /// pass it in.
        /// </summary>
        public JourneyAt Journey = null!;

        /// <summary>
        /// A null return for a value type would fail when the proxy unboxes it, so a default
        /// instance is created, such as false or 0. Void is a value type to reflection but cannot
        /// be instantiated, hence its exclusion.
        /// </summary>
        protected override object? Invoke(MethodInfo? method, object?[]? arguments) =>
            method!.Name == nameof(IJourneyManager.GetActiveEventSaveData) ? Journey.Active
            : method.ReturnType == typeof(IJob) ? SimpleJob.Nothing
            : method.ReturnType.IsValueType && method.ReturnType != typeof(void) ? Activator.CreateInstance(method.ReturnType)
            : null;
    }

    public JourneyAt()
    {
        Manager = DispatchProxy.Create<IJourneyManager, Answers>();
        ((Answers)(object)Manager).Journey = this;
    }

    public ProgressionEventSaveData? Active { get; set; }
    public IJourneyManager Manager { get; }
}
