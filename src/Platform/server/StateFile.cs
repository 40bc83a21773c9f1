using System.Text;
using core;
using engine;
using model.config;
using model.user;

namespace server;

/// <summary>The file that holds the player's state on this computer.</summary>
public sealed class StateFile(string folder)
{
    const int Tries = 3;
    static readonly TimeSpan PauseBetweenTries = TimeSpan.FromMilliseconds(50);

    /// <summary>After a restart with another state, the last write of the old one may still be under way.</summary>
    static readonly SemaphoreSlim Turn = new(1);

    readonly string _path = Path.Combine(folder, "qm_state.json");

    /// <summary>Null when there is none, or none that makes sense. What is damaged is kept beside it, since the next save writes over it.</summary>
    /// <param name="newPlayer">The state of a new player, which fills what is missing.</param>
    public UserData? Read(string newPlayer)
    {
        if (!File.Exists(_path)) return null;
        var stored = StoredState.Read(File.ReadAllText(_path), newPlayer);
        if (stored.User == null || stored.Damage.Count > 0) Copy(".damaged");
        if (stored.User is not { } user) return null;
        user.stateValidated = false;
        if (VersionUtility.VersionChanged(user)) user.stateNeedValidate = true;
        return user;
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
        if (File.Exists(_path)) Copy(".replaced");
    }

    /// <summary>With its copies.</summary>
    public void Delete()
    {
        foreach (string ending in new[] { "", ".new", ".damaged", ".replaced" }) File.Delete(_path + ending);
    }

    async Task<bool> TryWrite(string state)
    {
        try
        {
            Directory.CreateDirectory(folder);
            byte[] bytes = Encoding.UTF8.GetBytes(state);
            await using (var file = new FileStream(_path + ".new", FileMode.Create, FileAccess.Write, FileShare.None))
            {
                await file.WriteAsync(bytes).ConfigureAwait(false);
                file.Flush(flushToDisk: true);
            }
            if (!Enumerable.SequenceEqual(bytes, await File.ReadAllBytesAsync(_path + ".new").ConfigureAwait(false))) return false;
            File.Move(_path + ".new", _path, overwrite: true);
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Failure(failure, $"Writing {_path}");
            return false;
        }
    }

    void Copy(string ending)
    {
        try
        {
            File.Copy(_path, _path + ending, overwrite: true);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Failure(failure, $"Copying {_path}");
        }
    }
}
