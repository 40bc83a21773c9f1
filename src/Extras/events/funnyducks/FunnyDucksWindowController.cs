/*
 * Draws the state of the event controller and turns taps into calls to it. The phase, the finds
 * and the open question live there, so a window that is opened again can continue from them.
 * PrepareLinks connects the buttons and lets the first row arrive; ShowPhase sets texts, buttons,
 * basket and question, and runs again after a payment, a question or a turn that goes on. Pick
 * plays one turn: it locks the buttons, lets the controller decide and save, shows the result and
 * replaces the row. While _isBusy is set or _arrival is pending, no duck can be picked.
 */
using System.Globalization;
using System.Numerics;
using core;
using engine.draw;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using engine.ui.layout;
using hud;
using model.config;
using model.content;
using model.events.local;
using rewards;
using shop;
using sound;
using tutorial;
using views;
using views.texts;

namespace events.funnyducks;

/// <summary>The duck pond: a row of ducks, the player's finds, and the distance to the grand prize.</summary>
public sealed class FunnyDucksWindowController : BaseUIController, ITutorialWindowTarget
{
    const float BetweenDucks = 0.08f, FlyTime = 0.55f, RestTime = 0.3f, LookTime = 0.7f, ChickTime = 0.5f, ChickHop = 46, QuestionTime = 0.3f,
        CellFadeTime = 0.2f, LargestFindScale = 1.9f;

    [Bound] Button _closeButton, _infoButton, _mainButton, _leaveButton;
    [Bound] Label _mainButtonText, _leaveButtonText, _text, _timerText, _grandPrizeText;
    [Bound] List<FunnyDucksTarget> _targets;

    /// <summary>The leaves between the reeds and the grand prize, and the chick that moves over them.</summary>
    [Bound] List<Node> _steps;
    [Bound] Node _chick, _basket;

    /// <summary>
    /// The chest on the island. The celebration takes it out of its place and fades it, so it
    /// serves once per opened window.
    /// </summary>
    [Bound] CanvasGroup _grandPrize;
    [Bound] FunnyDucksGrandPrize _celebration;

    /// <summary>
    /// Their number need not match the number of rows; PrepareLinks spreads them over the pond.
    /// </summary>
    [Bound] List<PondLeaf> _leaves;
    [Bound] RewardBubblePresenter _leafBubble;

    [Bound] RewardItemPresenter _rewardPrefab;
    [Bound] Node _cross;

    /// <summary>For pictures of finds that the player may lose.</summary>
    [Bound] Material _atRisk;

    /// <summary>Shows the finds again, while the player is asked about them.</summary>
    [Bound] Node _question, _atStake;
    [Bound] Label _questionTitle;

    /// <summary>Reminds the player of the grand prize before they take their finds.</summary>
    [Bound] Node _stillAhead;
    [Bound] Label _preWinGrandPrizeText;

    /// <summary>Positions from which the ducks arrive, and to which they leave.</summary>
    [Bound] float _entrance = -1500, _exit = 1500;

    /// <summary>
    /// Null if the event is not found when the window opens. OnUpdate then closes the window, and
    /// the methods that use it unchecked are only reached after a check.
    /// </summary>
    FunnyDucksEventController? _pond;
    HardCurrencyPanelController? _currencyPanel;
    LivesPanelController? _livesPanel;

    /// <summary>Whether the player is invited to start.</summary>
    bool _isOpenToStart;

    /// <summary>Whether the player waits for what a duck hides. No button answers until then.</summary>
    bool _isBusy;

    /// <summary>Completes when the current row of ducks has arrived and can be picked.</summary>
    Task _arrival = Task.CompletedTask;

    /// <summary>
    /// A missing controller fails the pattern too, so the window counts as outdated without an
    /// event.
    /// </summary>
    public override bool IsOutdated => _pond is not { HasGone: false };

    FunnyDucksQuestion Asked => _pond?.Asked ?? FunnyDucksQuestion.None;

    public override AudioClipType GetSoundOnopen() => AudioClipType.water_splash;

