using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.CollectionEvents.Models;

/// <summary>An object that can request to be saved.</summary>
public interface ISavable
{
    void Save();
}

/// <summary>Base class for data objects that can request to be saved, for example when a property is set.</summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract class Savable : ISavable
{
    Action? saveAction;

    public virtual void SetSaveAction(Action action) => saveAction = action;
    public void Save() => saveAction?.Invoke();

    protected void Set<T>(ref T field, T value)
    {
        field = value;
        Save();
    }
}
