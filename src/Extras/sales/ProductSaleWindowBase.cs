using core;
using engine.draw;
using engine.scene;
using engine.skeletons;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using events;
using model.config;
using model.events.local;
using views;
using views.dialogs;
using views.kit.recipes;
using views.texts;

namespace sales;

/// <summary>The window of a sale, with its goods as cards, and the remaining time. The argument is the event's id.</summary>
public abstract partial class ProductSaleWindowBase : BaseUIController<string>
{
    const float BetweenCards = 0.25f, FlaresStart = 1, CharacterTime = 0.6f, CharacterLeavesTime = 0.3f, CharacterOutX = -2050, FadeTime = 0.2f;

    [Bound] Button _closeButton;
    [Bound] Label? _timer;
    [Bound] ProductSoundPlayer? _soundPlayer;

    /// <summary>A character who slides in from the left.</summary>
    [Bound] Node? _characterStatic;

    /// <summary>Characters with an opening animation, followed by an idle one.</summary>
    [Bound] List<SkeletonView> _animations = [];

    /// <summary>Elements that appear one by one when the window opens.</summary>
    [Bound] StarterPackSaleAnimationsController? _openingEffects;

    [Bound] string _action = "wave", _idle = "idle";

    /// <summary>One for each of the goods.</summary>
    protected abstract IReadOnlyList<ProductSalePresenter> SalePresenters { get; }

    /// <summary>Kept because the sale may end while the window is open.</summary>
    protected ProductSaleControllerBase? Sale { get; private set; }

    protected List<BankGoodsData> Goods => Sale?.Proto.GetGoods() ?? [];

    /// <summary>Window that asks for confirmation on closing, if that ends the sale; empty otherwise.</summary>
    protected virtual Window Farewell => Sale is { Proto.CompleteOnClose: true } ? Window.StartedSaleAcceptWindow : Window.Empty;

    public override bool IsOutdated => Sale is not { HasGone: false };

    public override AudioClipType GetSoundOnopen() => _soundPlayer == null ? base.GetSoundOnopen() : AudioClipType.None;

    /// <summary>Whether the window can show this kind of sale.</summary>
    protected abstract bool Fits(ProductSaleControllerBase sale);

    /// <summary>Finds the sale. Without an id, uses the one that this window belongs to, or else the first one that fits it.</summary>
    protected override void BeforeShow(string? argument) => Sale = string.IsNullOrEmpty(argument)
        ? Features.All<ProductSaleControllerBase>().Where(Fits).OrderByDescending(sale => $"{sale.Proto.MainWindow}" == Node.Name).FirstOrDefault()
        : Features.Get<LocalEventsController>().GetEventControllerById<ProductSaleControllerBase>(argument);

    protected override void HandleArguments(string? argument)
    {
        _closeButton.Clicked.Set(CloseWindow);
        _timer?.CountDown(() => Sale?.GetRemainingTime() ?? 0);
        if (Sale is not { } sale) return;
        _soundPlayer?.Play();
        foreach (var (i, card) in SalePresenters.Index())
        {
            if (i < Goods.Count) InitPresenter(card, i, sale.Data.IsGoodsPurchased[i]);
            else card.Node.ActiveSelf = false;
        }
        _openingEffects?.Init(sale.Data.IsGoodsPurchased);
    }

    protected virtual void InitPresenter(ProductSalePresenter card, int position, bool isTaken) => card.Init(Goods[position], isTaken, () => Buy(position));

    protected override void ReportAction(string action) => Sale?.SendStatistic(Sale.StatisticsSendName, action);

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        if (_characterStatic != null) sequence.Insert(0, ReadyToUseAnimations.DoCharacterHorizontalSlide(_characterStatic, delay: 0, CharacterTime));
        foreach (var (i, card) in SalePresenters.Index()) sequence.Insert(i * BetweenCards, card.GetOpenSequence());
        sequence.InsertCall(FlaresStart, () =>
        {
            foreach (var card in SalePresenters) card.StartFlares();
        });
        foreach (var character in _animations) sequence.InsertCall(0, () => Greet(character));
    }

    protected override void MakeHideAnimation(Sequence sequence)
    {
        base.MakeHideAnimation(sequence);
        if (_characterStatic != null)
            sequence.Insert(0, ReadyToUseAnimations.DoCharacterHorizontalSlideBack(_characterStatic, delay: 0, CharacterLeavesTime, CharacterOutX));
        foreach (var character in _animations) sequence.Insert(0, character.TweenAlpha(0, FadeTime).WithEase(Ease.InCirc));
    }

    void Greet(SkeletonView character)
    {
        character.State.Set(0, _action, loops: false);
        character.State.Add(0, _idle, loops: true);
    }

    void CloseWindow()
    {
        ReportAction("close");
        var farewell = Farewell;
        if (Sale is not { } sale || farewell == Window.Empty)
        {
            Close();
            return;
        }
        SystemController.ViewManager.Show<BasicAcceptWindowController, BasicSaleAcceptWindowArgs>(farewell, new BasicSaleAcceptWindowArgs
        {
            OnYesTap = () => sale.Complete(), StatisticsId = sale.Proto.Id,
        }, withHide: ThisWindow, leadsTo: ThisWindow);
    }
}
