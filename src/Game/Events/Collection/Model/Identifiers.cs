/*
 * Wraps raw ids in separate value types, so that the compiler rejects, say, a plant id where a
 * tile id is expected, while equality still compares the wrapped value. Each type names its
 * converter in an attribute. Wrap and Unwrap must stay inverses of each other, because saved
 * events and objectives contain these ids.
 */
using System.Globalization;
using Newtonsoft.Json;
using Zorvane.Scripts.Managers.CollectionEvents.Converters;

namespace Zorvane.Scripts.Managers.CollectionEvents.Data
{
    /// <summary>Identifies a collection event.</summary>
    [JsonConverter(typeof(CollectionEventIdConverter))]
    public readonly record struct CollectionEventId(string? Id);

    /// <summary>Identifies an objective.</summary>
    [JsonConverter(typeof(ObjectiveIdConverter))]
    public readonly record struct ObjectiveId(int Id)
    {
        /// <summary>
        /// Replaces the text a record generates, so id 7 appears in the log as 7 and not as
        /// ObjectiveId { Id = 7 }.
        /// </summary>
        public override string ToString() => Id.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>Identifies the plant that grows as the steps of an objective are completed.</summary>
    [JsonConverter(typeof(PlantIdConverter))]
    public readonly record struct PlantId(int Id);

    /// <summary>Identifies the image on the tiles that an objective requires.</summary>
    [JsonConverter(typeof(TileIdConverter))]
    public readonly record struct TileId(int Id)
    {
        public override string ToString() => Id.ToString(CultureInfo.InvariantCulture);
    }
}

namespace Zorvane.Scripts.Managers.CollectionEvents.Converters
{
    public sealed class CollectionEventIdConverter : ValueConverter<CollectionEventId, string>
    {
        /// <summary>
        /// A null string becomes an id whose Id is null, equal to the default id, and Unwrap turns
        /// it back into null.
        /// </summary>
        protected override CollectionEventId Wrap(string? v) => new(v);
        protected override string? Unwrap(CollectionEventId id) => id.Id;
    }

    public sealed class ObjectiveIdConverter : ValueConverter<ObjectiveId, int>
    {
        /// <summary>
        /// Zero gives the same id as default(ObjectiveId), so an id that was never set cannot be
        /// told apart from 0.
        /// </summary>
        protected override ObjectiveId Wrap(int v) => new(v);
        protected override int Unwrap(ObjectiveId id) => id.Id;
    }

    public sealed class PlantIdConverter : ValueConverter<PlantId, int>
    {
        protected override PlantId Wrap(int v) => new(v);
        protected override int Unwrap(PlantId id) => id.Id;
    }

    public sealed class TileIdConverter : ValueConverter<TileId, int>
    {
        protected override TileId Wrap(int v) => new(v);
        protected override int Unwrap(TileId id) => id.Id;
    }
}
