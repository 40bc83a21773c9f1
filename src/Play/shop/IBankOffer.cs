using engine.scene;
using model.config;

namespace shop;

/// <summary>An offer that stands in the bank with a cell of its own while it runs.</summary>
public interface IBankOffer
{
    /// <summary>The entry in the layouts of the bank that stands for it, such as SaleInBank or BattlePass.</summary>
    string Entry { get; }

    /// <summary>Layouts with this condition may be used while it runs.</summary>
    BankOrderType Condition { get; }

    /// <summary>Neither over nor on pause.</summary>
    bool IsActive { get; }

    /// <summary>Ends when its cell can be made.</summary>
    Task Load();

    /// <param name="buyProduct">Called when the player wants the goods of the cell.</param>
    /// <param name="parameters">How the player came to the bank.</param>
    BankItemPresenter CreateCell(Node parent, Action<BankGoods> buyProduct, BankOpenParameters? parameters);
}
