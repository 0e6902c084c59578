using Newtonsoft.Json;

/// <summary>A gem in the save format of earlier versions.</summary>
public sealed record MarkPoint(int x, int y, MarkPoint.Info info)
{
    public MarkPoint() : this(0, 0, default) { }
    public MarkPoint(Coord point, Info info) : this(point.X, point.Y, info) { }

    public int x { get; set; } = x;
    public int y { get; set; } = y;
    public Info info { get; set; } = info;

    public Coord GetPoint() => new(x, y);

    public void SetPoint(Coord point)
    {
        x = point.X;
        y = point.Y;
    }

    /// <summary>The gem's type, which is a month. If no type is stored, the current month is used.</summary>
    [JsonObject(MemberSerialization.OptIn)]
    public record struct Info(int Value, int? StoredGemType)
    {
        [JsonProperty] public int Value { get; set; } = Value;
        [JsonProperty("GemType")] int? StoredGemType { get; set; } = StoredGemType;

        public int GemType
        {
            readonly get => StoredGemType ?? Time.Local.Month;
            set => StoredGemType = value;
        }
    }
}
