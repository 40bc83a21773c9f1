using Newtonsoft.Json;

namespace match3.rules.autoplay;

/// <summary>Recorded attempts at one level: a single game, or the results of a batch.</summary>
public sealed class BatchAutoplayRecord
{
    public DateTime Started { get; set; }
    public DateTime Finished { get; set; }
    public string BuildVersion { get; set; } = "";

    /// <summary>For a batch the path of the level file.</summary>
    public string LevelName { get; set; } = "";

    /// <summary>The text of the level file; null for a game.</summary>
    public string? LevelData { get; set; }

    public float TimeScale { get; set; }

    /// <summary>Probability of random moves.</summary>
    public float Random { get; set; }

    public int Total { get; set; }
    public int Parallel { get; set; }
    public List<AutoplayRecord> Records { get; set; } = [];

    /// <summary>Replaces the file once the new one is complete.</summary>
    public void Write(string path)
    {
        var aside = path + ".new";
        using (var writer = new JsonTextWriter(new StreamWriter(aside))) JsonSerializer.CreateDefault().Serialize(writer, this);
        File.Move(aside, path, overwrite: true);
    }

    /// <summary>Throws if the file is missing or invalid.</summary>
    public static BatchAutoplayRecord Read(string path)
    {
        using var reader = new JsonTextReader(File.OpenText(path));
        return JsonSerializer.CreateDefault().Deserialize<BatchAutoplayRecord>(reader) ?? throw new InvalidDataException("The file is empty");
    }
}
