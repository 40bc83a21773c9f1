/*
 * Presents received rewards, hands them over and then opens whatever comes next. HandleArguments
 * starts Present, which may unpack a present, then builds the title, cells and characters, and
 * finally sets _canStartRewardsFly. From then on a tap runs StartFly, where the collect helper
 * flies the cells and releases the rewards. Both the normal end and the shortcuts lead to
 * CloseWindow, and Hide then runs GoOn for the follow-ups and callbacks. _tapsCount serves the
 * unpacking as well as the flight, and _isReleased keeps the full release to a single time
 * whichever path gets there first.
 */
using System.Numerics;
using analytics;
using core;
using engine;
using engine.draw;
using engine.input;
using engine.particles;
using engine.scene;
using engine.skeletons;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using model.config;
using model.content;
using sound;
using views;
using views.kit.characters;
using views.kit.fitting;
using views.resources;
using views.texts;

namespace rewards;

/// <summary>
/// Presents rewards that the player has received. A tap sends them to the counters, which update as each one lands. Further taps finish this at once.
/// </summary>
public sealed class RewardsWindowController : BaseUIController<RewardWindowParameter>, IPointerClick
{
    const int TapsToSkip = 3;
    const float FadeTime = 0.3f, TextAppearDuration = 0.15f, CharacterTime = 0.6f, NarrowestWithCharacters = 1.67f;
    /// <summary>
    /// PresentOpenShare is the part of the opening animation to wait for before the content
    /// appears: if Open returns 2 seconds, the cells come out after 0.9.
    /// </summary>
    const float PresentFadeOutTime = 0.2f, PresentOpenShare = 0.45f, PresentSinkTime = 0.5f;

    /// <summary>Seconds for counting up an increased reward, seconds before that, and seconds for showing the multiplier.</summary>
    const float CountTime = 1.5f, CountDelay = 0.5f, MultiplierTime = 1;

    [Bound] RewardsWindowWrapFunctionality _rewardsWindowWrap;
    [Bound] PresentPresenter _present, _piggyBank;

    /// <summary>Two control points for the flight of the present, and its end. Rewards appear at the end, even without a present.</summary>
    [Bound] List<Node> _presentWay;

    /// <summary>Bursts when they open.</summary>
    [Bound] Node _presentBurst, _piggyBankBurst;

    [Bound] RewardItemPresenter _rewardItemPresenter;
    [Bound] RewardItemDatabase _database;
    [Bound] Dictionary<CharacterPlacement, Node> _characterContainers;
    [Bound] CanvasGroup _background, _withoutCharacterCanvasGroup, _descriptionPanel;
    [Bound] Label _title, _description, _tapToContinueText, _multiplierText, _mainRewardText;

    /// <summary>Opens an explanation of how to increase the rewards.</summary>
    [Bound] Button _improveButton;

    [Bound] Label _improveText;
    [Bound] TitleTextAnimation _titleTypeAnimation;
    [Bound] Dictionary<RewardsWindowVFXType, VFXData> _vfxData;

    readonly List<RewardItemPresenter> _itemPresenters = [];
    readonly List<Node> _effects = [];
    readonly List<SkeletonView> _characters = [];
    /// <summary>
    /// Resources are added before their loading is awaited, so OnDestroy also releases those that
    /// were still loading when the window went away.
    /// </summary>
    readonly List<ICachedResource> _loadedCharacters = [];
    /// <summary>
    /// _unpacking ends the waits in Unpack, and _fly is handed to the collect helper to end the
    /// flight.
    /// </summary>
    readonly CancellationTokenSource _unpacking = new(), _fly = new();
    RewardWindowParameter _params = new();
    IAfterRewardsMT[] _afterRewards = [];
    /// <summary>
    /// Set only when the present has opened without being skipped. CreateCells then puts it away,
    /// whereas a skipped present is put away by Unpack itself.
    /// </summary>
    PresentPresenter? _opened;
    bool _canStartRewardsFly, _isUnpacking, _hasStarted, _isReleased;
    int _tapsCount;

    static RewardsCollectHelper CollectHelper => Features.Get<RewardsCollectHelper>();

