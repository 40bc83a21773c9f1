using System.Globalization;
using Newtonsoft.Json;

namespace engine;

/// <summary>Small settings that outlive the run: whole numbers, decimals and texts by name, in one file.</summary>
public sealed class Preferences
{
    readonly string? _file;
    readonly SortedDictionary<string, string> _values = new(StringComparer.Ordinal);

    /// <param name="file">Where to store them; without a file they last only as long as the run.</param>
    public Preferences(string? file = null)
    {
        _file = file;
        if (file == null || !File.Exists(file)) return;
        try
        {
            JsonConvert.PopulateObject(File.ReadAllText(file), _values);
        }
        catch (JsonException damage)
        {
            DamagedFile.KeepAside(file, damage);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Failure(failure, $"Reading {file}");
        }
    }

    /// <summary>False while there are unsaved changes, and after the disk has refused a save.</summary>
    public bool IsSaved { get; private set; } = true;

    public bool Has(string key) => _values.ContainsKey(key);

    public string GetText(string key, string otherwise = "") => _values.GetValueOrDefault(key, otherwise);

    public int GetInt(string key, int otherwise = 0) =>
        int.TryParse(GetText(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out int value) ? value : otherwise;

    public float GetFloat(string key, float otherwise = 0) =>
        float.TryParse(GetText(key), NumberStyles.Float, CultureInfo.InvariantCulture, out float value) ? value : otherwise;

    public void Set(string key, string value)
    {
        if (_values.TryGetValue(key, out string? known) && known == value) return;
        _values[key] = value;
        IsSaved = false;
    }

    public void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));
    public void Set(string key, float value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public void Delete(string key) => IsSaved &= !_values.Remove(key);

    public void DeleteAll()
    {
        IsSaved &= _values.Count == 0;
        _values.Clear();
    }

    /// <summary>
    /// Writes to a temporary file first, so that a crash leaves the old file intact. Anything the disk refuses is written with the next save.
    /// </summary>
    public void Save()
    {
        if (_file == null) return;
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(_file))!);
            File.WriteAllText(_file + ".new", JsonConvert.SerializeObject(_values, Formatting.Indented));
            File.Move(_file + ".new", _file, overwrite: true);
            IsSaved = true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            IsSaved = false;
            Log.Error($"{_file} cannot be written: {failure.Message}");
        }
    }
}
