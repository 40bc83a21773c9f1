using MessagePack;
using model.config;

namespace model.content.boosters;

[MessagePackObject]
public sealed class StartBoosterModel : IPurchasable
{
    [Key(0)] public TYPE type;

    /// <summary>What it puts on the board.</summary>
    [Key(1)] public List<StartBoosterGenerateModel> generate = [];

    /// <summary>Number of boosters per purchase.</summary>
    [Key(2)] public int amountInPack;

    /// <summary>The first level for which it can be chosen.</summary>
    [Key(3)] public int match3LevelToUnlock;

    [Key(4)] public MoneyData price = new();

    /// <summary>Its name in statistics.</summary>
    [Key(5)] public string itemType = "";

    [Key(6)] public string titleKey = "";
    [Key(7)] public string descriptionKey = "";

    public MoneyData getPrice() => price;
    public string getItemType() => itemType;
    public string getItemSubType() => type.ToString();
}

[MessagePackObject]
public sealed class StartBoosterGenerateModel
{
    /// <summary>The piece, coded as in level files.</summary>
    [Key(0)] public uint type;

    [Key(1)] public int count;
}
