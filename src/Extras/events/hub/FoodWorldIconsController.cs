using core;
using engine.scene;
using engine.tasks;
using model.config;
using model.content;
using rewards;
using views;
using views.dialogs;
using views.kit.characters;
using views.kit.flights;
using world;
using world.organizer;

namespace events.hub;

/// <summary>Icons for possible buildings in the kitchen's place, at their later positions. A tap pays for one.</summary>
public sealed class FoodWorldIconsController : BaseUIController
{
    /// <summary>Seconds of speech before something else opens.</summary>
    const float TalkTime = 2.5f;

    /// <summary>Seconds for which the initial state of the place is shown.</summary>
    const float DelayBeforeBuildUp = 0.3f;

    static readonly RewardCharacterParameters[] Hosts =
    [
        new(SkeletonCharAssetsData.HappyVuzCharacterAsset, CharacterPlacement.Left),
        new(SkeletonCharAssetsData.VozezaRewardCharacterAsset, CharacterPlacement.Right),
    ];

    [Bound] FoodWorldIconPresenter _iconPrefab;
    [Bound] BaseFlyingObject _flyingSupplies;

    readonly List<FoodWorldIconPresenter> _icons = [];
    FoodEventController? _kitchen;

    /// <summary>Whether a tapped building waits until this game is known to be the newest.</summary>
    bool _isAsking;

    static WorldEventFood? Place => SystemController.ViewManager.GetSceneController<WorldEventFood>();

    protected override void PrepareLinks()
    {
        _kitchen = Features.Find<FoodEventController>();
        UpdateIcons();
    }

    protected override void OnUpdate()
    {
        if (Place is not { Exists: true } place) return;
        foreach (var icon in _icons)
        {
            icon.SetPosition(place.FindPlace(icon.BaseQuest.iconPos));
            icon.SetAffordable(Features.Get<QuestController>().CanBeCompleted(icon.BaseQuest));
        }
    }

    /// <summary>Adds icons for buildings that have become possible.</summary>
    void UpdateIcons()
    {
        if (_kitchen == null || _kitchen.OnPause()) return;
        foreach (var quest in _kitchen.GetActiveQuests())
        {
            if (_icons.Exists(icon => icon.BaseQuest == quest)) continue;
            var icon = _iconPrefab.Node.Clone(Node).Require<FoodWorldIconPresenter>();
            icon.Construct(quest);
            icon.OnIconClick += chosen => Build(chosen).Forget();
            icon.Show();
            _icons.Add(icon);
        }
    }

    async Task Build(FoodWorldIconPresenter icon)
    {
        var (views, quest) = (SystemController.ViewManager, icon.BaseQuest);
        if (_isAsking) return;
        _isAsking = true;
        bool canContinue = await SystemController.StateConflictController.CanContinue();
        _isAsking = false;
        if (!canContinue || Place is not { Exists: true } place || Features.Get<WorldScenesController>().InstantiateInProgress) return;
        if (!_kitchen!.TryCompleteQuest(quest))
        {
            views.Show(Window.FoodEventNotEnoughHatsWindow);
            return;
        }
        views.SetInputEnabled(InputSource.FoodQuest, false);
        place.InstantiateInProcessFlag = true;
        _icons.Remove(icon);
        try
        {
            if (views.Get<HubCurrencyPanelController>(UiPanel.FoodCurrencyPanel) is { } counter)
                await PaymentFlight.Fly(_flyingSupplies, Node, counter.RewardFlyTarget.Position, icon.Target.Position, quest.cost);
            icon.Hide();
        }
        finally
        {
            views.SetInputEnabled(InputSource.FoodQuest, true);
        }
        // Let nothing cover the building during the close-up.
        views.HidePanels(instant: false, UiPanel.FoodWorldIcons);
        foreach (var other in _icons) other.Node.ActiveSelf = false;
        place.PrecessQuestComplete(new CompleteQuestParams(quest.animationObjects, quest.hideAnimationObjects, quest.updateIndices), () => Celebrate(quest));
    }

    /// <summary>Shows a character's remark, and the prize, if any.</summary>
    async Task Celebrate(FoodEventQuestItemModel quest)
    {
        bool isLast = _kitchen!.IsStageRestored(), hasPrize = isLast || quest.RewardModel != null;
        await Wait.Seconds(BaseWorldController.AdmirationTime);
        if (Place is { Exists: true } seen) await seen.StepBack();
        if (hasPrize) await Speak(quest, isBrief: true);
        if (quest.RewardModel is { } reward)
            await RewardController.Present(new RewardWindowParameter
            {
                RewardModel = reward, RewardSource = RewardSource.FOOD, RewardTextType = isLast ? RewardTextType.EpisodeCompleted : RewardTextType.Reward,
                RewardCharactersParameters = isLast ? Hosts : [],
            });
        if (isLast) await EndEpisode();
        else if (Exists) GoOn();
        // The panels, which have reappeared, would have removed an earlier speech bubble.
        if (!hasPrize) await Speak(quest, isBrief: false);
    }

    /// <summary>Shows what a character says about the building, unless the player has left.</summary>
    /// <param name="isBrief">Whether to hide it after a moment, and only complete then.</param>
    static async Task Speak(FoodEventQuestItemModel quest, bool isBrief)
    {
        if (quest.bubbleText == "" || Place is not { Exists: true }) return;
        await Features.Get<BubblesController>().ShowBubble(new BubbleModel
        {
            PersonageId = quest.personageId, EmotionId = quest.emotionId, BubbleType = quest.bubbleType, Position = quest.bubblePosition,
            LocaleId = quest.bubbleText,
        });
        if (!isBrief) return;
        await Wait.Seconds(TalkTime);
        Features.Get<BubblesController>().HideBubbles();
    }

    void GoOn()
    {
        foreach (var icon in _icons) icon.Node.ActiveSelf = true;
        UpdateIcons();
        SystemController.ViewManager.UpdatePanelsForCurrentScene();
    }

    /// <summary>Replays the construction of the place, and returns the player to the hub.</summary>
    async Task EndEpisode()
    {
        var views = SystemController.ViewManager;
        if (Place is not { Exists: true } place || _kitchen?.Stage?.TerritoryModel is not { } territory) return;
        views.ShowPanels = false;
        views.HidePanels(instant: false);
        place.HideBuildings();
        await Wait.Seconds(DelayBeforeBuildUp);
        var built = new TaskCompletionSource();
        place.ProcessFinalAnimation(territory, _kitchen.Data.territoryState, built.SetResult);
        await built.Task;
        views.Show<TapToContinueWindowController, Func<Task, Task>>(Window.TapToContinue, async _ =>
        {
            await views.AsyncHide(Window.TapToContinue);
            views.ShowPanels = true;
            await views.SwitchSceneAsync(ViewManager.BaseMetaScene);
            views.Show(Window.EventHubWindow);
        });
    }
}
