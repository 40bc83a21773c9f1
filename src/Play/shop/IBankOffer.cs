using engine.scene;
using model.config;

namespace shop;

/// <summary>An offer with its own cell in the shop while it is active.</summary>
public interface IBankOffer
{
    /// <summary>Its name in the layouts of the shop, such as SaleInBank or BattlePass.</summary>
    string Entry { get; }

    /// <summary>Condition of layouts that are available while it is active.</summary>
    BankOrderType Condition { get; }

    /// <summary>Whether it is neither over nor paused.</summary>
    bool IsActive { get; }

    /// <summary>Completes when its cell can be created.</summary>
    Task Load();

    /// <param name="buyProduct">Called when the player wants to buy the goods.</param>
    /// <param name="parameters">The parameters with which the shop was opened.</param>
    BankItemPresenter CreateCell(Node parent, Action<BankGoods> buyProduct, BankOpenParameters? parameters);
}
