/*
 * Draws the piggy bank in one of three stages, and offers a level while it is empty or the
 * purchase once it holds coins. PrepareLinks finds the event and wires the buttons; Show then
 * draws everything through UpdateView, which sets the stage and starts the progress bar.
 * MakeShowAnimation reads the stage and the active button, so it has to run after UpdateView. The
 * fill level is kept in the preferences, which lets the bar continue from there at the next
 * opening.
 */
using System.Globalization;
using System.Numerics;
using core;
using engine;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using level;
using popups;
using services;
using shop;
using tutorial;
using views;
using views.kit.flares;
using views.kit.progress;
using views.kit.recipes;
using views.texts;

namespace events.moneybox;

/// <summary>The piggy bank with its content, its remaining room, and the button that buys it.</summary>
public sealed class MoneyboxWindowController : BaseUIController, ITutorialWindowTarget
{
    /// <summary>Preference with the fill level that was last shown. A new piggy bank starts empty.</summary>
    const string ShownProgress = "mb_progress_value_current";

    const float FillDelay = 0.5f, FillTime = 0.5f, FlaresStart = 0.6f, BetweenFlares = 0.35f;

    [Bound] Button _closeButton, _infoButton, _button, _playBtn;
    [Bound] Label _buttonText, _moneyAmount, _minMoneyAmount, _maxMoneyAmount, _description, _timerText, _multiplyText;
    [Bound] SliderWithOffsets _progressBar;

    /// <summary>Three states, too empty to be bought, ready and full: the picture, its shine and the jumping part.</summary>
    [Bound] List<Node> _safeStages, _safes;

    [Bound] List<UIFlare> _safeFlares;

    /// <summary>The starts of the second and the third stage.</summary>
    [Bound] MoneyBoxCoin _coinStage_2, _coinStage_3;

    [Bound] Node _moneyImages, _moneyBubble;
    [Bound] CanvasGroup _bubble;
    [Bound] UIFlare _playBtnFlare, _buyBtnFlare, _coinBubbleFlare;

    /// <summary>Kept because the event may end while the window is open.</summary>
    MoneyboxEventController? _event;

    /// <summary>
    /// Index into the lists of pictures, jumping parts and flares. SetStage has to set it before
    /// the description and the show animation use it.
    /// </summary>
    int _stage;

    public override bool IsOutdated => _event is not { HasGone: false };

    public override Task Show()
    {
        if (_event is { } box)
        {
            // The player now sees the full piggy bank, so the icon no longer has to report it.
            box.OpenState.SetOpen(false);
            UpdateView(box);
            // An automatic opening that is still queued would show the same window again, and
            // would keep the icon's notificator active.
            ActionSystemController.RemoveAction(Priority.MoneyboxMainWindow);
        }
        return base.Show();
    }

    /// <summary>
    /// The name is ignored: whatever is asked for, the tutorial is pointed to the info button.
    /// </summary>
    public Node? GetTutorialElement(string elementName) => _infoButton.Node;

    protected override void PrepareLinks()
    {
        // Gives no time while the window is hiding. The event is read at each call, so it may be
        // assigned after this.
        _timerText.CountDown(() => HideInProcess ? null : _event?.GetRemainingTime());
        _event = Features.Find<MoneyboxEventController>();
        _closeButton.Clicked.Add(() =>
        {
            ReportAction("close");
            Close();
        });
        _infoButton.Clicked.Add(ShowHelp);
        _button.Clicked.Add(() => TryToBuy().Forget());
        _playBtn.Clicked.Add(static () => Features.Get<StartPlayController>().TryStartUsualLevel().Forget());
    }

    protected override void ReportAction(string action) => _event?.SendStatistic("moneybox", action);

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        // UpdateView activates the play button for an empty piggy bank and the buy button
        // otherwise, so only the visible one is animated.
        var button = _playBtn.Node.ActiveSelf ? _playBtn : _button;
        Pop(0.125, _safeStages[_stage]);
        Pop(0.2, _moneyBubble);
        Pop(0.3, _progressBar.Node);
        Pop(0.35, _moneyImages);
        Pop(0.4, _description.Node);
        Pop(0.4, button.Node);
        List<UIFlare> flares = [_safeFlares[_stage], _coinBubbleFlare];
        // A buy button that cannot be pressed yet gets no flare, which would invite a useless tap.
        if (button.Interactable) flares.Add(button == _playBtn ? _playBtnFlare : _buyBtnFlare);
        sequence.InsertCall(FlaresStart, () => FlareUtility.GetFlaresSequence(flares, BetweenFlares, moveTime: null));