    public override async Task Hide()
    {
        // Not awaited, so the follow-ups run while the window is hiding. Without follow-ups, GoOn
        // has no await to stop at and has told its callbacks before the next line runs.
        GoOn().Forget();
        StatisticController.SendActionsEvent("reward", "hide");
        await base.Hide();
        await Wait.Seconds(FadeTime);
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        // StartFly sets _hasStarted before its first await, so a second tap cannot start another
        // flight. The starting tap is not counted: with TapsToSkip at 3, the third tap after it
        // closes the window. Taps before the cells are ready do nothing, except during unpacking.
        if (_canStartRewardsFly && !_hasStarted) StartFly().Forget();
        else if ((_hasStarted || _isUnpacking) && ++_tapsCount >= TapsToSkip)
        {
            if (_hasStarted) CloseWindowImmediately();
            else _unpacking.Cancel();
        }
    }

    protected override void HandleArguments(RewardWindowParameter? argument)
    {
        _params = argument ?? _params;
        Present().Forget();
    }

    /// <summary>The player already has the rewards at this point.</summary>
    protected override void OnFirstFrame()
    {
        // Each follow-up is asked once, here, and the answer is kept. CloseWindow and GoOn both
        // rely on this list to agree on which of them opens the next window.
        _afterRewards = [.. Features.All<IAfterRewardsMT>().Where(static after => after.CheckNeedToShowMT())];
        foreach (var after in _afterRewards) after.Preload();
    }

    protected override void MakeShowAnimation(Sequence sequence) => sequence.Append(CanvasGroup!.TweenAlpha(1, FadeTime).From(0));
    protected override void MakeHideAnimation(Sequence sequence) => sequence.Append(_withoutCharacterCanvasGroup.TweenAlpha(0, TextAppearDuration));

    protected override void OnDestroy()
    {
        CollectHelper.Dispose();
        // Covers a window that is destroyed before its rewards were collected. After a normal
        // release this does nothing, because of _isReleased.
        ReleaseRewards();
        SystemController.ResourceManager.ReleaseCachedResources(_loadedCharacters);
    }

    async Task Present()
    {
        try
        {
            var tune = _params.RewardTextType == RewardTextType.LocationCompleted ? AudioClipType.place_done : AudioClipType.reward_jingle_v2;
            if (!_params.ShowFinalAnimationStateInstantly) SoundManager.Play(tune);
            if (_params.StartDelay > 0) await Wait.Seconds(_params.StartDelay);
            // Without a PresentType, or when the final state is wanted at once, the present is
            // left out. The start delay above applies in both cases.
            if (_params is { PresentType: { } present, ShowFinalAnimationStateInstantly: false }) await Unpack(present);
            // The window may have been closed during the waits. Returning here also leaves out the
            // lines after the catch, so a closed window never allows the flight or reports that it
            // was shown.
            if (!UiActive()) return;
            // Each type needs an entry in _vfxData. A missing one throws, and the catch then
            // allows the flight although the title and cells have not been made.
            foreach (var type in _params.RewardsWindowVFXTypes) Celebrate(_vfxData[type]);
            ShowTitle();
            CreateCells();
            // The characters load side by side, and the flight is not allowed until the last has
            // been placed or left out. The cells are already appearing meanwhile.
            await Task.WhenAll(_params.RewardCharactersParameters.Select(ShowCharacter));
            if (_params.BeforeCanStartFlyDelay > 0) await Wait.Seconds(_params.BeforeCanStartFlyDelay);
        }
        catch (Exception failure)
        {
            Log.Failure(failure, "Presenting a reward");
        }
        // Whatever has failed, let the player collect the reward and leave.
        _canStartRewardsFly = true;
        _params.OnCanStartRewardsFly.Tell();
        StatisticController.SendActionsEvent("reward", "show");
    }

    /// <summary>Opens the present. Impatient taps skip this, and do not count afterwards.</summary>
    async Task Unpack(PresentType type)
    {
        _isUnpacking = true;
        var (prefab, burst) = type == PresentType.PiggyBank ? (_piggyBank, _piggyBankBurst) : (_present, _presentBurst);
        var present = prefab.Clone(_withoutCharacterCanvasGroup.Node, type);
        // The content passes in front of the present.
        present.Node.SiblingIndex = _rewardsWindowWrap.Node.SiblingIndex;
        if (_params.RewardMultipliersParameters is { RewardsImproveActive: true, MultiplierValue: var times }) ShowMultiplier(times);
        // Only a list of exactly two points replaces the bound control points. The third node, the
        // end of the way, stays as it is because the cells fly out from it.
        if (_params.CustomPresentBezierPoints is [var first, var second]) (_presentWay[0].AnchoredPosition, _presentWay[1].AnchoredPosition) = (first, second);
        bool hasCoins = type == PresentType.PiggyBank || _params.RewardModel.rewards.Exists(static reward => reward is MoneyRewardItem);
        try
        {
            // Cancelling ends only this wait and not the movement itself, so the catch has to put
            // the present away.
            await present.MoveToPos(_presentWay[0].Position, _presentWay[1].Position, _presentWay[2].Position).Done.WaitAsync(_unpacking.Token);
            SoundManager.Play(AudioClipType.reward_riser);
            await Wait.Seconds(present.Open(timeScale: 0.8f, hasCoins) * PresentOpenShare, _unpacking.Token);
            burst.ActiveSelf = true;
            _opened = present;
        }
        catch (OperationCanceledException)
        {
            // Taps spent on skipping the present must not shorten the flight, which would
            // otherwise end at the first tap after its start.
            _tapsCount = 0;
            PutAway(present, 0);
        }
        _isUnpacking = false;
    }

