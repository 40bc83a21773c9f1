using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using core;
using engine;
using model.config;
using model.user;

namespace server;

/// <summary>
/// The file that holds the player's state on this computer. Next to it are the previous save and the checksums of both: a failing disk
/// changes single letters, and the text may still look right.
/// </summary>
public sealed class StateFile(string folder)
{
    public const string FileName = "qm_state.json";

    /// <summary>For the file, the previous save, and a repaired copy.</summary>
    const int SumsKept = 3;

    /// <summary>Largest number of wrong letters in a checksum that can still be recognised.</summary>
    const int MostDamaged = 4;

    const int Tries = 3;
    static readonly TimeSpan PauseBetweenTries = TimeSpan.FromMilliseconds(50);

    /// <summary>After a restart with another state, the last write of the old one may still be in progress.</summary>
    static readonly PerGame<Lock> Turn = new(static () => new Lock());

    readonly string _path = Path.Combine(folder, FileName);
    readonly Lock _turn = Turn.Value;
    string? _names;

    string Last => _path + ".last";
    string New => _path + ".new";
    string Sums => _path + ".sums";
    string Names => Path.Combine(folder, "player.ids");

    /// <summary>Returns the newest intact save. Damaged ones are kept next to it, and never overwritten.</summary>
    /// <param name="newPlayer">The state of a new player, which fills missing parts.</param>
    public FoundState Read(string newPlayer)
    {
        if (!File.Exists(_path) && !File.Exists(Last)) return new FoundState(null, StateLoss.None, []);
        string[] sums = ReadSums();
        // On Windows, the file may be missing for a moment while it is being replaced.
        byte[] newest = TryRead(File.Exists(_path) ? _path : New), last = TryRead(Last);
        // Older versions stored the checksums of both saves, but no times. If only the previous save has its checksum, the newest is damaged.
        bool isDamaged = !Array.Exists(sums, IsTime) && !IsKnown(newest, sums) && IsKnown(last, sums);
        if (!isDamaged && Find(newest, sums, newPlayer) is { } user) return new FoundState(user, StateLoss.None, []);
        KeepDamaged();
        string[] texts = [Decode(newest), Decode(last)], names = [.. texts, Decode(TryRead(Names))];
        if (Find(last, sums, newPlayer) is not { } earlier) return new FoundState(Prepare(StoredState.Gather(texts, newPlayer)), StateLoss.Parts, names);
        Log.Warning($"{_path} is damaged; the game continues from the previous save");
        // Otherwise the next save would treat the damaged file as the last good one.
        Copy(Last, _path);
        return new FoundState(earlier, StateLoss.Latest, names);
    }

    /// <summary>Writes a new file and then replaces the old one, so that an intact file exists at any time.</summary>
    /// <param name="saveTime">The time stored in the state.</param>
    /// <returns>False if the disk refuses it.</returns>
    public bool Write(string state, long saveTime)
    {
        lock (_turn)
        {
            return Insist(() => TryWrite(state, saveTime));
        }
    }

    /// <summary>Keeps a copy of the file before a state from elsewhere replaces it.</summary>
    public void KeepAside()
    {
        if (File.Exists(_path)) Copy(_path, _path + ".replaced");
    }

    /// <summary>Keeps the state that the player has not chosen. It can be restored by renaming its file.</summary>
    public void KeepUnchosen(string state) => Keep(_path + ".unchosen", state);

    /// <summary>
    /// Stores the names by which the servers know the player. They rarely change, so this file is safe when a crash damages recently written
    /// ones.
    /// </summary>
    public void KeepNames(string names)
    {
        _names ??= Decode(TryRead(Names));
        if (_names == names) return;
        _names = names;
        Keep(Names, names);
    }

    /// <summary>Deletes the file and everything that belongs to it.</summary>
    public void Delete()
    {
        if (!Directory.Exists(folder)) return;
        // If the game is killed in between, the file must not seem to be damaged, and be replaced by a copy.
        string[] copies = [.. Directory.GetFiles(folder, Path.GetFileName(_path) + "*").Where(file => file != _path)];
        foreach (string file in copies.Append(Names).Append(_path)) Insist(() => TryDelete(file));
    }

