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

    /// <summary>The window has been opened in this run.</summary>
    public bool AlreadyShownFirstWindow;

    /// <summary>For each of the goods, by position.</summary>
    public List<bool> IsGoodsPurchased = [];

    /// <summary>The window is to open again by itself.</summary>
    public bool NeedToShowWindow;

    /// <summary>The place of the window that this run has drawn among those of the configuration.</summary>
    public int? DrawnWindow;

    /// <summary>The store has told the prices.</summary>
    [JsonIgnore] public bool WindowIsReady = true;

    /// <summary>A pack of the sale was paid for.</summary>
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

    /// <summary>What was bought stays known, also when there are fewer goods now.</summary>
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

/// <summary>The player's record of a sale that uncovers a picture.</summary>
public sealed class ThreeProductSaleData : ProductSaleData
{
    public ThreeProductSaleData() { }

    public ThreeProductSaleData(ProductSaleModel model) : base(model) { }

    /// <summary>The card that was paid for and has not been turned before the player's eyes.</summary>
    public int? NeedsCardTurningAnimationIndex;

    public override void Reset()
    {
        base.Reset();
        NeedsCardTurningAnimationIndex = null;
    }
}