    /// <param name="elementName">"MainButton", "Target_0" to "Target_3", or "Scroll" for the way over the pond.</param>
    public Node? GetTutorialElement(string elementName) =>
        elementName == "MainButton" ? _mainButton.Node
        : elementName.Contains("Target", StringComparison.Ordinal) ? _targets.ElementAtOrDefault(elementName[^1] - '0')?.Node
        : elementName.Contains("Scroll", StringComparison.Ordinal) ? _leaves[0].Node.Parent
        : Node;

    public override Task Show()
    {
        _currencyPanel = HardCurrencyPanelInitializer.InitHardCurrencyPanel(ThisWindow, bankCallback: null, isFirstSibling: false, bankClose: null);
        _livesPanel = SystemController.ViewManager.Show(UiPanel.LivesPanel) as LivesPanelController;
        // Holds only while this window is shown; Hide switches the offers on again.
        _livesPanel?.OffersLives = false;
        return base.Show();
    }

    public override Task Hide()
    {
        // The next window may keep the panels.
        if (_isBusy) SetBankButtonEnabled(true);
        _livesPanel?.OffersLives = true;
        return base.Hide();
    }

    protected override void PrepareLinks()
    {
        // The lambda reads _pond whenever it is called, so the timer can be set up before the
        // field is filled.
        _timerText.CountDown(() => _pond?.GetRemainingTime());
        _pond = Features.Find<FunnyDucksEventController>();
        _closeButton.Clicked.Add(OnClose);
        _mainButton.Clicked.Add(OnMain);
        _leaveButton.Clicked.Add(OnLeave);
        _infoButton.Clicked.Add(() =>
        {
            ReportAction("info");
            HelpWindowController.Open(Window.FunnyDucksHelpWindow, ThisWindow);
        });
        // The buttons above are connected even without an event; everything below needs one.
        if (_pond is not { } pond) return;
        // Switches off the badge on the icon, which GetNotificatorState requests until this is
        // set.
        pond.Data.MainWindowShown = true;
        foreach (var (i, target) in _targets.Index())
        {
            // Each pass of the loop has its own i, so the handler keeps the index of its duck.
            target.Tapped += () => Pick(i).Forget();
            target.Node.ActiveSelf = false;
        }
        foreach (var (i, leaf) in _leaves.Index())
        {
            // Spreads the leaves evenly over the rows, rounding down: with 10 rows and 4 leaves
            // they stand for rows 0, 2, 5 and 7.
            int row = i * pond.RowCount / _leaves.Count;
            leaf.Init(row, pond.Proto.GetStepType(row), () => ShowPossibleRewards(leaf.Node, row));
        }
        _grandPrizeText.Text = _preWinGrandPrizeText.Text = pond.Proto.GrandPrize.ToString(CultureInfo.InvariantCulture);
        // Placed without a hop. MoveChick in Arrive then gets the same goal and does nothing.
        _chick.AnchoredPosition = GetPlace(pond.Data.CurrentStep);
        ShowPhase();
        // Ducks also arrive while a try is merely on offer, and Pick ignores them until it has
        // started. After the end of the event, only a try that is still under way gets its row.
        if (pond.Data.Phase != FunnyDucksPhase.Start || pond.CanStart()) (_arrival = Arrive()).Forget();
    }

    protected override void OnUpdate()
    {
        // Without its event, the window is empty.
        if (_pond == null) Close();
        // The event may end while the window is open.
        if (_isOpenToStart && _pond is { Data.Phase: FunnyDucksPhase.Start } pond && !pond.CanStart()) ShowPhase();
    }

    protected override void ReportAction(string action) => _pond?.SendStatistic("guessing_window", action);

    static string Get(string term) => LocalizationManager.GetTranslation(term);

    /// <summary>
    /// A null price means free. Both terms may be the same, as on the start button, and then only
    /// the amount makes the difference.
    /// </summary>
    static string WithPrice(string free, string paid, IPurchasable? price) => price == null ? Get(free) : $"{Get(paid)} <sprite=2> {price.getPrice().Value}";