    /// <summary>Returns the state in a file, or null if the file is damaged.</summary>
    static UserData? Find(byte[] bytes, string[] sums, string newPlayer)
    {
        if (bytes.Length == 0) return null;
        var stored = StoredState.Read(Decode(bytes), newPlayer);
        if (stored.User is not { } user) return null;
        // A state from a newer version may contain parts that this one does not know.
        bool isWhole = stored.Damage.Count == 0 || user.version > VersionOrigin.GetIntAppVersion();
        return IsKnown(bytes, sums) || isWhole && !sums.Contains(Time(user.saveTime)) ? Prepare(user) : null;
    }

    static UserData? Prepare(UserData? user)
    {
        if (user == null) return null;
        user.stateValidated = false;
        if (VersionUtility.VersionChanged(user)) user.stateNeedValidate = true;
        return user;
    }

    /// <summary>
    /// Returns the line with a save's time among the checksums. It distinguishes a damaged save from one without a checksum, which comes from an
    /// older version or from another computer.
    /// </summary>
    static string Time(long saveTime) => $"saved {saveTime.ToString(CultureInfo.InvariantCulture)}";

    static bool IsTime(string line) => line.StartsWith("saved", StringComparison.Ordinal);

    /// <summary>Whether a checksum matches. Checksums can be damaged too, but those of different texts differ in almost all letters.</summary>
    static bool IsKnown(byte[] bytes, string[] sums)
    {
        string sum = Sum(bytes);
        return sums.Any(known => known.Length == sum.Length && known.Zip(sum).Count(static pair => pair.First != pair.Second) <= MostDamaged);
    }

    /// <summary>Returns the length and the checksum.</summary>
    static string Sum(byte[] bytes) => $"{bytes.Length.ToString(CultureInfo.InvariantCulture)} {Convert.ToHexStringLower(SHA256.HashData(bytes))}";

    static string Decode(byte[] bytes) => new StreamReader(new MemoryStream(bytes)).ReadToEnd();

    string[] ReadSums() => Decode(TryRead(Sums)).Split('\n', StringSplitOptions.RemoveEmptyEntries);

    bool TryWrite(string state, long saveTime)
    {
        try
        {
            Directory.CreateDirectory(folder);
            byte[] bytes = Encoding.UTF8.GetBytes(state);
            WriteToDisk(New, bytes);
            if (!Enumerable.SequenceEqual(bytes, File.ReadAllBytes(New))) return false;
            var known = ReadSums().ToLookup(IsTime);
            string sums = string.Join('\n', [Sum(bytes), .. known[false].Take(SumsKept - 1), Time(saveTime), .. known[true].Take(SumsKept - 1)]);
            WriteToDisk(Sums + ".new", Encoding.UTF8.GetBytes(sums));
            File.Move(Sums + ".new", Sums, overwrite: true);
            if (File.Exists(_path)) File.Replace(New, _path, Last);
            else File.Move(New, _path);
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Failure(failure, $"Writing {_path}");
            return false;
        }
    }

    static void WriteToDisk(string path, byte[] bytes)
    {
        using var file = new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.None);
        file.Write(bytes);
        file.Flush(flushToDisk: true);
    }

    void KeepDamaged()
    {
        string kept = _path + ".damaged";
        for (int i = 2; File.Exists(kept); i++) kept = $"{_path}.damaged{i}";
        if (File.Exists(_path)) Copy(_path, kept);
    }

    /// <summary>Returns nothing if the file does not exist or cannot be read.</summary>
    static byte[] TryRead(string path)
    {
        for (int left = Tries; File.Exists(path); left--)
        {
            try
            {
                return File.ReadAllBytes(path);
            }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
            {
                Log.Failure(failure, $"Reading {path}");
                if (left <= 1) break;
                // Antivirus software may lock the file briefly.
                Thread.Sleep(PauseBetweenTries);
            }
        }
        return [];
    }

    static bool TryDelete(string path)
    {
        try
        {
            File.Delete(path);
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Failure(failure, $"Deleting {path}");
            return false;
        }
    }

    /// <summary>Tries a step several times, because antivirus software may lock a file briefly.</summary>
    static bool Insist(Func<bool> step)
    {
        for (int left = Tries; left > 0; left--)
        {
            if (step()) return true;
            Thread.Sleep(PauseBetweenTries);
        }
        return false;
    }

    static void Keep(string path, string text)
    {
        try
        {
            File.WriteAllText(path, text);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Failure(failure, $"Writing {path}");
        }
    }

    static void Copy(string from, string to)
    {
        try
        {
            File.Copy(from, to, overwrite: true);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Failure(failure, $"Copying {from}");
        }
    }
}
