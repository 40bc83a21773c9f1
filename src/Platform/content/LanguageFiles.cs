using engine;
using model.config;

namespace content;

/// <summary>Downloaded packs of texts, one file per language. They are kept for playing without a connection.</summary>
public static class LanguageFiles
{
    const string Ending = ".bytes";

    /// <summary>The smallest possible size in bytes. Anything shorter is an error message.</summary>
    const int ShortestPack = 100;

    static string Folder => Path.Combine(Engine.Current.Application.DataFolder, "languages");

    public static bool Has(string code) => File.Exists(PathOf(code));

    /// <summary>Returns null if there is none.</summary>
    /// <exception cref="IOException">The file cannot be read.</exception>
    public static byte[]? Read(string code) => Has(code) ? File.ReadAllBytes(PathOf(code)) : null;

    /// <summary>Replaces the existing pack if the new one is valid.</summary>
    /// <exception cref="InvalidDataException">The pack is not valid.</exception>
    public static void Save(string code, byte[] pack)
    {
        if (pack.Length < ShortestPack || GetTexts(pack).Count == 0) throw new InvalidDataException("this is not a pack of texts");
        Directory.CreateDirectory(Folder);
        File.WriteAllBytes(PathOf(code) + ".new", pack);
        File.Move(PathOf(code) + ".new", PathOf(code), overwrite: true);
    }

    /// <summary>Returns the texts of a pack by term. A pack has one language.</summary>
    public static Dictionary<string, string> GetTexts(byte[] pack)
    {
        var texts = new Dictionary<string, string>();
        foreach (var (term, data) in RecordCodec.Read<LanguageSource>(pack).Dictionary)
            texts[term] = data.Languages.FirstOrDefault() ?? "";
        return texts;
    }

    /// <summary>Deletes all downloaded languages.</summary>
    public static void Clear()
    {
        if (!Directory.Exists(Folder)) return;
        foreach (string file in Directory.EnumerateFiles(Folder))
        {
            try
            {
                File.Delete(file);
            }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
            {
                Log.Error($"{file} cannot be deleted: {failure.Message}");
            }
        }
    }

    static string PathOf(string code) => Path.Combine(Folder, code + Ending);
}