        void Pop(double at, Node part)
        {
            // The scale has to be read before it is set to zero, as it is the size to return to;
            // the bounce overshoots it by 15 percent.
            var scale = part.Scale;
            part.Scale = Vector2.Zero;
            sequence.Insert(at, ReadyToUseAnimations.DoBounceInSequence(part, scale * 1.15f, scale, toPeakDuration: 0.1f, toEndingDuration: 0.06f));
        }
    }

    void UpdateView(MoneyboxEventController box)
    {
        int amount = box.Data.AccumulatedAmount, min = box.Proto.MinMoneyAmount, max = box.Proto.MaxMoneyAmount;
        _moneyAmount.Text = LocalizationManager.FormatNumber(amount);
        _minMoneyAmount.Text = LocalizationManager.FormatNumber(min);
        _maxMoneyAmount.Text = LocalizationManager.FormatNumber(max);
        _multiplyText.Text = box.MultiplierText;
        // The maximum is tested first, because a full piggy bank also reaches the minimum. With
        // limits of 500 and 1000, 499 coins give stage 0, 500 give 1 and 1000 give 2.
        SetStage(amount >= max ? 2 : amount >= min ? 1 : 0);
        _description.Text = _stage switch
        {
            2 => ScriptLocalization.Moneybox_window_description_full,
            1 => ScriptLocalization.Moneybox_window_description_enough,
            _ => string.Format(CultureInfo.InvariantCulture, ScriptLocalization.Moneybox_window_description, LocalizationManager.FormatNumber(min)),
        };
        // Places the coin on the bar where the minimum lies: 500 of 1000 gives 0.5. Without the
        // cast, the integer division would give 0.
        _coinStage_2.Node.AnchorMin = _coinStage_2.Node.AnchorMax = new Vector2((float)min / max, 0.5f);
        AnimateProgress((float)amount / max);
        // A copy of the goods with the current content as its coins, so changing it does not touch
        // the event's own goods.
        var goods = box.GetBankGoods();
        _playBtn.Node.ActiveSelf = amount == 0;
        _button.Node.ActiveSelf = amount > 0;
        // Disabled only while the goods are available but the content is still below the minimum.
        _button.Interactable = amount >= min || !goods.IsAvailable();
        _buttonText.Text = BankItemPresenter.GetPriceText(goods);
    }

    void SetStage(int stage)
    {
        _stage = stage;
        foreach (var (i, picture) in _safeStages.Index()) picture.ActiveSelf = i == stage;
        // A full piggy bank has no progress left to show, so the bar and its coins are hidden.
        _progressBar.Node.ActiveSelf = _moneyImages.ActiveSelf = stage < 2;
        _coinStage_2.SetStageCompleted(stage > 0);
        _coinStage_3.SetStageCompleted(stage > 1);
        MoneyboxJump.Begin(_safes[stage], _bubble, withSound: true);
    }

    /// <summary>Continues the bar from the level that the player last saw.</summary>
    void AnimateProgress(float now)
    {
        var preferences = Engine.Current.Preferences;
        _progressBar.Value = preferences.GetFloat(ShownProgress, 0);
        // Stored before the animation runs, so closing the window halfway does not repeat the same
        // filling next time.
        preferences.Set(ShownProgress, now);
        if (now <= 0) return;
        var filling = ReadyToUseAnimations.DOValueWithOffsets(_progressBar, now, FillTime).After(FillDelay);
        // Only a full piggy bank vibrates, when the filling ends: 0.5 seconds of delay plus 0.5 of
        // movement.
        if (now >= 1) filling.OnComplete(VibrationController.Pulse);
    }

    void ShowHelp()
    {
        if (_event is not { } box) return;
        ReportAction("help_click");
        HelpWindowController.Open(box.Proto.HelpWindow, ThisWindow, TutorialController.IsTutorialActive);
    }

    async Task TryToBuy()
    {
        if (_event is not { } box) return;
        ReportAction("buy");
        // The outcome is not handled here, because the event's own handler completes the event
        // after a successful purchase.
        await Features.Get<BankController>().BuyFrom(this, box.GetBankGoods(), box.Buy);
    }
}
