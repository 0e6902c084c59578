namespace Zorvane.Scripts.LevelEditor;

/// <summary>A list whose rows the designer can add and remove. The rows are children of this object.</summary>
public abstract class BaseDynamicCollectionField<T> : Component where T : BaseCollectionItem<T>
{
    public Button addButton = null!;
    public T collectionItemPrefab = null!;
    /// <summary>The titles above the rows. Hidden while the list is empty.</summary>
    public SceneObject titles = null!;
    public int defaultCapacity = 10;
    public int maxSize = 30;

    readonly List<T> items = [];

    /// <summary>Raised when a row has been added, removed or changed.</summary>
    public event Action? OnValueChanged;

    public IReadOnlyList<T> Items => items;

    protected IObjectPool<T> CollectionItemsPool => field ??= new ObjectPool<T>(
        CreateItem,
        OnGet,
        OnRelease,
        static item => item.Object.Destroy(),
        defaultCapacity,
        maxSize);

    protected override void OnCreated() => addButton.Clicked.Add(Add);

    public void Add() => CollectionItemsPool.Get();

    public void RemoveAll()
    {
        while (items.Count > 0) CollectionItemsPool.Release(items[^1]);
        UpdateView();
    }

    /// <summary>Called once for every new row, but not when a row is reused.</summary>
    protected virtual void InitCollectionItem(T newItem) { }

    T CreateItem()
    {
        var item = collectionItemPrefab.Instantiate(Object);
        item.objectPool = CollectionItemsPool;
        InitCollectionItem(item);
        return item;
    }

    void OnGet(T item)
    {
        item.Object.MoveLast();
        item.Object.SetActive(true);
        item.Init();
        item.OnValueChanged += UpdateView;
        items.Add(item);
        UpdateView();
    }

    void OnRelease(T item)
    {
        item.DeInit();
        item.OnValueChanged -= UpdateView;
        items.Remove(item);
        UpdateView();
        item.Object.SetActive(false);
    }

    void UpdateView()
    {
        titles.SetActive(items.Count > 0);
        OnValueChanged?.Invoke();
    }
}
