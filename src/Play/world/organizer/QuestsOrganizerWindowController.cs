/*
 * Fills a scrolling column with one row per open task of the current territory, and shows the
 * territory's progress and reward. PrepareLinks creates the rows and has to run before Show, which
 * reads them. A click goes to the payment code of this class, which hides the window and leaves
 * the completed quest in QuestsOrganizerController.LastDone. The next window takes it in
 * CreateQuests, first draws the old state with _questToRemove still in place, and lets Show
 * animate the change. The order of _instantiatedQuests is the order of the rows on the screen, and
 * the index calculations rely on it.
 */
using System.Collections;
using System.Globalization;
using analytics;
using core;
using engine;
using engine.draw;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using engine.ui.layout;
using model.config;
using model.content;
using model.user;
using rewards;
using services;
using tutorial;
using views;
using views.kit.buttons;
using views.kit.recipes;
using views.resources;

namespace world.organizer;

/// <summary>The tasks of the current territory. After a payment, the list opens again and shows how the completed task is replaced by new ones.</summary>
public sealed partial class QuestsOrganizerWindowController : BaseUIController, ITutorialWindowTarget
{
    /// <summary>Number of rows that are visible without scrolling.</summary>
    const int ELEMENTS_IN_WINDOW = 3;

    const string SoftStepComplete = "OrganizerSoftStepComplete";

    /// <summary>Seconds after which a late icon appears with an animation.</summary>
    const float IconPatience = 0.09f;

    const float RowMoveTime = 0.5f, RowShowTime = 0.3f, FillTime = 0.5f, CountDelay = 0.7f, NextTerritoryDelay = 0.6f, EmptyFadeTime = 0.2f;

    readonly List<BaseQuestOrganizerPresenter> _instantiatedQuests = [];
    readonly List<ICachedResource> _iconHandles = [];

    [Bound] Button _closeButton;
    [Bound] ScrollView _questsScroll;
    [Bound] Column _verticalLayoutGroup;
    [Bound] CompleteAllQuestsOrganizerPresenter _completeAllQuestsPresenterTemplate;
    [Bound] QuestOrganizerPresenter _questPresenterTemplate;
    [Bound] AdOrganizerPresenter _adOrganizerPresenter;
    [Bound] Slider _progressSlider;
    [Bound] Label _progressSliderText, _header, _emptyText;
    [Bound] RewardBubblePresenter _bubblePresenter;
    [Bound] MultiImageButton _presenterButton;
    [Bound] MetaRewardPresenter _rewardPresenter;

    /// <summary>Completed in the last window, but still in the list.</summary>
    string? _questToRemove;

    static UserData User => SystemController.User;
    static QuestModel Quests => SystemController.SystemModel.Quests.QuestModel;
    static string Territory => User.worldState.CurrentTerritoryID ?? "";

    public override async Task Show()
    {
        Features.Get<QuestsOrganizerController>().RemoveReminders();
        // The completed quest is in the list only for its animation, so the report leaves it out.
        Report("show", string.Join(", ", _instantiatedQuests.Select(static row => row.Id).Where(id => id != _questToRemove)));
        if (SystemController.ViewManager.CurrentScene == Scene.LevelCap)
        {
            _questsScroll.Node.ActiveSelf = _progressSlider.Node.ActiveSelf = false;
            _header.Text = Translate("organizer_no_quests_title");
            ShowEmpty("quest_organizer_no_quests_text");
        }
        else if (_instantiatedQuests.Count == 0) ShowEmpty("quest_organizer_location_not_downloaded_text");
        await base.Show();
        if (SystemController.ViewManager.CurrentScene == Scene.World && _questToRemove is { } done)
        {
            LocalLock = true;
            // Runs beside the rows and is not awaited: it needs at least 0.7 + 0.6 = 1.3 seconds,
            // while LocalLock is released as soon as the rows are done.
            UpdateProgressBar(done).Forget();
            await UpdateQuests(done);
            LocalLock = false;
            if (_instantiatedQuests.Count == 0)
            {
                ShowEmpty("quest_organizer_location_not_downloaded_text");
                _emptyText.Alpha = 0;
                _emptyText.TweenAlpha(1, EmptyFadeTime);
            }
        }
        // The window may have been closed during the waits above.
        if (!UiActive()) return;
        PresentReward();
        Run(StartFlares());
    }

