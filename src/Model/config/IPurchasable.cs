namespace model.config;

/// <summary>Goods that are bought with the game's own currency.</summary>
public interface IPurchasable
{
    MoneyData getPrice();

    /// <summary>The name of the goods in statistics.</summary>
    string getItemType();

    string getItemSubType();
}