    /// <summary>
    /// Scales the row to the nodes of the way: with 8 nodes and 12 rows, step 6 gives node 4 and
    /// step 11 gives node 7. Max avoids a division by zero in a pond without rows, and Clamp keeps
    /// other steps on the way.
    /// </summary>
    Vector2 GetPlace(int step) => _steps[Math.Clamp(step * _steps.Count / Math.Max(_pond!.RowCount, 1), 0, _steps.Count - 1)].AnchoredPosition;

    /// <summary>Shows the actions that are currently possible.</summary>
    void ShowPhase()
    {
        if (_pond is not { } pond) return;
        ShowBasket();
        ShowQuestion();
        foreach (var leaf in _leaves) leaf.Show(pond.Data.CurrentStep);
        bool hasFound = pond.Data.CurrentRewards.Count > 0;
        // Lets OnUpdate redraw just once when the event ends: the redraw sets this to false, which
        // stops the check there.
        _isOpenToStart = pond.CanStart();
        (_text.Text, _mainButtonText.Text, _leaveButtonText.Text) = pond.Data.Phase switch
        {
            _ when Asked == FunnyDucksQuestion.Leave => (
                Get(hasFound ? "GuessingEvent_QuitWindow_Text" : "GuessingEvent_QuitWindow_Text_NoRewards"), Get("GuessingEvent_QuitWindow_Stay"), Get("GuessingEvent_QuitWindow_QuitButton")),
            _ when Asked == FunnyDucksQuestion.Collect => (
                Get("GuessingEvent_CollectWindow_Text"), Get("GuessingEvent_CollectButton"), Get("GuessingEvent_CollectWindow_Back")),
            FunnyDucksPhase.Start => (Get(pond.CanStart() ? "GuessingEvent_Start" : "GuessingEvent_Over"),
                pond.CanStart() ? WithPrice("GuessingEvent_StartButton", "GuessingEvent_StartButton", pond.TryPrice) : Get("General_Button_Continue"), ""),
            FunnyDucksPhase.Save => (Get("GuessingEvent_Missed"), WithPrice("GuessingEvent_PlayOnFreeButton", "GuessingEvent_PlayOnButton", pond.SavePrice),
                Get("GuessingEvent_QuitWindow_QuitButton")),
            _ => (Get(hasFound ? "GuessingEvent_Choose" : "GuessingEvent_ChooseFirst"), Get("GuessingEvent_CollectButton"), ""),
        };
        // The cases above use an empty text for "no second button". Those for an open question
        // come first, so they win over the phase beneath.
        _leaveButton.Node.ActiveSelf = _leaveButtonText.Text != "";
        // Hidden only during a turn without finds and without a question, when there is nothing to
        // collect.
        _mainButton.Node.ActiveSelf = Asked != FunnyDucksQuestion.None || hasFound || pond.Data.Phase != FunnyDucksPhase.PlayerTurn;
    }

    /// <summary>
    /// Finds are at risk after an empty duck, and while the player is asked about leaving, since
    /// giving up loses them.
    /// </summary>
    void ShowBasket() =>
        ShowRewards(_basket, _pond!.Data.CurrentRewards, isAtRisk: Asked == FunnyDucksQuestion.Leave || _pond.Data.Phase == FunnyDucksPhase.Save);

    /// <param name="isAtRisk">Whether to cross out and grey what the player may lose.</param>
    List<RewardItemPresenter> ShowRewards(Node row, IEnumerable<IReward> rewards, bool isAtRisk)
    {
        // Cells from an earlier call are gone after this, so callers have to use the returned
        // list.
        row.DestroyChildren();
        // ToList creates the clones once; the lazy query would clone again on each pass over it.
        var cells = rewards.Select(reward => _rewardPrefab.Clone(reward, row)).ToList();
        if (!isAtRisk) return cells;
        foreach (var cell in cells)
        {
            _cross.Clone(cell.Node).ActiveSelf = true;
            cell.RewardImage.Material = _atRisk;
        }
        return cells;
    }