    public override Task Hide()
    {
        Report("hide");
        // OnUpdate also sends this on each release of a mouse button, so listeners receive it
        // whether the player taps or the window closes.
        EventAggregator.Invoke(new TutorialCustomEvent { EventName = SoftStepComplete });
        return base.Hide();
    }

    /// <summary>Returns the row of a quest, or the first one for an empty name.</summary>
    public Node? GetTutorialElement(string elementName) =>
        _instantiatedQuests.Find(row => elementName == "" || row.Id == elementName)?.TutorialObject;

    protected override void PrepareLinks()
    {
        _closeButton.Clicked.Add(() =>
        {
            Report("close");
            Close();
        });
        _peopleButton.Clicked.Add(TurnPage);
        _presenterButton.OnPointDownEvent += () =>
        {
            Report("chest");
            // An open bubble closes with this tap.
            if (!_bubblePresenter.IsOpen) _bubblePresenter.Show();
        };
        _holdButton.OnHoldComplete += SpeedUp;
        _holdButton.OnHoldStop += SpeedDown;
        CreateQuests();
        // A completed quest already counts in the user data. With 4 of 10 done, the bar starts at
        // 3/10, and UpdateProgressBar later moves it to 4/10.
        ShowProgress(Territory, undone: _questToRemove == null ? 0 : 1);
        var territory = SystemController.SystemModel.WorldModel.GetTerritoryByID(Territory);
        _bubblePresenter.Init(territory?.Reward, autoHide: true);
        if (territory != null) _rewardPresenter.ChangeReward(territory.RewardColor);
        _header.Text = Translate(territory?.MapLocale ?? "");
    }

    protected override void OnUpdate()
    {
        if (InputManager.GetMouseButtonUp(0) || InputManager.GetMouseButtonUp(1))
            EventAggregator.Invoke(new TutorialCustomEvent { EventName = SoftStepComplete });
    }

    protected override void OnDestroy() => SystemController.ResourceManager.ReleaseCachedResources(_iconHandles);

    static string Translate(string term) => SystemController.LocaleController.GetTranslation(term);

    static void Report(string action, params ReadOnlySpan<StatisticValue> values) => StatisticController.SendActionsEvent("qm_organizer", action, values);

    /// <summary>
    /// Uses the order of the last window, if a task was completed there. New tasks are at the end, and hidden until the completed one has left.
    /// </summary>
    void CreateQuests()
    {
        List<string> active = [.. User.quests.activeQuests.Where(static quest => quest.proto.territoryId == Territory).Select(static quest => quest.Id)],
            shown = active;
        var organizer = Features.Get<QuestsOrganizerController>();
        // If the last window showed A, B, C, and paying for B opened D, shown is A, B, C and
        // active is A, C, D. The rows become A, B, C, D, with D hidden. A result from another
        // territory is ignored.
        if (organizer.LastDone is { List.Count: > 0 } done && Quests.GetQuestById(done.Quest)?.territoryId == Territory) (_questToRemove, shown) = done;
        // Cleared in every case, so the change is animated only once.
        organizer.LastDone = null;
        var uncompleted = organizer.GetUncompletedQuestsForCurrentTerritory();
        if (organizer.CanAutoCompleteAllQuests(uncompleted))
            CreateRow(_completeAllQuestsPresenterTemplate, uncompleted, quests => PresenterOnClickCallback(quests).Forget());
        foreach (string id in shown)
        {
            var row = CreateQuestPresenter(id, active);
            if (id == _questToRemove) row.ShowQuestCompleted();
        }
        int old = _instantiatedQuests.Count;
        foreach (string id in active.Except(shown)) CreateQuestPresenter(id, active);
        if (organizer.CheckAdAvailable())
        {
            StatisticController.SendActionsEvent("video", "show", "organizer");
            CreateRow(_adOrganizerPresenter, Features.Get<BaseAdvertisingController>().GetPlacementState<OrganizerAdState>()!,
                place => WatchAd(place).Forget());
        }
        // The ad row is last, so it is hidden together with the new tasks. Without new tasks it
        // stays visible, although Skip would reach it.
        if (active.Except(shown).Any())
            foreach (var row in _instantiatedQuests.Skip(old)) row.Hide(instant: true).Forget();
        if (_instantiatedQuests.Count <= ELEMENTS_IN_WINDOW) _questsScroll.Vertical = false;
        // From the fourth row on, the completed task would be out of view, so the list opens at
        // its end.
        if (FindRow(_questToRemove) >= ELEMENTS_IN_WINDOW)
            _questsScroll.Content.AnchoredPosition = _questsScroll.Content.AnchoredPosition with { Y = GetBottom() };
    }

