/*
 * Runs the real-money shop from opening to closing. HandleArguments keeps the parameters and
 * starts Open, which loads the active offers, lets SetupItems build the cells of one layout and
 * then animates them. OpenFullShop destroys these cells and goes through SetupItems again with
 * _isFullBank set, so that another layout can win. A tap on a cell's goods leads through Buy to
 * ClickByItem, which closes the window after a successful purchase. Leave and ReleaseCallback both
 * take _openParameters and clear it, so the way back is used once.
 */
using System.Numerics;
using analytics;
using core;
using engine;
using engine.scene;
using engine.tasks;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using engine.ui.layout;
using model.config;
using views;
using views.kit.flares;

namespace shop;

/// <summary>The shop for real money. It starts with a few goods, and shows all of them on request.</summary>
public sealed partial class BankWindowController : BaseUIController<BankOpenParameters>
{
    /// <summary>
    /// The two speeds divide ColumnInterval but not CellTime: columns start 0.0375 s apart at
    /// WindowSpeed and 0.025 s apart at FullBankSpeed, while each cell still takes 0.3 s to appear.
    /// </summary>
    const float ColumnInterval = 0.075f, CellTime = 0.3f, CellScale = 0.5f, WindowSpeed = 2, FullBankSpeed = 3, LeavingTime = 0.2f, FadeTime = 0.3f;

    [Bound] BankItemPresenter _bankItemPresenter;
    [Bound] BankBoosterPresenter _bankBoosterPresenter;
    [Bound] BankItemShowMoreView _bankItemShowMoreView;

    /// <summary>Packs of one thing, and packs of several. Both are in the scrolled content.</summary>
    [Bound] Node _fullCashTransform, _fullBoosterTransform;

    [Bound] ScrollView _scrollRect;
    [Bound] Button _closeButton;
    [Bound] Node _title;

    /// <summary>One per cell, in the order of the layout.</summary>
    readonly List<CanvasGroup> _itemsCanvases = [];

    /// <summary>
    /// Lacks the "ShowMore" cell, which goes only into _itemsCanvases, so indexes of the two lists
    /// need not match.
    /// </summary>
    readonly List<BankItemPresenter> _bankItems = [];
    /// <summary>
    /// Holds offers whose Load has succeeded. Holds and AddCell look here, so an offer that failed
    /// to load neither enables a layout nor gets a cell.
    /// </summary>
    readonly List<IBankOffer> _offers = [];
    readonly CustomDebug.Logger _logger = CustomDebug.RegisterLogger("bank_logger");
    BankOpenParameters? _openParameters;
    BankGoods? _currentBuyingBankGoods;
    bool _isFullBank;

    /// <summary>Whether all goods are shown.</summary>
    public bool IsFullBank => _isFullBank;

    static HardCurrencyPanelController? Coins => SystemController.ViewManager.Get<HardCurrencyPanelController>(UiPanel.HardCurrencyPanel);

    public override AudioClipType GetSoundOnopen() => AudioClipType.mg_deductive_correct;

    /// <summary>
    /// Gives back the plus button that HandleArguments took away while the shop was open.
    /// </summary>
    public override Task Hide()
    {
        SendStatistics("hide");
        Coins?.SetPlusButtonState(true);
        return base.Hide();
    }

    protected override void HandleArguments(BankOpenParameters? argument)
    {
        _openParameters = argument;
        _closeButton.Clicked.Add(Leave);
        Coins?.SetPlusButtonState(false);
        Open().Forget();
    }

    /// <summary>
    /// The title grows from 0 to 0.3 s and the close button from 0.3 to 0.6 s. The cells are left
    /// to ShowCanvases, because they don't exist until the offers have loaded.
    /// </summary>
    protected override void MakeShowAnimation(Sequence sequence)
    {
        sequence.Insert(0, _title.TweenScale(1, CellTime).From(new Vector2(CellScale)).WithEase(Ease.OutBack));
        sequence.Insert(CellTime, _closeButton.Node.TweenScale(1, CellTime).From(Vector2.Zero).WithEase(Ease.OutBack));
    }

    /// <summary>
    /// The window fades while its columns leave. With three columns the last one starts at 0.075 s
    /// and ends at 0.275 s, within the fade of 0.3 s.
    /// </summary>
    protected override void MakeHideAnimation(Sequence sequence)
    {
        sequence.Insert(0, HideCanvases());
        sequence.Insert(0, CanvasGroup!.TweenAlpha(0, FadeTime));
    }