    void ShowQuestion()
    {
        // Read before the node is switched on, so that the question pops up once and not at every
        // redraw.
        bool isNew = !_question.ActiveSelf;
        _question.ActiveSelf = Asked != FunnyDucksQuestion.None;
        _basket.ActiveSelf = !_question.ActiveSelf;
        if (!_question.ActiveSelf) return;
        _questionTitle.Text = Get(Asked == FunnyDucksQuestion.Leave ? "GuessingEvent_QuitWindow_Title" : "GuessingEvent_CollectWindow_Title");
        _stillAhead.ActiveSelf = Asked == FunnyDucksQuestion.Collect;
        var found = _pond!.Data.CurrentRewards;
        // Players who have found nothing yet see what they would miss.
        if (found.Count > 0) ShowRewards(_atStake, found, isAtRisk: Asked == FunnyDucksQuestion.Leave);
        else ShowRewards(_atStake, [MoneyRewardItem.OfCoins(_pond.Proto.GrandPrize)], isAtRisk: false);
        // The size of the row is needed next, and has to include the cells just added.
        LayoutStage.Rebuild(_question);
        // Fits the row to the width of its parent, up to a limit: in a width of 900, a row of 300
        // would grow 3 times and stops at 1.9, one of 600 grows 1.5 times, and one of 1200 shrinks
        // to 0.75.
        _atStake.Scale = new Vector2(Math.Min(LargestFindScale, _atStake.Parent!.Size.X / _atStake.Size.X));
        if (isNew) _question.TweenScale(1, QuestionTime).From(new Vector2(0.6f)).WithEase(Ease.OutBack);
    }

    void Ask(FunnyDucksQuestion question)
    {
        _pond!.Asked = question;
        ShowPhase();
    }

    void ShowPossibleRewards(Node leaf, int row)
    {
        if (_leafBubble.ShowInProgress) return;
        _leafBubble.Init(new RewardModel { rewards = _pond!.Proto.GetPossibleRewards(row) }, autoHide: true);
        _leafBubble.ShowAt(leaf);
    }

    /// <summary>Shows the next row of ducks, and moves the chick to its leaf.</summary>
    async Task Arrive()
    {
        float delay = 0;
        Tween? last = null;
        // Index comes before Reverse, so i is still the number of the duck while the last one
        // starts first. Four ducks start at 0, 0.08, 0.16 and 0.24 seconds.
        foreach (var (i, target) in _targets.Index().Reverse())
        {
            target.Node.ActiveSelf = true;
            last = target.SwimIn(_entrance, delay);
            delay += BetweenDucks;
            // Has to follow SwimIn, which shows the duck and hides the sign. Needed when the
            // window opens in the middle of a row whose empty duck is known.
            if (_pond!.IsFoundEmpty(i)) target.ShowEmpty();
        }
        SoundManager.Play(AudioClipType.DuckTap);
        MoveChick(GetPlace(_pond!.Data.CurrentStep));
        // All swim equally long, so the one that started last arrives last: with four ducks after
        // 0.24 + 0.7 = 0.94 seconds. There must be at least one target.
        await last!.Done;
    }

    /// <summary>Replaces the ducks by the next row.</summary>
    /// <param name="delay">Seconds for a look at what the others hid.</param>
    async Task ChangeRow(float delay)
    {
        await Wait(delay);
        await Leave();
        // The window may have been closed while the old row was leaving.
        if (UiActive()) await Arrive();
    }

    void SetBusy(bool isBusy)
    {
        _isBusy = isBusy;
        // The close button stays as it is; OnClose checks _isBusy itself.
        _mainButton.Interactable = _leaveButton.Interactable = _infoButton.Interactable = !isBusy;
        SetBankButtonEnabled(!isBusy);
    }

    void SetBankButtonEnabled(bool isEnabled)
    {
        if (_currencyPanel?.UiActive() == true) _currencyPanel.LocalLock = !isEnabled;
    }

    void MoveChick(Vector2 goal)
    {
        // The goal is an anchored position but Jump gets a local one, so the distance still to go
        // is added to the local position. From anchored 20 to 80, a local 100 becomes 160.
        if (goal != _chick.AnchoredPosition) _chick.Jump(_chick.LocalPosition + goal - _chick.AnchoredPosition, ChickHop, 1, ChickTime);
    }