    /// <summary>Returns the position of the content when scrolled to its end.</summary>
    float GetBottom()
    {
        // Takes every row as being as high as the quest template. For 5 rows of 100 with a spacing
        // of 10 and a padding of 5 + 5, the height is 560; a view of 330 then gives 230. A list
        // that fits gives 0.
        var layout = _verticalLayoutGroup;
        float height = layout.Padding.Y + layout.Padding.W + _instantiatedQuests.Count * (_questPresenterTemplate.Node.Size.Y + layout.Spacing);
        return Math.Max(0, height - _questsScroll.Node.Size.Y);
    }

    QuestOrganizerPresenter CreateQuestPresenter(string questId, List<string> activeQuests)
    {
        // Declared first because the click handler needs the row that CreateRow returns; by the
        // time of a click it is set.
        QuestOrganizerPresenter row = null!;
        var quest = Quests.GetQuestById(questId)!;
        row = CreateRow(_questPresenterTemplate, quest, _ => QuestOnClickCallback(quest, row, activeQuests).Forget());
        LoadIcon(row, quest.IconLoadPath).Forget();
        return row;
    }

    TRow CreateRow<TRow, T>(TRow template, T model, Action<T> onClick) where TRow : BaseQuestOrganizerPresenter<T>
    {
        var row = template.Node.Clone(_verticalLayoutGroup.Node).Require<TRow>();
        _instantiatedQuests.Add(row);
        row.Init(model, onClick);
        return row;
    }

    async Task LoadIcon(QuestOrganizerPresenter row, string path)
    {
        var icon = SystemController.ResourceManager.LoadCachedResource<Sprite>(path);
        // Stored before the wait, so OnDestroy releases it even if the window goes while the icon
        // loads.
        _iconHandles.Add(icon);
        double start = Engine.Current.Clock.UnscaledTime;
        await icon.Task;
        // An icon that takes 0.05 seconds appears at once, one that takes 0.2 seconds with an
        // animation; a destroyed row gets none.
        if (row.Exists && icon.Result() is { } sprite) row.SetSprite(sprite, withAnim: Engine.Current.Clock.UnscaledTime - start > IconPatience);
    }

    int FindRow(string? id) => _instantiatedQuests.FindIndex(row => row.Id == id);