    async Task Open()
    {
        // The active offers are copied before the first await, so the loop doesn't depend on the
        // features staying unchanged while it waits.
        foreach (var offer in Features.All<IBankOffer>().Where(static offer => offer.IsActive).ToArray())
        {
            try
            {
                await offer.Load();
                _offers.Add(offer);
            }
            catch (Exception failure)
            {
                Log.Failure(failure, $"The bank opens without {offer.Entry}");
            }
        }
        // Loading can outlast the window. In that case no cells are built and no "show" is
        // reported.
        if (!UiActive()) return;
        SetupItems();
        SendStatistics("show");
        SystemController.ExternalController.Report(static follower => follower.OnBankShow());
        ShowCanvases(WindowSpeed);
        AnimateBankItemsFlares();
    }

    /// <summary>Uses the first layout whose conditions are met.</summary>
    void SetupItems()
    {
        // On the second pass the old cells are already destroyed, so both lists must let go of
        // them before new ones are added.
        _itemsCanvases.Clear();
        _bankItems.Clear();
        // The lowest Priority wins, and equal ones keep their configured order. A layout without
        // conditions fits at any time. If none fits, the shop has no cells and counts as full.
        var order = SystemController.SystemModel.BankModel.Orders.OrderBy(static order => order.Priority).FirstOrDefault(order => order.Conditions.All(Holds));
        _logger.LogInfo($"bank order id = {order?.Id}");
        string[] packs = [.. order?.Packs ?? []];
        // A layout without a "ShowMore" cell already shows everything, so it counts as full. The
        // flag is never reset to false.
        _isFullBank |= !packs.Contains("ShowMore");
        foreach (string pack in packs) AddCell(pack);
        foreach (var canvas in _itemsCanvases) canvas.Alpha = 0;
        // ShowCanvases sorts and groups the cells by position, so the layout has to be computed
        // before it runs.
        LayoutStage.Rebuild(_scrollRect.Content);
        _scrollRect.Horizontal = _isFullBank;
        _scrollRect.HorizontalPosition = 0;
    }

    /// <summary>
    /// With layout 1 requiring shortBank and layout 2 requiring fullBank, the shop opens with 1.
    /// Once _isFullBank is set, shortBank fails and 2 is chosen.
    /// </summary>
    bool Holds(BankOrderType condition) => condition switch
    {
        BankOrderType.fullBank => true,
        BankOrderType.shortBank => !_isFullBank,
        BankOrderType.adIsActive => FindAdPlace() != null,
        _ => _offers.Exists(offer => offer.Condition == condition),
    };

    /// <summary>
    /// Goods with rewards take precedence over the special names. One reward makes a cash cell, two
    /// or more a booster cell. A name that matches nothing is skipped.
    /// </summary>
    void AddCell(string pack)
    {
        if (SystemController.SystemModel.BankModel.GetGoodsByPackId(pack) is { RewardModel.rewards.Count: > 0 } goods)
            AddBankItem(goods.RewardModel.rewards.Count > 1
                ? _bankBoosterPresenter.Clone(_fullBoosterTransform, goods, Buy)
                : _bankItemPresenter.Clone(_fullCashTransform, goods, Buy));
        else if (pack == "ShowMore") _itemsCanvases.Add(_bankItemShowMoreView.Clone(_fullCashTransform, OpenFullShop).Node.Require<CanvasGroup>());
        else if (pack == "Advertising") AddAdCell();
        else if (_offers.Find(offer => offer.Entry == pack) is { } offer) AddBankItem(offer.CreateCell(_fullBoosterTransform, Buy, _openParameters));
    }

    void AddBankItem(BankItemPresenter item)
    {
        _bankItems.Add(item);
        _itemsCanvases.Add(item.Node.Require<CanvasGroup>());
    }

    void OpenFullShop()
    {
        // The flag is set before the rebuild, so a repeated tap ends here.
        if (_isFullBank) return;
        _isFullBank = true;
        SendStatistics("show_more");
        SystemController.ExternalController.Report(static follower => follower.OnBankMore());
        _fullCashTransform.DestroyChildren();
        _fullBoosterTransform.DestroyChildren();
        SetupItems();
        ShowCanvases(FullBankSpeed);
        AnimateBankItemsFlares();
    }

