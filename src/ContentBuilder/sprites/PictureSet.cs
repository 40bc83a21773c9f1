/*
 * Finds single SVG drawings in a big JSON file without parsing all of it each time. FindPlaces
 * scans the whole file once and notes the byte offset of each drawing; the cache keeps that list
 * as text, and Read turns it into a dictionary on first use. Find then jumps to an offset and
 * decodes just the one string there.
 */
using System.Text;
using System.Text.Json;

namespace builder.sprites;

/// <summary>The set of ready pictures in one large file. An index of their positions is cached, so that single pictures are read quickly.</summary>
public sealed class PictureSet
{
    public const string Package = "@iconify-json/fluent-emoji";

    readonly string _file;
    readonly Lazy<Dictionary<string, long>> _places;

    public PictureSet(string packages, Cache cache)
    {
        _file = Path.Combine(packages, Package, "icons.json");
        _places = new(() =>
        {
            // Length and write time are part of the key, so a replaced file gets a new index
            // instead of offsets that point into the old one.
            var info = new FileInfo(_file);
            return Read(cache.Get(typeof(PictureSet), $"pictures {info.Length} {info.LastWriteTimeUtc.Ticks}", FindPlaces));
        });
    }

    /// <summary>Width and height of the area in which every picture is drawn.</summary>
    public const int Size = 32;

    public IEnumerable<string> Names => _places.Value.Keys;

    public bool Has(string name) => _places.Value.ContainsKey(name);

    /// <summary>The picture's SVG elements.</summary>
    public string Find(string name)
    {
        using var file = File.OpenRead(_file);
        file.Position = _places.Value[name];
        byte[] buffer = new byte[1 << 16];
        int length = 0;
        while (true)
        {
            int read = file.Read(buffer, length, buffer.Length - length);
            length += read;
            // The offset is that of the opening quote, so the reader sees a complete JSON value.
            // While the string is cut off by the end of the buffer, Read returns false and the
            // loop fetches more bytes.
            var reader = new Utf8JsonReader(buffer.AsSpan(0, length), read == 0, default);
            if (reader.Read()) return reader.GetString()!;
            if (read == 0) throw new InvalidDataException($"{_file} ends within {name}");
            // A full buffer must grow, because reading zero bytes into it would look like the end
            // of the file.
            if (length == buffer.Length) Array.Resize(ref buffer, length * 2);
        }
    }

    byte[] FindPlaces()
    {
        var found = new StringBuilder();
        var reader = new Utf8JsonReader(File.ReadAllBytes(_file));
        string section = "", picture = "", property = "";
        while (reader.Read())
        {
            if (reader.TokenType == JsonTokenType.PropertyName)
            {
                // Depth tells the levels apart: "icons" is at 1, a picture's name at 2 and its
                // "body" at 3.
                if (reader.CurrentDepth == 1) section = reader.GetString()!;
                else if (reader.CurrentDepth == 2) picture = reader.GetString()!;
                else property = reader.GetString()!;
            }
            else if (section == "icons" && property == "body" && reader.TokenType == JsonTokenType.String && reader.CurrentDepth == 3)
                found.Append(picture).Append(' ').Append(reader.TokenStartIndex).Append('\n');
        }
        return Encoding.UTF8.GetBytes(found.ToString());
    }

    /// <summary>
    /// Each line is a name, a space and an offset, so names must not contain spaces.
    /// </summary>
    static Dictionary<string, long> Read(byte[] places) =>
        Encoding.UTF8.GetString(places).Split('\n', StringSplitOptions.RemoveEmptyEntries)
            .Select(static line => line.Split(' ')).ToDictionary(static words => words[0], static words => long.Parse(words[1]));
}