    async Task Pick(int duck)
    {
        // While ChangeRow runs, the controller already holds the next row but the old ducks may
        // still be visible. Checking _arrival keeps a tap on them from picking in the new row.
        if (_isBusy || !_arrival.IsCompleted || Asked != FunnyDucksQuestion.None || _pond is not { Data.Phase: FunnyDucksPhase.PlayerTurn } pond) return;
        // Set before the first await, so that a second tap cannot start another turn.
        SetBusy(true);
        // Has to be read before the pick, which moves the step on or resets the try. With 10 rows,
        // step 9 is the last.
        bool isLast = pond.Data.CurrentStep + 1 == pond.RowCount;
        // Read the row before the find, which creates the next one.
        var row = _targets.Select((_, i) => pond.GetHidden(i)).ToArray();
        // ToArray asks IsFoundEmpty now. A lazy query would ask after the pick, when the empty
        // duck may belong to the next row.
        var others = _targets.Index().Where(target => target.Index != duck && !pond.IsFoundEmpty(target.Index)).ToArray();
        // The last find also ends the try, which empties this list.
        IReward[] earlier = [.. pond.Data.CurrentRewards];
        // The find is saved before the animation, so that closing the game does not lose it.
        var found = pond.Pick(duck);
        await _targets[duck].Reveal(found).Done;
        TriggerCustomEvent("TargetTap");
        if (found != null)
        {
            // Only after a find: after an empty duck the player may continue with this row, and
            // must not see what is left in it.
            foreach (var (i, target) in others) target.ShowMissed(row[i]);
            await Fly(_targets[duck].Prize, _basket);
            if (isLast)
            {
                if (Exists) await ShowGrandPrize(earlier.Append(found).CombineRewards());
                // Runs even if the window is gone by now, because the prize is already given and
                // has yet to be shown. The buttons stay locked, as the window with the prizes
                // takes over.
                pond.PresentPrize();
                return;
            }
        }
        if (!Exists) return;
        SetBusy(false);
        ShowPhase();
        // Not awaited: the buttons answer again while the row changes, and only picking waits for
        // the new ducks.
        if (found != null) (_arrival = ChangeRow(LookTime)).Forget();
    }

    Task Wait(float seconds) => new Sequence().WithTarget(this).AppendInterval(seconds).Done;

    /// <param name="finds">Everything that the player has found, without the grand prize.</param>
    Task ShowGrandPrize(List<IReward> finds)
    {
        _text.Text = Get("RewardTitle_GrandPrize");
        _mainButton.Node.ActiveSelf = false;
        var prize = MoneyRewardItem.OfCoins(_pond!.Proto.GrandPrize);
        var cell = ShowRewards(_basket, finds, isAtRisk: false).Find(shown => shown.Reward.SubType == prize.SubType);
        // The cell shows the finds alone until the first coin lands, then this sum: 200 coins
        // found and a grand prize of 1000 give 1200.
        var total = finds.Append(prize).CombineRewards().First(reward => reward.SubType == prize.SubType);
        if (cell == null)
        {
            cell = _rewardPrefab.Clone(prize, _basket);
            // Without coins among the finds, an invisible cell gives the flight its goal and fades
            // in when the first coin lands.
            cell.ItemCanvas.Alpha = 0;
        }
        // Play reads the position of the cell while it builds the flights, so the layout has to be
        // settled before.
        LayoutStage.Rebuild(_basket);
        return _celebration.Play(_grandPrize, cell.Node, onArrival: () =>
        {
            cell.Init(total);
            cell.ItemCanvas.TweenAlpha(1, CellFadeTime);
        }).Done;
    }

