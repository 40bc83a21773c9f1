using model.config;
using model.content;
using model.events.local;
using model.events.server;
using views.resources;

namespace core;

/// <summary>Applies files for certain players to individual events and the daily quests.</summary>
public sealed class ConfigurationPatches(IResourceManager resources, FileNameFinder names)
{
    readonly CustomDebug.Logger _logger = CustomDebug.RegisterLogger("configuration_logger");

    /// <summary>Applies the player's file to a record: listed members are replaced, all others stay. Most players have no file.</summary>
    /// <param name="type">The event's type, by which tests and segments vary it.</param>
    /// <param name="prefix">"events_", or "server_events_" for events on the server.</param>
    /// <returns>Whether there was a variant for the player.</returns>
    public bool PatchEvent(object record, string id, string type, string prefix)
    {
        if (!Enum.TryParse<CONFIG>(type, out var config) || Find(prefix + id, config) is not { } json) return false;
        RecordJson.Fill(record, json, ListFilling.Replace);
        return true;
    }

    /// <summary>Applies the player's variants to the local events.</summary>
    /// <param name="type">Limits the update to events of this type. Events without variants are reset to their configured values, because the last
    /// run may have changed them.</param>
    public void UpdateLocalEvents(LocalEventsModel events, LocalEventType type = LocalEventType.None)
    {
        var configured = type == LocalEventType.None ? null : resources.GetModelByAssetName<LocalEventsModel>("local_events_bin", ResourceGroup.configs);
        var records = events.Events.Where(record => type == LocalEventType.None || record.Type == type).ToList();
        foreach (var record in records)
        {
            if (!Enum.TryParse<CONFIG>(record.Type.ToString(), out var config)) continue;
            if (names.GetConfigPostfix(config) != "") PatchEvent(record, record.Id, record.Type.ToString(), "events_");
            else if (configured?.Events.Find(original => original.Type == type && original.Id == record.Id) is { } original)
                RecordJson.Fill(record, RecordJson.Write(original), ListFilling.Replace);
        }
        ReportDuplicates("Local", records.Select(record => record.Id));
    }

    /// <summary>Applies the player's variants to the server events.</summary>
    public void UpdateServerEvents(ServerEventsModel events)
    {
        foreach (var record in events.Events) PatchEvent(record, record.Id, record.Type.ToString(), "server_events_");
        ReportDuplicates("Server", events.Events.Select(record => record.Id));
    }

    /// <summary>Resets the daily quests to their configured values, in the player's variant.</summary>
    public void UpdateDailyQuests(DailyQuestsModel quests)
    {
        // Variants that come with the game are records; later ones are files.
        string asset = $"daily_quests{names.GetConfigPostfix(CONFIG.daily_quests)}{ConfigAsset.Ending}";
        var configured = resources.GetModelByAssetName<DailyQuestsModel>(asset, ResourceGroup.configs)
            ?? (Find("daily_quests", CONFIG.daily_quests) is { } json ? RecordJson.Read<DailyQuestsModel>(json) : null);
        if (configured == null) return;
        (quests.baseQuestsTarget, quests.possibleRewardsForQuest) = (configured.baseQuestsTarget, configured.possibleRewardsForQuest);
        if (configured.questsByThemes.Count > 0) quests.questsByThemes = configured.questsByThemes;
    }

    void ReportDuplicates(string events, IEnumerable<string> ids)
    {
        foreach (var (id, _) in ids.CountBy(id => id).Where(known => known.Value > 1)) _logger.LogError($"{events} events model already contains Id = {id}");
    }

    string? Find(string name, CONFIG config)
    {
        string postfix = names.GetConfigPostfix(config);
        if (postfix == "") return null;
        string file = $"{name}{postfix}.json";
        string? json = resources.GetDataFile(file);
        _logger.LogInfo($"Update {file}! File is exist = {json != null}");
        return json;
    }
}
