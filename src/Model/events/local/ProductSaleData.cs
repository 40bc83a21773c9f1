using model.config;
using model.content;
using model.user;
using Newtonsoft.Json;

namespace model.events.local;

/// <summary>The player's record of a sale.</summary>
public class ProductSaleData : ActiveLocalEventBase<ProductSaleModel>, IContainsEventIdRewardItem
{
    public ProductSaleData() { }

    public ProductSaleData(ProductSaleModel model) : base(model) { }

    /// <summary>Whether the window has been opened in this run.</summary>
    [Passing] public bool AlreadyShownFirstWindow;

    /// <summary>For each product, by position.</summary>
    public List<bool> IsGoodsPurchased = [];

    /// <summary>Whether the window should open again automatically.</summary>
    [Passing] public bool NeedToShowWindow;

    /// <summary>Index of the configured window that was drawn for this run.</summary>
    [Passing] public int? DrawnWindow;

    /// <summary>Whether the store has reported the prices.</summary>
    [JsonIgnore] public bool WindowIsReady = true;

    /// <summary>Raised when a pack of the sale has been bought.</summary>
    public event Action<string>? SuccessBuy;

    public override void Init(IGameRoot game)
    {
        DrawWindow();
        base.Init(game);
    }

    public override void Reset()
    {
        base.Reset();
        NeedToShowWindow = AlreadyShownFirstWindow = false;
        DrawnWindow = null;
        IsGoodsPurchased = [.. IsGoodsPurchased.Select(_ => false)];
    }

    /// <summary>Purchases stay recorded even if there are fewer products now.</summary>
    public void SetGoodsCount(int count)
    {
        while (IsGoodsPurchased.Count < count) IsGoodsPurchased.Add(false);
    }

    public void Process(string packId) => SuccessBuy?.Invoke(packId);

    void DrawWindow()
    {
        if (Proto is not { MainWindows.Count: > 0 } || Proto.MainWindow != Window.Empty && !Proto.MainWindows.Contains(Proto.MainWindow)) return;
        if (DrawnWindow is not { } drawn || drawn >= Proto.MainWindows.Count) DrawnWindow = drawn = Chance.Play.Next(Proto.MainWindows.Count);
        Proto.MainWindow = Proto.MainWindows[drawn];
        if (Proto.IconPrefabs.ElementAtOrDefault(drawn) is { } icon) Proto.IconPrefab = icon;
    }
}

/// <summary>The player's record of a sale that reveals a picture.</summary>
public sealed class ThreeProductSaleData : ProductSaleData
{
    public ThreeProductSaleData() { }

    public ThreeProductSaleData(ProductSaleModel model) : base(model) { }

    /// <summary>Index of a bought card that has not been turned over yet.</summary>
    [Passing] public int? NeedsCardTurningAnimationIndex;

    public override void Reset()
    {
        base.Reset();
        NeedsCardTurningAnimationIndex = null;
    }
}