    /// <summary>Shows the columns one by one.</summary>
    void ShowCanvases(float speed)
    {
        // Sorting by X lets cells from both parents that share a column start together, since
        // GetColumns compares each cell just with the one before it.
        var sequence = new Sequence().WithTarget(this);
        foreach (var (canvas, start) in GetColumns(_itemsCanvases.OrderBy(static canvas => canvas.Node.Position.X), speed))
        {
            sequence.Insert(start, canvas.TweenAlpha(1, CellTime));
            sequence.Insert(start, canvas.Node.TweenScale(1, CellTime).From(new Vector2(CellScale)).WithEase(Ease.OutBack));
        }
    }

    Sequence HideCanvases()
    {
        var sequence = new Sequence().WithTarget(this);
        foreach (var (canvas, start) in GetColumns(_itemsCanvases.AsEnumerable().Reverse(), WindowSpeed))
        {
            sequence.Insert(start, canvas.TweenAlpha(0, LeavingTime));
            sequence.Insert(start, canvas.Node.TweenScale(CellScale, LeavingTime).WithEase(Ease.InBack));
        }
        return sequence;
    }

    /// <summary>Returns the start time of each cell's animation.</summary>
    static IEnumerable<(CanvasGroup Canvas, float Start)> GetColumns(IEnumerable<CanvasGroup> canvases, float speed)
    {
        // The first cell raises the step to 0 and so starts at once. At speed 2, cells at X 100,
        // 100.05 and 300 get steps 0, 0 and 1, and start at 0, 0 and 0.0375 s.
        int step = -1;
        float? column = null;
        foreach (var canvas in canvases)
        {
            float x = canvas.Node.Position.X;
            if (column is not { } last || Math.Abs(x - last) > 0.1f) step++;
            column = x;
            yield return (canvas, step * ColumnInterval / speed);
        }
    }

    void AnimateBankItemsFlares()
    {
        // OfType also drops cells without a flare, as it skips null.
        new Sequence().WithTarget(this)
            .Insert(0, FlareUtility.GetFlaresSequence(_bankItems.Select(static item => item.ImageFlare).OfType<UIFlare>(), moveTime: 1))
            .Insert(1.5, FlareUtility.GetFlaresSequence(_bankItems.Select(static item => item.ButtonFlare).OfType<UIFlare>(), moveTime: 1));
    }

    void Leave()
    {
        if (HideInProcess) return;
        SendStatistics("close");
        // The parameters are cleared before any callback runs, so a callback that leads back here
        // can't be called twice. CloseAction replaces Close and must hide the shop itself, as
        // ReturnFromBank of the booster window does.
        var parameters = _openParameters;
        _openParameters = null;
        if (parameters?.CloseAction is { } close) close();
        else
        {
            Close();
            parameters?.Callback?.Invoke();
        }
    }

    void Buy(BankGoods goods)
    {
        if (!HideInProcess) ClickByItem(goods).Forget();
    }

    /// <summary>
    /// Input stays blocked until the purchase ends, and the finally block restores it even after an
    /// exception. If nothing was bought, the window stays open for another try.
    /// </summary>
    async Task ClickByItem(BankGoods goods)
    {
        var bank = Features.Get<BankController>();
        SystemController.ViewManager.SetInputEnabled(InputSource.BankWindowBuy, false);
        SendStatistics("click");
        try
        {
            bool isBought = await bank.BuyFrom(this, goods, () =>
            {
                _currentBuyingBankGoods = goods;
                return bank.BuyConsumable(goods, ReleaseCallback);
            });
            if (isBought) Close();
        }
        finally
        {
            SystemController.ViewManager.SetInputEnabled(InputSource.BankWindowBuy, true);
        }
    }

    /// <summary>Continues with what the player needed the coins for.</summary>
    void ReleaseCallback()
    {
        // Does nothing if Leave has already taken the parameters.
        var parameters = _openParameters;
        _openParameters = null;
        parameters?.Callback?.Invoke();
    }

    /// <summary>
    /// The goods' fields stay empty until a purchase has set _currentBuyingBankGoods, which then
    /// also appears in later events such as "hide".
    /// </summary>
    void SendStatistics(string action) => StatisticController.SendActionsEvent(
        "bank", action, _isFullBank ? 1 : 0, _offers.Exists(static offer => offer.Condition == BankOrderType.offerIsActive) ? 1 : 0,
        _currentBuyingBankGoods?.Currency ?? "", _currentBuyingBankGoods?.Id ?? "", _currentBuyingBankGoods?.PackId ?? "");
}
