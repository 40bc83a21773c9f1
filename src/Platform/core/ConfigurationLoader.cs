using analytics;
using model.config;
using views.resources;

namespace core;

/// <summary>Reads the game's configuration: one record per feature, each in the variant for the player.</summary>
public sealed class ConfigurationLoader(IResourceManager resources)
{
    readonly CustomDebug.Logger _logger = CustomDebug.RegisterLogger("configuration_logger");

    /// <summary>Reads the default configuration. Features without a record of their own use the root's data, or empty records.</summary>
    /// <exception cref="InvalidDataException">The message names what is missing.</exception>
    public SystemModel ReadAll()
    {
        var configuration = (SystemModel?)Read(typeof(SystemModel), ConfigAsset.Root, "")
            ?? throw new InvalidDataException($"The configuration '{ConfigAsset.Root}' is missing");
        var missing = ConfigAsset.All.Where(asset => !Fill(configuration, asset, "")).Select(static asset => asset.Name).ToArray();
        if (missing.Length > 0) _logger.LogError($"The configuration has no {string.Join(", ", missing)}");
        return configuration;
    }

    /// <summary>Replaces a record by the variant for this player.</summary>
    public void ReadVariant(SystemModel configuration, CONFIG config, FileNameFinder names)
    {
        string postfix = names.GetConfigPostfix(config);
        if (postfix != "" && ConfigAsset.All.FirstOrDefault(asset => asset.Name == config.ToString()) is { } asset)
            Fill(configuration, asset, postfix);
    }

    bool Fill(SystemModel configuration, ConfigAsset asset, string postfix)
    {
        var record = Read(asset.RecordType, asset.Name, postfix);
        asset.Fill(configuration, record);
        return record != null;
    }

    /// <summary>Returns the closest existing variant. The suffix is shortened part by part, but never the name itself.</summary>
    object? Read(Type type, string name, string postfix)
    {
        string requested = name + postfix + ConfigAsset.Ending;
        while (true)
        {
            string found = name + postfix + ConfigAsset.Ending;
            var record = resources.GetModelByAssetName(type, found, ResourceGroup.configs);
            if (record != null || postfix == "")
            {
                StatisticController.SendActionsEvent("load_resources", "load", requested, found);
                return record;
            }
            postfix = postfix[..Math.Max(postfix.LastIndexOf('_'), 0)];
        }
    }
}
