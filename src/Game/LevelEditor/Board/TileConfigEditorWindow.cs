using System.Reflection;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.LevelEditor;

/// <summary>Lets the designer edit the properties of the tiles in a cell.</summary>
public sealed class TileConfigEditorWindow : Component
{
    const string Tag = "[TileConfigEditor]";

    public DebugScreen.SettingsList settingsList = new();

    Socket? currentSocket;

    /// <summary>
    /// Raised when the window closes. By then, the new values are stored in the data of the cell's tiles.
    /// </summary>
    public event Action<Socket>? EditingFinished;

    /// <summary>Builds a window that covers the editor while it is open.</summary>
    public static SceneObject Build()
    {
        var root = DimmedScreen("TileConfigEditorWindow").Add(out TileConfigEditorWindow window);

        var rows = Column()
            .AsColumn(spacing: 0, stretch: true)
            .Named("Rows")
            .Get(out window.settingsList.content);
        window.settingsList.cellTemplate = DebugInfoCell.Build();

        var doneButton = MainButton("Done").OnClick(window, static w => w.Close());
        var panel = Card("Panel")
            .Width(860)
            .AsColumn(spacing: 24, around: 48, stretch: true)
            .Pin(Align.Center)
            .With(rows, doneButton);
        return root.With(panel).Hidden();
    }

    /// <summary>
    /// Opens the window for a cell. Does nothing if the tiles of the cell have no editable properties.
    /// </summary>
    public void Open(Socket socket)
    {
        var rows = GetRows(socket.Tile);
        var overlayRows = GetRows(socket.OverlayTile);
        if (rows.Count > 0 && overlayRows.Count > 0) rows.Add(DebugItem.Space());
        rows.AddRange(overlayRows);
        if (rows.Count == 0) return;

        currentSocket = socket;
        Object.SetActive(true);
        settingsList.SetItems(rows);

        var firstField = settingsList.Cells.FirstOrDefault(static cell => cell.field.ActiveSelf);
        if (firstField is not null) Focus.Set(firstField.inputField);
    }

    public void Close()
    {
        if (currentSocket is not { } edited) return;

        Focus.Set(null);   // number fields apply their value when they lose the focus
        EditingFinished?.Invoke(edited);
        settingsList.Clear();
        Object.SetActive(false);
        currentSocket = null;
    }

    protected override void OnFrame()
    {
        if (Keys.Down(Key.Escape) || Keys.Down(Key.Return)) Close();
    }

    static List<DebugItem> GetRows(BaseTile? view)
    {
        var tile = view?.GetData();
        if (tile is null) return [];

        List<DebugItem> rows = [];
        foreach (var (property, declaration) in EditablePropertyAttribute.Of(tile))
        {
            var row = CreateRow(tile, property, declaration);
            if (row is not null) rows.Add(row);
        }
        if (rows.Count > 0) rows.Insert(0, DebugItem.Heading($"{tile.Type}"));
        return rows;
    }

    static DebugItem? CreateRow(BaseTileData tile, PropertyInfo property, EditablePropertyAttribute declaration)
    {
        var name = property.Name;
        var type = property.PropertyType;
        if (type == typeof(int)) return DebugItem.Integer(name, Read<int>(), Write);
        if (type == typeof(float)) return DebugItem.Float(name, Read<float>(), Write);
        if (type == typeof(bool)) return DebugItem.Toggle(name, Read<bool>, Write);
        if (type == typeof(string)) return DebugItem.String(name, Read<string>() ?? "", Write);

        ZorvaneLogger.LogError($"{Tag} Unsupported type {type}");
        return null;

        T Read<T>() => (T)property.GetValue(tile)!;
        void Write<T>(T value) => property.SetValue(tile, declaration.ValidateValue(value, tile));
    }
}
