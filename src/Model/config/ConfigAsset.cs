using System.Reflection;

namespace model.config;

/// <summary>The asset that holds a record of the configuration, without the endings that its name may have.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class AssetAttribute(string name) : Attribute
{
    public string Name => name;
}

/// <summary>
/// Which asset fills which member of the configuration. Full names are the asset's, then the endings for the player's
/// tests and segments, then <see cref="Ending"/>.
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

    /// <summary>Players may get it in different forms. Lists of events are the same for all: their events are varied one by one.</summary>
    bool HasVariants => Enum.TryParse<CONFIG>(Name, out _);

    /// <summary>By a full name, or one without some of its endings.</summary>
    public static ConfigAsset? Find(string assetName)
    {
        var name = assetName.EndsWith(Ending) ? assetName[..^Ending.Length] : assetName;
        return All.Where(asset => name == asset.Name || asset.HasVariants && name.StartsWith(asset.Name + "_")).MaxBy(asset => asset.Name.Length);
    }

    /// <summary>What the asset holds, be it the whole configuration or a part of it. Fails for names that the game does not read.</summary>
    public static Type GetRecordType(string assetName) => assetName is Root or Root + Ending
        ? typeof(SystemModel)
        : Find(assetName)?.RecordType ?? throw new ArgumentException(
            $"The configuration has no record {assetName}, only {string.Join(", ", All.Select(asset => asset.Name).Order())} and {Root}");

    /// <summary>Puts a record into its place. One that could not be found leaves the place as it is.</summary>
    public void Fill(SystemModel configuration, object? record)
    {
        if (record != null) _member.SetValue(configuration, record);
    }
}
