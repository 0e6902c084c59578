using Newtonsoft.Json;

namespace Corvantis.GameServer;

/// <summary>A response that only confirms success. Any JSON body is accepted and ignored.</summary>
[JsonConverter(typeof(GameServerEmptyResponseConverter))]
public sealed class GameServerEmptyResponse;

public sealed class GameServerEmptyResponseConverter : JsonConverter<GameServerEmptyResponse>
{
    public override bool CanWrite => false;

    public override GameServerEmptyResponse ReadJson(
        JsonReader reader,
        Type objectType,
        GameServerEmptyResponse? existingValue,
        bool hasExistingValue,
        JsonSerializer serializer)
    {
        reader.Skip();
        return new();
    }

    public override void WriteJson(JsonWriter writer, GameServerEmptyResponse? value, JsonSerializer serializer) =>
        throw new NotSupportedException();
}