    /// <summary>Removes the present to make room for its content.</summary>
    static void PutAway(PresentPresenter present, float delay)
    {
        // The sinking starts at once, and the delay holds back only the fade. With a delay of 0
        // the present is destroyed after 0.2 seconds, before the 0.5 seconds of sinking are over.
        present.Node.TweenBy(new Vector2(0, -present.Node.Size.Y / 2), PresentSinkTime).WithEase(Ease.InOutSine);
        present.DoFadeOut(PresentFadeOutTime).After(delay).OnComplete(present.Node.Destroy);
    }

    /// <summary>Shows the multiplier of the rewards next to the present.</summary>
    void ShowMultiplier(int times)
    {
        _multiplierText.Text = $"x{times}";
        // Runs beside the flight of the present, without being awaited. The text grows and fades
        // in from 0.4 to 0.7 seconds, shrinks until 0.78, stays for one second and is gone at
        // about 1.96.
        new Sequence().WithTarget(_multiplierText)
            .Insert(0.4, _multiplierText.TweenAlpha(1, FadeTime))
            .Insert(0.4, _multiplierText.Node.TweenScale(1.4f, FadeTime))
            .Append(_multiplierText.Node.TweenScale(1, 0.08f))
            .Append(_multiplierText.TweenAlpha(0, 0.18f).After(MultiplierTime));
    }

    void Celebrate(VFXData effect)
    {
        var shown = effect.Prefab.Clone(_withoutCharacterCanvasGroup.Node);
        if (effect.AtTheBottom) shown.MoveToBack();
        _effects.Add(shown);
    }

    void ShowTitle()
    {
        _title.Node.ActiveSelf = _params.RewardTextType != RewardTextType.None;
        if (!_title.Node.ActiveSelf) return;
        // The key contains the name of the enum member, so a new RewardTextType needs a
        // translation such as RewardTitle_LocationCompleted, and renaming a member changes its
        // key.
        _title.Text = LocalizationManager.GetTranslation($"RewardTitle_{_params.RewardTextType}");
        if (!_params.ShowFinalAnimationStateInstantly) _titleTypeAnimation.Play();
    }

    void CreateCells()
    {
        // Includes medals that have just filled the season's track.
        var shown = _params.RewardModel.rewards.CombineRewards().Where(static reward => reward.IsView).ToLookup(static reward => reward.Type.IsMainReward());
        // Additional rewards get a single row if there are main ones above them. Those beyond this
        // limit get no cell, while the main rewards are not limited.
        int room = RewardsWindowWrapFunctionality.GetMaxAdditionalRewardsCount(shown[true].Any());
        var main = shown[true].SortByPriorityMainRewards().ConvertAll(CreateCell);
        var additional = shown[false].SortByPriorityAdditionalRewards().Take(room).Select(CreateCell).ToList();
        // Characters at the sides leave less room.
        bool hasRoom = _params.RewardCharactersParameters.Count == 0;
        _rewardsWindowWrap.Put(main, additional, hasRoom);
        if (!hasRoom) _rewardsWindowWrap.Node.Scale = Vector2.One;
        // The present stays until the longer group has come out: with 2 main and 5 additional
        // cells it fades after 5 delays. If there was no present, or it was skipped, the burst
        // alone accompanies the cells.
        if (_opened is { } present) PutAway(present, Math.Max(main.Count, additional.Count) * RewardItemDatabase.DelayBetweenRewardsAppear);
        else if (!_params.ShowFinalAnimationStateInstantly) _presentBurst.ActiveSelf = true;
        // Must follow Put, which computes the final places and then switches the layout off, so
        // that it does not pull the cells back while they are animated.
        Appear(main);
        Appear(additional);
        _itemPresenters.AddRange([.. main, .. additional]);
        float end = Math.Max(main.Count, additional.Count) * RewardItemDatabase.DelayBetweenRewardsAppear + FadeTime;
        _tapToContinueText.TweenAlpha(1, TextAppearDuration).After(end);
        // The text needs the space of the missing group, so it is left out when both groups are
        // shown.
        if (main.Count == 0 || additional.Count == 0) Describe(end);
        if (main.Count == 0) return;
        _mainRewardText.Text = _params.MainRewardDescription;
        _mainRewardText.TweenAlpha(1, TextAppearDuration).After(end);
    }

