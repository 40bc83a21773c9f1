using model.config;
using Newtonsoft.Json.Linq;

namespace backend;

/// <summary>Reads the parts of the game's configuration that the servers need.</summary>
static class Configuration
{
    /// <param name="name">File name of the configuration.</param>
    public static T Read<T>(string name) where T : new()
    {
        var record = new T();
        RecordJson.Fill(record, Read(name));
        return record;
    }

    /// <inheritdoc cref="Read{T}"/>
    public static JObject Read(string name)
    {
        using var stream = typeof(Configuration).Assembly.GetManifestResourceStream(name)!;
        using var reader = new StreamReader(stream);
        return RecordJson.Parse(reader.ReadToEnd());
    }
}
