using engine.content;
using model.config;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace builder;

/// <summary>
/// Compiles JSON records into the assets that the game reads. Other documents, such as the state of a new player, stay as they are.
/// </summary>
sealed class RecordStep(string folder, Report report)
{
    public void Run(GroupFile group)
    {
        if (!Directory.Exists(folder)) return;
        foreach (string file in Directory.EnumerateFiles(folder, "*.json", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            string name = Path.GetFileNameWithoutExtension(file), text = File.ReadAllText(file);
            try
            {
                if (name == ConfigAsset.Root || ConfigAsset.Find(name) != null)
                    group.Records.Add((name + ConfigAsset.Ending, AuthoredRecord.Compile(name, text)));
                else
                {
                    JToken.Parse(text);
                    group.Texts.Add((name, text));
                }
            }
            catch (JsonException failure)
            {
                int line = failure switch { JsonReaderException reader => reader.LineNumber, JsonSerializationException record => record.LineNumber, _ => 0 };
                report.Add(file, line, failure.Message);
            }
        }
    }
}