    /// <summary>
    /// Call this only once per window, since the click handler and the offset of the panel would
    /// both add up.
    /// </summary>
    void Describe(float delay)
    {
        // False without multiplier parameters, because the nested pattern does not match null. A
        // description given by the caller also rules the button out, so the panel holds either a
        // text or the button.
        bool couldGrow = _params is { AdditionalDescription: "", RewardMultipliersParameters.RewardsImproveActive: false };
        string grown = _params.RewardMultipliersParameters is { RewardsImproveActive: true }
            ? LocalizationManager.GetTranslation("reward_daily_quests_text_bottom")
            : "";
        _description.Text = _params.AdditionalDescription != "" ? _params.AdditionalDescription : grown;
        _improveButton.Node.ActiveSelf = couldGrow;
        if (couldGrow)
        {
            _improveText.Text = TextTagsSetter.GetFormattedMaterialText(
                LocalizationManager.GetTranslation("reward_daily_quests_text_bottom_multiply"), MaterialNames.MaterialGoldGradientShadow);
            _improveButton.Clicked.Add(OpenMultipliersWindow);
        }
        else if (_description.Text == "") return;
        _descriptionPanel.Node.Position += new Vector2(0, _params.AdditionalPanelOffsetY);
        _descriptionPanel.TweenAlpha(1, TextAppearDuration).After(delay);
    }

    /// <summary>Opens the window in which the player can increase the rewards. They are collected without an animation.</summary>
    void OpenMultipliersWindow()
    {
        _params.RewardMultipliersParameters?.Improve?.Invoke();
        CloseWindowImmediately();
    }

    RewardItemPresenter CreateCell(IReward reward) => _rewardItemPresenter.Clone(reward, _rewardsWindowWrap.Node);

    void Appear(List<RewardItemPresenter> cells)
    {
        bool atOnce = _params.ShowFinalAnimationStateInstantly;
        for (int i = 0; i < cells.Count; i++)
        {
            cells[i].AddBottomEffect(RewardItemEffectType.Backglow, activeFromStart: atOnce);
            cells[i].AddBottomEffect(RewardItemEffectType.RewardBeforeFlyStart, activeFromStart: false);
            // Counted within each group, so the main and the additional cells start to appear
            // together, each group from its own first cell.
            float delay = atOnce ? 0 : i * RewardItemDatabase.DelayBetweenRewardsAppear;
            if (!atOnce)
            {
                cells[i].AddTopEffect(RewardItemEffectType.EnableFromZeroScale, activeFromStart: false);
                RewardsAnimations.MakeAppearFromZeroScaleAnimation(cells[i], delay);
                RewardsAnimations.FlyOut(cells[i], _presentWay[2].Position, delay);
            }
            // Only rewards with a known old value count up. Counting starts half a second after
            // the cell's own delay and also happens when the final state is shown at once.
            if (_params.RewardMultipliersParameters?.GetOldValue(cells[i].Reward) is { } before)
                RewardsAnimations.SetValueAnimated(cells[i], delay + CountDelay, before, CountTime);
        }
    }

    async Task ShowCharacter(RewardCharacterParameters parameters)
    {
        var asset = parameters.RewardCharacterAsset;
        // On narrow screens, or if the character's pack has not been downloaded, this finishes at
        // once and Present goes on without the character.
        if (ScreenSize.Ratio < NarrowestWithCharacters || !SystemController.ExpansionController.IsPackDownloaded(asset.ResourseGroup)) return;
        var prefab = SystemController.ResourceManager.LoadCachedResource<Node>(asset.PrefabName);
        _loadedCharacters.Add(prefab);
        await prefab.Task;
        if (!UiActive() || prefab.Result() is not { } found) return;
        var character = found.Clone(_characterContainers[parameters.CharacterPlacement]).Require<SkeletonView>();
        _characters.Add(character);
        if (_params.ShowFinalAnimationStateInstantly) character.State.Set(0, "idle", loops: true);
        else SkeletonCharsAnimations.DoCharacterHorizontalSlideUsingTween(character, delay: 0, CharacterTime, "in+animation", "idle");
        if (asset.RewardCharacterType == RewardCharacterType.Vuz)
            SoundManager.Play(Engine.Current.Random.Next(2) == 0 ? AudioClipType.Vuz_joy_1 : AudioClipType.Vuz_joy_2);
    }

