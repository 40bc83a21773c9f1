using engine;
using model.config;

namespace content;

/// <summary>Packs of texts that were downloaded, a file for each language. They are kept for play without a connection.</summary>
public static class LanguageFiles
{
    const string Ending = ".bytes";

    /// <summary>Bytes. What is shorter is no language but an error message of the server.</summary>
    const int ShortestPack = 100;

    static string Folder => Path.Combine(Engine.Current.Application.DataFolder, "languages");

    public static bool Has(string code) => File.Exists(PathOf(code));

    /// <summary>Null when there is none.</summary>
    /// <exception cref="IOException">It cannot be read.</exception>
    public static byte[]? Read(string code) => Has(code) ? File.ReadAllBytes(PathOf(code)) : null;

    /// <summary>Takes the place of the old pack if it is a whole one itself.</summary>
    /// <exception cref="InvalidDataException">It is not.</exception>
    public static void Save(string code, byte[] pack)
    {
        if (pack.Length < ShortestPack || GetTexts(pack).Count == 0) throw new InvalidDataException("this is no pack of texts");
        Directory.CreateDirectory(Folder);
        File.WriteAllBytes(PathOf(code) + ".new", pack);
        File.Move(PathOf(code) + ".new", PathOf(code), overwrite: true);
    }

    /// <summary>The texts of a pack by their terms. It holds one language.</summary>
    public static Dictionary<string, string> GetTexts(byte[] pack)
    {
        var texts = new Dictionary<string, string>();
        foreach (var (term, data) in RecordCodec.Read<LanguageSource>(pack).Dictionary)
            texts[term] = data.Languages.FirstOrDefault() ?? "";
        return texts;
    }

    /// <summary>Deletes all languages that have been downloaded.</summary>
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
