using Newtonsoft.Json;

namespace model.config;

/// <summary>
/// Compiles a record written as JSON into the asset that the game reads. Enumerations may be written by name; unknown members are mistakes.
/// </summary>
public static class AuthoredRecord
{
    static readonly JsonSerializerSettings Settings = new()
    {
        MissingMemberHandling = MissingMemberHandling.Error,
        DateParseHandling = DateParseHandling.None,
    };

    /// <summary>Returns the bytes of the asset. Throws with the place of a mistake, or with the rule that the record violates.</summary>
    public static byte[] Compile(string assetName, string json)
    {
        var type = ConfigAsset.GetRecordType(assetName);
        return RecordCodec.Write(type, Read(type, json) ?? throw new JsonSerializationException("The record is empty"));
    }

    static object? Read(Type type, string json)
    {
        try
        {
            return JsonConvert.DeserializeObject(json, type, Settings);
        }
        catch (Exception failure) when (failure is not JsonException)
        {
            throw new JsonSerializationException(failure.GetBaseException().Message, failure);
        }
    }
}