    /// <summary>Removes a row, moves up those below, and shows new ones.</summary>
    async Task UpdateQuests(string questToRemove)
    {
        int index = FindRow(questToRemove);
        if (index >= 0)
        {
            await _instantiatedQuests[index].Hide(instant: false);
            // Matches the start position set in CreateQuests: the list goes back to the top before
            // the rows move.
            if (index >= ELEMENTS_IN_WINDOW)
            {
                _questsScroll.Content.TweenAnchoredY(0, RowMoveTime);
                await Wait.Seconds(RowMoveTime);
            }
            // The column would set the positions itself and work against the tweens. It is
            // switched on again only after the row has left the list and the scene.
            _verticalLayoutGroup.Enabled = false;
            if (MoveUp(index)) await Wait.Seconds(RowMoveTime);
            _instantiatedQuests[index].Node.Destroy();
            _instantiatedQuests.RemoveAt(index);
            _verticalLayoutGroup.Enabled = true;
        }
        var hidden = _instantiatedQuests.FindAll(static row => !row.IsVisible);
        foreach (var row in hidden) row.Show().Forget();
        if (hidden.Count > 0) await Wait.Seconds(RowShowTime);
        if (_instantiatedQuests.Count <= ELEMENTS_IN_WINDOW) _questsScroll.Vertical = false;
    }

    /// <returns>Whether anything visible changes.</returns>
    bool MoveUp(int index)
    {
        bool isSeen = false;
        // Goes from the bottom up, because each row reads the place of the one above before that
        // one moves. Hidden rows jump at once, so from the top down the next row would read a
        // place that has already changed.
        for (int below = _instantiatedQuests.Count - 1; below > index; below--)
        {
            var row = _instantiatedQuests[below];
            var place = _instantiatedQuests[below - 1].Node.AnchoredPosition;
            if (row.IsVisible) row.Node.TweenAnchored(place, RowMoveTime);
            else row.Node.AnchoredPosition = place;
            isSeen |= row.IsVisible;
        }
        return isSeen;
    }

    async Task UpdateProgressBar(string questToRemove)
    {
        string territory = Quests.GetQuestById(questToRemove)!.territoryId;
        // The quest's territory is filled first, then the current one if it has changed in the
        // meantime.
        await Fill(territory);
        await Wait.Seconds(NextTerritoryDelay);
        if (territory != Territory) await Fill(Territory);

        async Task Fill(string id)
        {
            ReadyToUseAnimations.DOValueWithSlowDown(_progressSlider, User.quests.GetTerritoryProgress(id), FillTime);
            // The wait is longer than FillTime, so the number changes after the bar has arrived.
            await Wait.Seconds(CountDelay);
            ShowCount(id, User.quests.GetTerritoryCompleted(id));
        }
    }

    /// <summary>Shows the content of the chest automatically, once per territory.</summary>
    void PresentReward()
    {
        var territory = User.worldState.GetCurrentTerritory();
        // ShowEmpty hides the chest button, so a window without tasks does not open the bubble and
        // keeps the flag for a later one.
        if (territory.ForceRewardBubbleWasShown || !SystemController.SystemModel.WorldModel.needForceShowTooltip || !_presenterButton.Node.ActiveSelf
            || TutorialController.IsTutorialActive || User.quests.completedQuests.Count == 0) return;
        if (!_bubblePresenter.IsOpen) _bubblePresenter.Show();
        territory.ForceRewardBubbleWasShown = true;
    }

    void ShowProgress(string territory, int undone)
    {
        int completed = User.quests.GetTerritoryCompleted(territory) - undone;
        // A territory without quests would divide by zero, so the length counts as at least 1.
        _progressSlider.Value = (float)completed / Math.Max(User.quests.GetTerritoryLength(territory), 1);
        ShowCount(territory, completed);
    }

    void ShowCount(string territory, int completed) =>
        _progressSliderText.Text = string.Create(CultureInfo.InvariantCulture, $"{completed}/{User.quests.GetTerritoryLength(territory)}");

    void ShowEmpty(string term)
    {
        // The player has already received what was in the chest.
        _presenterButton.Node.ActiveSelf = false;
        _emptyText.Text = Translate(term);
        _emptyText.Node.ActiveSelf = true;
    }

    IEnumerator StartFlares()
    {
        // Goes through a copy because the list may change between frames, and starts one row per
        // frame.
        foreach (var row in _instantiatedQuests.ToArray())
        {
            if (row.Exists) row.StartFlare();
            yield return null;
        }
    }
}
