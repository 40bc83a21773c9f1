using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using core;
using engine;
using model.user;

namespace server;

/// <summary>
/// The file that holds the player's state on this computer. Beside it lie the save before that, and the checksums of both: a disk that goes bad
/// changes single letters, and the text may still look right.
/// </summary>
public sealed class StateFile(string folder)
{
    /// <summary>The file and the save before it; one more where a damaged file was mended.</summary>
    const int SumsKept = 3;

    const int Tries = 3;
    static readonly TimeSpan PauseBetweenTries = TimeSpan.FromMilliseconds(50);

    /// <summary>After a restart with another state, the last write of the old one may still be under way.</summary>
    static readonly SemaphoreSlim Turn = new(1);

    readonly string _path = Path.Combine(folder, "qm_state.json");

    string Last => _path + ".last";
    string New => _path + ".new";
    string Sums => _path + ".sums";

    /// <summary>The newest save that is whole. One that is damaged is kept beside it, and none of these is ever written over.</summary>
    /// <param name="newPlayer">The state of a new player, which fills what is missing.</param>
    public FoundState Read(string newPlayer)
    {
        // A player who takes the file away begins anew; only a write that was cut short leaves the new one without it.
        bool isThere = File.Exists(_path);
        if (!isThere && !(File.Exists(New) && File.Exists(Last))) return new FoundState(null, StateLoss.None, []);
        string[] sums = ReadSums();
        byte[] newest = TryRead(_path);
        var (user, isWhole) = Find(newest, sums, newPlayer);
        if (isWhole) return new FoundState(user, StateLoss.None, []);
        if (isThere) KeepDamaged();
        byte[] last = TryRead(Last);
        (var earlier, isWhole) = Find(last, sums, newPlayer);
        if (!isWhole) return new FoundState(user ?? earlier, StateLoss.Parts, [Decode(newest), Decode(last)]);
        Log.Warning($"{_path} is damaged; the game goes on from the save before it");
        PutBack();
        return new FoundState(earlier, StateLoss.Latest, []);
    }

    /// <summary>Writes it aside and then puts it in the place of the old one, so that there is a whole file at any moment.</summary>
    /// <returns>False when the disk refuses it.</returns>
    public async Task<bool> Write(string state)
    {
        await Turn.WaitAsync().ConfigureAwait(false);
        try
        {
            for (int left = Tries; left > 0; left--)
            {
                if (await TryWrite(state).ConfigureAwait(false)) return true;
                await Task.Delay(PauseBetweenTries).ConfigureAwait(false);
            }
            return false;
        }
        finally
        {
            Turn.Release();
        }
    }

    /// <summary>A state from elsewhere is about to take its place.</summary>
    public void KeepAside()
    {
        if (File.Exists(_path)) TryCopy(_path, _path + ".replaced");
    }

    /// <summary>With all that lies beside it.</summary>
    public void Delete()
    {
        if (!Directory.Exists(folder)) return;
        foreach (string file in Directory.GetFiles(folder, Path.GetFileName(_path) + "*")) File.Delete(file);
    }

    /// <returns>The state as far as it can be read, and whether it is as it was written.</returns>
    static (UserData? User, bool IsWhole) Find(byte[] bytes, string[] sums, string newPlayer)
    {
        if (bytes.Length == 0) return default;
        var stored = StoredState.Read(Decode(bytes), newPlayer);
        if (stored.User is not { } user) return default;
        user.stateValidated = false;
        if (VersionUtility.VersionChanged(user)) user.stateNeedValidate = true;
        return (user, stored.Damage.Count == 0 && !IsChanged(bytes, sums));
    }

    /// <summary>A text of another length is no damage: the player has brought a state from elsewhere.</summary>
    static bool IsChanged(byte[] bytes, string[] sums)
    {
        string sum = Sum(bytes);
        return !sums.Contains(sum) && sums.Any(known => known.StartsWith(sum[..(sum.IndexOf(' ') + 1)], StringComparison.Ordinal));
    }

    /// <summary>Its length and its checksum.</summary>
    static string Sum(byte[] bytes) => $"{bytes.Length.ToString(CultureInfo.InvariantCulture)} {Convert.ToHexStringLower(SHA256.HashData(bytes))}";

    static string Decode(byte[] bytes) => new StreamReader(new MemoryStream(bytes)).ReadToEnd();

    string[] ReadSums() => Decode(TryRead(Sums)).Split('\n', StringSplitOptions.RemoveEmptyEntries);

    async Task<bool> TryWrite(string state)
    {
        try
        {
            Directory.CreateDirectory(folder);
            byte[] bytes = Encoding.UTF8.GetBytes(state);
            await WriteToDisk(New, bytes).ConfigureAwait(false);
            if (!Enumerable.SequenceEqual(bytes, await File.ReadAllBytesAsync(New).ConfigureAwait(false))) return false;
            string sums = string.Join('\n', [Sum(bytes), .. ReadSums().Take(SumsKept - 1)]);
            await WriteToDisk(Sums + ".new", Encoding.UTF8.GetBytes(sums)).ConfigureAwait(false);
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

    static async Task WriteToDisk(string path, byte[] bytes)
    {
        await using var file = new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.None);
        await file.WriteAsync(bytes).ConfigureAwait(false);
        file.Flush(flushToDisk: true);
    }

    void KeepDamaged()
    {
        string kept = _path + ".damaged";
        for (int i = 2; File.Exists(kept); i++) kept = $"{_path}.damaged{i}";
        if (File.Exists(_path)) TryCopy(_path, kept);
    }

    /// <summary>The next save would else take the damaged file for the last good one.</summary>
    void PutBack()
    {
        if (TryCopy(Last, New)) File.Move(New, _path, overwrite: true);
    }

    /// <summary>Nothing when there is no such file, or when the disk does not give it.</summary>
    static byte[] TryRead(string path)
    {
        try
        {
            return File.Exists(path) ? File.ReadAllBytes(path) : [];
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Failure(failure, $"Reading {path}");
            return [];
        }
    }

    static bool TryCopy(string from, string to)
    {
        try
        {
            File.Copy(from, to, overwrite: true);
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Failure(failure, $"Copying {from}");
            return false;
        }
    }
}
