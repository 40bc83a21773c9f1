using System.Reflection;

namespace model.config;

/// <summary>Names the asset of a configuration record, without suffixes.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class AssetAttribute(string name) : Attribute
{
    public string Name => name;
}

/// <summary>
/// Connects assets with members of the configuration. Full names consist of the asset's name, suffixes for the player's tests and segments, and <see
/// cref="Ending"/>.
/// </summary>
public sealed class ConfigAsset
{
    public const string Ending = "_bin";

    /// <summary>The configuration itself.</summary>
    public const string Root = "main_config";

    public static readonly IReadOnlyList<ConfigAsset> All =
    [
        .. from member in typeof(SystemModel).GetProperties()
           let asset = member.GetCustomAttribute<AssetAttribute>()
           where asset != null
           select new ConfigAsset(asset.Name, member),
    ];

    readonly PropertyInfo _member;

    ConfigAsset(string name, PropertyInfo member) => (Name, _member) = (name, member);

    public string Name { get; }
    public Type RecordType => _member.PropertyType;

    /// <summary>Whether players may get different variants. Lists of events have none, because their events vary individually.</summary>
    bool HasVariants => Enum.TryParse<CONFIG>(Name, out _);

    /// <summary>Finds an asset by its full name, or without some of its suffixes.</summary>
    public static ConfigAsset? Find(string assetName)
    {
        var name = assetName.EndsWith(Ending) ? assetName[..^Ending.Length] : assetName;
        return All.Where(asset => name == asset.Name || asset.HasVariants && name.StartsWith(asset.Name + "_")).MaxBy(asset => asset.Name.Length);
    }

    /// <summary>Returns the type of the asset's content: the whole configuration or a part of it. Throws for unknown names.</summary>
    public static Type GetRecordType(string assetName) => assetName is Root or Root + Ending
        ? typeof(SystemModel)
        : Find(assetName)?.RecordType ?? throw new ArgumentException(
            $"The configuration has no record {assetName}, only {string.Join(", ", All.Select(asset => asset.Name).Order())} and {Root}");

    /// <summary>Stores a record in the configuration. A missing record changes nothing.</summary>
    public void Fill(SystemModel configuration, object? record)
    {
        if (record != null) _member.SetValue(configuration, record);
    }
}
