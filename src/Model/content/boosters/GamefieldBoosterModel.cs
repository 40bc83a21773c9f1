using MessagePack;
using model.config;

namespace model.content.boosters;

[MessagePackObject]
public sealed class GamefieldBoosterModel : IPurchasable
{
    [Key(0)] public TYPE type;

    /// <summary>Number of boosters per purchase.</summary>
    [Key(1)] public int amountInPack;

    /// <summary>The first level in which it can be used.</summary>
    [Key(2)] public int match3LevelToUnlock;

    [Key(3)] public MoneyData price = new();

    /// <summary>Its name in statistics.</summary>
    [Key(4)] public string itemType = "";

    [Key(5)] public string titleKey = "";
    [Key(6)] public string descriptionKey = "";

    /// <summary>The title when it is new.</summary>
    [Key(7)] public string unlockKey = "";

    [Key(8)] public int version;

    public MoneyData getPrice() => price;
    public string getItemType() => itemType;
    public string getItemSubType() => type.ToString();
}