    async Task StartFly()
    {
        _hasStarted = true;
        StatisticController.SendActionsEvent("reward", "click");
        foreach (var character in _characters) SkeletonCharsAnimations.DoCharacterHorizontalSlideBackUsingTween(character, delay: 0, CharacterTime);
        foreach (var effect in _effects) effect.GetBelow<ParticleSystem>()?.Stop();
        // Cells may still be appearing when the player taps. Completing their tweens puts them in
        // their final places, so that the flight starts from there.
        foreach (var cell in _itemPresenters) Engine.Current.Tweens.Kill(cell.Node, complete: true);
        // The fade-in may still be waiting for its delay. Without this it would start later and
        // bring the text back during the flight.
        Engine.Current.Tweens.Kill(_tapToContinueText);
        _tapToContinueText.TweenAlpha(0, FadeTime);
        Engine.Current.Tweens.Kill(_mainRewardText);
        _mainRewardText.TweenAlpha(0, FadeTime);
        _descriptionPanel.TweenAlpha(0, TextAppearDuration);
        _background.TweenAlpha(0, FadeTime);
        _titleTypeAnimation.Hide();
        try
        {
            // Inside the try, so that a failing callback cannot keep the window open. The flight
            // is then left out, and OnDestroy releases the rewards.
            _params.OnStartFlyCallback?.Invoke();
            var collecting = CollectHelper.Collect(
                new RewardsCollectHelperParams(_itemPresenters, _database, ReleaseRewards, ReleaseSpecificReward, _params.LongRewardsEndWaiting), _fly.Token);
            // Draw the flying rewards above the panels that count them.
            Node.MoveToFront();
            await collecting;
        }
        catch (Exception failure)
        {
            Log.Failure(failure, "Collecting a reward");
        }
        CloseWindow();
    }

    void CloseWindowImmediately()
    {
        // The order matters: the flight is told to stop first, then everything not yet released is
        // released in one go, and only then does the window close.
        _fly.Cancel();
        ReleaseRewards();
        CloseWindow();
    }

    void CloseWindow()
    {
        // A shortcut and the end of StartFly can both arrive here. The later one finds the window
        // inactive and must not open the next window again.
        if (!UiActive()) return;
        // With follow-ups pending, the next window has to wait for them, and GoOn opens it
        // instead.
        if (_params.OpenAfterWindow != Window.Empty && _afterRewards.Length == 0)
            SystemController.ViewManager.Show(_params.OpenAfterWindow, withHide: ThisWindow);
        // Does nothing if that window has replaced this one.
        SystemController.ViewManager.LeaveToOpener(ThisWindow);
    }

    /// <summary>Runs what follows the window, which may no longer exist.</summary>
    async Task GoOn()
    {
        try
        {
            // They run one after another, each waiting for the one before. A failure drops the
            // remaining ones, but the next window and the callbacks below still get their turn.
            foreach (var after in _afterRewards) await after.ShowMT();
        }
        catch (Exception failure)
        {
            Log.Failure(failure, "Showing what comes after a reward");
        }
        if (_afterRewards.Length > 0 && _params.OpenAfterWindow != Window.Empty) SystemController.ViewManager.Show(_params.OpenAfterWindow);
        _params.CloseCallback.Tell();
        TellReceiver();
        SystemController.ViewManager.Return();
        SystemController.ViewManager.ReloadPanels();
    }

    void ReleaseSpecificReward(RewardType type) => Features.Get<RewardController>().ReleaseReward(type, _params.RewardSource);

    void ReleaseRewards()
    {
        if (_isReleased) return;
        // Set before the call, so that a release which leads back here ends at the check above.
        _isReleased = true;
        Features.Get<RewardController>().ReleaseReward(_params.RewardSource);
    }

    /// <summary>A celebrating effect.</summary>
    sealed class VFXData
    {
        [field: Bound] public Node Prefab { get; private set; } = null!;

        /// <summary>Whether it is drawn behind everything else.</summary>
        [field: Bound] public bool AtTheBottom { get; private set; }
    }
}