    Task Fly(Node prize, Node goal)
    {
        // A copy flies in the window itself, so the flight does not depend on the place of the
        // duck, which the next row resets.
        var flying = prize.Clone(Node);
        flying.Position = prize.Position;
        prize.ActiveSelf = false;
        var end = Node.ToLocal(goal.Position);
        // The control points are raised by 220 over both ends, which bends the path into an arc.
        // The task includes the bounce of the goal: 0.55 + 0.3 = 0.85 seconds.
        var flight = new Sequence().WithTarget(flying)
            .Insert(
                0, flying.Follow(start => TweenPath.Bezier(start, end, start + new Vector2(0, 220), end + new Vector2(0, 220)), FlyTime).WithEase(Ease.InQuad))
            .InsertCall(FlyTime, () =>
            {
                SoundManager.Play(AudioClipType.GoalScore);
                flying.Destroy();
            })
            .Insert(FlyTime, goal.PunchScale(new Vector2(0.15f), RestTime, vibrato: 2));
        return flight.Done;
    }

    /// <summary>Lets the row of ducks swim out of view.</summary>
    async Task Leave()
    {
        var leaving = new Sequence().WithTarget(this);
        // Index comes after Reverse here, so i is the order of leaving and not the number of the
        // duck. The sequence holds the offsets, hence no delay for SwimOut.
        foreach (var (i, target) in _targets.AsEnumerable().Reverse().Index()) leaving.Insert(i * BetweenDucks, target.SwimOut(_exit, 0));
        await leaving.Done;
    }

    void OnMain()
    {
        if (_isBusy || _pond is not { } pond) return;
        TriggerCustomEvent("OnMainButton");
        // An open question takes over the button, so it is handled before the phase.
        switch (Asked)
        {
            case FunnyDucksQuestion.Leave:
                pond.SendStatistic("guessing_pre_lose", "return");
                Ask(FunnyDucksQuestion.None);
                return;
            case FunnyDucksQuestion.Collect:
                pond.SendStatistic("guessing_pre_win", "collect");
                // Collect passes this window on as the one to hide behind the rewards, so nothing
                // is redrawn here.
                pond.Collect();
                return;
        }
        switch (pond.Data.Phase)
        {
            // After the end of the event the button says "continue" and only closes the window.
            case FunnyDucksPhase.Start when !pond.CanStart(): Close(); return;
            case FunnyDucksPhase.Start:
                if (Pay(pond.TryStart)) (_arrival = ChangeRow(delay: 0)).Forget();
                return;
            // The row stays, unlike after a start: the empty duck is out of the game and the
            // player picks among the others.
            case FunnyDucksPhase.Save: Pay(pond.TryPlayOn); return;
            default:
                ReportAction("collect");
                Ask(FunnyDucksQuestion.Collect);
                return;
        }
    }

    /// <summary>Pays, or opens the shop if the player has too little, and returns to the pond afterwards.</summary>
    bool Pay(Func<bool> tryPay)
    {
        bool isPaid = tryPay();
        // The controller has already taken the payment, changed the phase and saved, so drawing is
        // all that remains.
        if (isPaid) ShowPhase();
        else Features.Get<BankController>().Open(new BankOpenParameters(), ThisWindow);
        return isPaid;
    }

    /// <summary>Asks whether the player wants to give up a try.</summary>
    void OnClose()
    {
        if (_isBusy || HideInProcess) return;
        ReportAction("close");
        // An open question is only withdrawn. During a try the player is asked first, and the
        // window closes at once only outside of one.
        if (Asked != FunnyDucksQuestion.None) Ask(FunnyDucksQuestion.None);
        else if (_pond is { Data.Phase: not FunnyDucksPhase.Start }) Ask(FunnyDucksQuestion.Leave);
        else Close();
    }

    void OnLeave()
    {
        if (_isBusy || _pond is not { } pond) return;
        // The second button goes back from the question about collecting, and confirms the one
        // about leaving. Without a question it is visible only after an empty duck, and then asks
        // before the finds are lost.
        if (Asked == FunnyDucksQuestion.Collect)
        {
            pond.SendStatistic("guessing_pre_win", "return");
            Ask(FunnyDucksQuestion.None);
            return;
        }
        if (Asked == FunnyDucksQuestion.None)
        {
            Ask(FunnyDucksQuestion.Leave);
            return;
        }
        // Sent before GiveUp, because the statistic includes the step and the finds, which the
        // reset clears.
        pond.SendStatistic("guessing_pre_lose", "quit");
        pond.GiveUp();
        Close();
    }
}
