using System.Globalization;
using System.IO.Hashing;
using System.Text;
using analytics;
using core;
using engine;
using model.config;
using server;

namespace content;

/// <inheritdoc/>
public sealed class SoftUpdateController : ISoftUpdateController
{
    const string UpdatePreference = "SoftUpdateVersion", GamePreference = "GameVersion";

    /// <summary>Preference that exists until the player's state has been adapted to the update and saved, even if the game was killed before.</summary>
    const string OwedValidation = "SoftUpdateNeedsValidation";

    readonly Dictionary<string, string> _updateFiles = [];

    /// <summary>Whether the player's state must be adapted to an update that arrived in this run, or in one that ended too early.</summary>
    public bool NeedValidateState { get; private set; }

    static string AllUpdates => Path.Combine(Engine.Current.Application.DataFolder, "updates");

    /// <summary>Folder of an update that prevented the game from starting. It is kept until there is another one.</summary>
    static string Refused => Folder + ".refused";

    static string GameVersion => VersionOrigin.GetIntAppVersion().ToString(CultureInfo.InvariantCulture);
    static string Folder => Path.Combine(AllUpdates, GameVersion);
    static string Address => $"{ContentServer.Folder}/softupdates/android/{GameVersion}/";

    /// <summary>Returns the version of the active update; 0 without one, or if the last one was made for another version of the game.</summary>
    public static int GetSoftUpdateVersion()
    {
        var preferences = Engine.Current.Preferences;
        return preferences.GetInt(GamePreference) == VersionOrigin.GetIntAppVersion() ? preferences.GetInt(UpdatePreference) : 0;
    }

    /// <summary>Whether any of the game's files are replaced.</summary>
    public bool IsInEffect => _updateFiles.Count > 0;

    /// <summary>Installs the server's update for this version of the game. If anything fails, the previous state is kept.</summary>
    public async Task Check()
    {
        if (!ContentServer.IsThere) return;
        Report("check", Folder);
        try
        {
            if (await ContentServer.Fetch(Address + "update.json") is { } manifest)
                await Install(RecordJson.Read<SoftUpdateJsonWrapper>(Encoding.UTF8.GetString(manifest)));
            else ForgetOtherVersions();
        }
        catch (Exception failure)
        {
            Log.Warning($"The game's update has not arrived: {failure.Message}");
        }
    }

    /// <summary>Activates the installed update, even without a connection.</summary>
    public void CheckFiles()
    {
        try
        {
            if (!Directory.Exists(Folder)) return;
            Report("load_files", Folder);
            foreach (string file in Directory.EnumerateFiles(Folder)) _updateFiles[Path.GetFileName(file)] = file;
            NeedValidateState |= Engine.Current.Preferences.Has(OwedValidation);
            Log.Info($"The game's update {GetSoftUpdateVersion()} is in effect");
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The game's update cannot be read: {failure.Message}");
        }
    }

    /// <summary>Called when the player's adapted state has been saved.</summary>
    public static void EndValidation()
    {
        var preferences = Engine.Current.Preferences;
        if (!preferences.Has(OwedValidation)) return;
        preferences.Delete(OwedValidation);
        preferences.Save();
    }

    /// <summary>Disables the update because the game cannot start with it, and returns to the files that came with the game.</summary>
    public void Refuse(string reason)
    {
        Log.Error($"The game's update {GetSoftUpdateVersion()} is put aside as {Refused}: {reason}");
        _updateFiles.Clear();
        NeedValidateState = false;
        Engine.Current.Preferences.Delete(OwedValidation);
        Remember(0);
        try
        {
            if (Directory.Exists(Refused)) Directory.Delete(Refused, recursive: true);
            Directory.Move(Folder, Refused);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Failure(failure, "Putting the update aside");
        }
    }

    public bool Has(string fileName) => _updateFiles.ContainsKey(fileName);

    public byte[] Get(string fileName)
    {
        Report("get", fileName);
        return File.ReadAllBytes(_updateFiles[fileName]);
    }

    async Task Install(SoftUpdateJsonWrapper update)
    {
        string archive = $"{update.version.ToString(CultureInfo.InvariantCulture)}.zip";
        if (File.Exists(Path.Combine(Refused, archive))) return;
        if (!File.Exists(Path.Combine(Folder, archive)))
        {
            Report("request_zip", Address + archive);
            byte[] bytes = await ContentServer.Fetch(Address + archive) ?? throw new FileNotFoundException($"the server has no {archive}");
            if (Crc32.HashToUInt32(bytes) != uint.Parse(update.crc, NumberStyles.HexNumber, CultureInfo.InvariantCulture))
                throw new InvalidDataException($"{archive} is damaged");
            new UpdateArchive(archive, bytes).Unpack(Folder);
            NeedValidateState = update.needValidate;
            if (NeedValidateState) Engine.Current.Preferences.Set(OwedValidation, 1);
        }
        Remember(update.version);
    }

    /// <summary>Deletes updates that were made for other versions of the game.</summary>
    static void ForgetOtherVersions()
    {
        Report("request", "error");
        var preferences = Engine.Current.Preferences;
        if (!preferences.Has(UpdatePreference) || !preferences.Has(GamePreference) || preferences.GetText(GamePreference) == GameVersion) return;
        if (Directory.Exists(AllUpdates)) Directory.Delete(AllUpdates, recursive: true);
        Remember(0);
    }

    static void Remember(int update)
    {
        var preferences = Engine.Current.Preferences;
        preferences.Set(UpdatePreference, update);
        preferences.Set(GamePreference, VersionOrigin.GetIntAppVersion());
        preferences.Save();
    }

    static void Report(string action, string name) => StatisticController.SendActionsEvent("soft_update", action, name);
}
