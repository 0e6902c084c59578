using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.CollectionEvents.Models;

/// <summary>A record that asks to be saved whenever it changes.</summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract class Savable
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
