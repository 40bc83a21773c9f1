namespace model.config;

/// <summary>Goods that are bought with the game's own currency.</summary>
public interface IPurchasable
{
    MoneyData getPrice();

    /// <summary>What statistics call the goods.</summary>
    string getItemType();

    string getItemSubType();
}
