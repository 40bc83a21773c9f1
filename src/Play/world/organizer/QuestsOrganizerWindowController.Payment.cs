/*
 * Takes the stars for one task or for the whole list, animates them, and hands the screen over to
 * the world. Both click handlers run their steps through Pay, which blocks other input and gives
 * it back through Release if nothing was paid. TryPay does the real spending and FlyStars only the
 * picture, so the number of flying stars says nothing about the price. LeaveForWorld has to finish
 * before the world shows its changes. Watching an ad for a reward is separate from this and does
 * not use Pay.
 */
using System.Numerics;
using core;
using engine;
using engine.scene;
using engine.tasks;
using engine.tweens;
using engine.ui;
using hud;
using model.config;
using model.content;
using rewards;
using services;
using views;
using views.kit.buttons;
using views.kit.flights;

namespace world.organizer;

/// <summary>Handles payments: stars fly to the task, and the world shows the changes.</summary>
partial class QuestsOrganizerWindowController
{
    const int MostStars = 5;

    /// <summary>Every third star leaves the counter with a flash.</summary>
    const int StartEffectPeriod = 3;

    const float StarInterval = 0.2f, FlightTime = 0.75f, StarScale = 1.3f, EffectTime = 2;

    [Bound] HoldButton _holdButton;

    /// <summary>Everything except the flying stars and the button that speeds them up.</summary>
    [Bound] CanvasGroup _winCanvas;

    [Bound] BaseFlyingObject _baseFlyingTemplate;
    [Bound] Node _counterStartFlyVfx, _questEndFlyVfx, _flyingStarsParent;

    /// <summary>Set after the first payment, because each window allows only one.</summary>
    bool _questInProgress;

    static ViewManager Views => SystemController.ViewManager;

    /// <summary>
    /// Changes the clock of the whole engine, so everything that runs on scaled time goes twice as
    /// fast while the button is held.
    /// </summary>
    static void SpeedUp() => Engine.Current.Clock.Scale = 2;
    static void SpeedDown() => Engine.Current.Clock.Scale = 1;

    async Task QuestOnClickCallback(CoreQuestItemModel quest, QuestOrganizerPresenter row, List<string> activeQuests)
    {
        // The row of a task completed in the last window still has its click handler, so the quest
        // has to be checked as well as the flag.
        if (_questInProgress || !User.quests.IsQuestActive(quest.id)) return;
        bool isEnough = Features.Get<QuestController>().CanBeCompleted(quest);
        Report("complete", isEnough ? 1 : 0, quest.id);
        if (!isEnough)
        {
            ShowMoreStar(quest.GetCost(), quest.id);
            return;
        }
        await Pay(async () =>
        {
            // The outer await ends when the last star has been launched; the list holds flights
            // that may still be in the air.
            var flights = await FlyStars(row, row.StartTargetObj, quest.cost);
            var completeQuest = new CompleteQuestController(quest.id);
            // The payment is made during the flight. If it fails, the result false makes Pay
            // release the screen, and CompleteQuestWorldLogic is not reached.
            if (!TryPay(completeQuest)) return false;
            // The next window reads this in CreateQuests. The list was taken when this window was
            // filled, so it still contains the quest just paid for, in its old position.
            Features.Get<QuestsOrganizerController>().LastDone = (quest.id, activeQuests);
            await Task.WhenAll(flights);
            await LeaveForWorld();
            await Features.Get<QuestsOrganizerController>().CompleteQuestWorldLogic(completeQuest, completeQuest.StartQuestAnimation);
            return true;
        });
    }

    async Task PresenterOnClickCallback(List<CoreQuestItemModel> quests)
    {
        if (_questInProgress) return;
        int sum = QuestsOrganizerController.GetQuestsSum(quests);
        if (!User.stars.Enough(sum))
        {
            ShowMoreStar(sum, string.Join(' ', quests.Select(static quest => quest.id)));
            return;
        }
        Report("complete_all");
        CompleteQuestController? last = null;
        await Pay(async () =>
        {
            // Here the stars land before anything is paid, and a missing row just skips the
            // picture.
            if (_instantiatedQuests.OfType<CompleteAllQuestsOrganizerPresenter>().FirstOrDefault() is { } row)
                await Task.WhenAll(await FlyStars(row, row.StartTargetObj, sum));
            await LeaveForWorld();
            foreach (var quest in quests)
            {
                var completeQuest = new CompleteQuestController(quest.id);
                // Each quest is paid in its own transaction. One that fails is skipped and the
                // rest are still tried, so only a part of the list may get paid.
                if (!TryPay(completeQuest)) continue;
                Report("complete", 1, quest.id);
                last = completeQuest;
                last.SetAutoSelectVariants();
                await Features.Get<QuestsOrganizerController>().CompleteQuestWorldLogic(last, last.SequencedStartQuestAnimation);
            }
            return last != null;
        });
        // Runs after Pay, so a finished territory is recorded first. If no quest was paid, last is
        // null and nothing happens.
        last?.ProcessQuestCallback(fastInstantiateOnLocationEnd: false).Forget();
    }

    async Task WatchAd(OrganizerAdState place)
    {
        if (place.GetModel()?.RewardModel is not { } reward) return;
        if (!await Features.Get<BaseAdvertisingController>().Watch(this, place, "organizer", InputSource.OrganizerWindowWatchAd)) return;
        Views.Hide(ThisWindow);
        var shown = new RewardWindowParameter { RewardModel = reward, RewardSource = RewardSource.ORGANIZER_REWARD, RewardsWindowVFXTypes = [] };
        Features.Get<RewardController>().ApplyReward(shown, needWindow: true, new RewardStatisticData("video", "organizer"));
    }

    /// <summary>Runs a payment, and blocks everything else in the meantime. Restores input if nothing was paid for or an error occurs.</summary>
    /// <param name="steps">Return whether something was paid for. If so, the world continues.</param>
    async Task Pay(Func<Task<bool>> steps)
    {
        // Set before the first await, so a second tap during the conflict check already finds it
        // set.
        _questInProgress = true;
        _winCanvas.Interactable = false;
        (_holdButton.Node.ActiveSelf, _flyingStarsParent.ActiveSelf) = (true, true);
        Features.Get<QuestController>().SetQuestInProcessLock(true);
        Views.SetInputEnabled(InputSource.WorldIconsController, false);
        bool isPaid = false;
        try
        {
            // Stays false if the steps throw, even after a successful TryPay, so input is released
            // in that case too.
            isPaid = await SystemController.StateConflictController.CanContinue() && await steps();
        }
        finally
        {
            if (!isPaid) Release();
        }
        if (isPaid && User.quests.IsTerritoryComplete(Territory)) User.CompleteLocation(Territory);
    }

    /// <summary>Takes the stars and records the changes in one save, because the game may be closed during the animation.</summary>
    /// <returns>False, without any change, if the player cannot afford it.</returns>
    static bool TryPay(CompleteQuestController quest)
    {
        SystemController.UserController.StartTransaction();
        try
        {
            if (!Features.Get<QuestController>().TryCompleteQuest(quest.QuestInProgress, needSpendStar: true)) return false;
            quest.QuestCompleteLogic();
            return true;
        }
        finally
        {
            SystemController.UserController.CloseTransaction().Forget();
        }
    }

    void Release()
    {
        // Gives back speed, panels and input however far the steps got, and closes the window,
        // since _questInProgress stays set and no other payment could start here.
        SpeedDown();
        Views.ShowPanels = true;
        Views.SetInputEnabled(InputSource.WorldIconsController, true);
        Features.Get<QuestController>().SetQuestInProcessLock(false);
        foreach (var window in new[] { ThisWindow, Window.TapToClose, Window.QuestsSelectObject }) Views.Hide(window);
    }

    void ShowMoreStar(int cost, string id)
    {
        _questInProgress = true;
        Views.Show<MoreStarWindowController, MoreStarWindowParams>(Window.MoreStar, new MoreStarWindowParams(cost, id), withHide: ThisWindow);
    }

    async Task LeaveForWorld()
    {
        Views.ShowPanels = false;
        Views.HidePanels(instant: false);
        await Views.AsyncHide(ThisWindow);
        Views.GetSceneController<WorldController>()?.ShowTapToClose(Window.Empty, showCloseButton: false);
    }

    /// <summary>Lets stars fly to the task. A few are enough, even for high prices.</summary>
    /// <returns>The flights. The last one has just started.</returns>
    async Task<List<Task>> FlyStars(BaseQuestOrganizerPresenter row, Node target, int price)
    {
        var flights = new List<Task>();
        // A price of 12 sends 5 stars, which take 5 × 0.2 = 1 second to launch, with the flash at
        // stars 0 and 3. A price of 0 gives an empty list.
        for (int i = 0; i < Math.Min(price, MostStars); i++)
        {
            flights.Add(FlyStarToQuest(row, target, showStartEffect: i % StartEffectPeriod == 0));
            await Wait.Seconds(StarInterval);
        }
        return flights;
    }

    async Task FlyStarToQuest(BaseQuestOrganizerPresenter row, Node target, bool showStartEffect)
    {
        if (Views.Get<ResortLevelPanelController>(UiPanel.ResortLevelPanel) is not { Exists: true } counter || !row.Exists || !Exists) return;
        // Both points are fixed at the start, so the effects still have a place if the row
        // disappears during the flight.
        Vector2 start = counter.StarIcon.Node.Position, end = target.Position;
        var star = _baseFlyingTemplate.Node.Clone(_flyingStarsParent).Require<BaseFlyingObject>();
        (star.Node.Position, star.Node.Scale) = (start, new Vector2(StarScale));
        if (showStartEffect) star.AtStartFlyEvent += () => ShowVfxAtPos(_counterStartFlyVfx, start);
        star.AfterFlyEvent += () =>
        {
            ShowVfxAtPos(_questEndFlyVfx, end);
            if (row.Exists) row.ButtonObj.PunchScale(new Vector2(0.1f), 0.1f, vibrato: 1);
            VibrationController.Pulse();
        };
        var random = Engine.Current.Random;
        // The counter is at the top of the screen, so the curve goes below the straight line.
        var flight = star.Fly(end, roundMul: float.Lerp(0.35f, 0.45f, random.NextSingle()), radius: -float.Lerp(3.9f, 4.1f, random.NextSingle()), FlightTime);
        // From 0.4 seconds into the flight, its own speed rises to 4 times within 0.3, so it ends
        // sooner than FlightTime says.
        flight.Insert(0.4, To.Value(() => flight.TimeScale, speed => flight.TimeScale = speed, 4, 0.3f));
        await flight.Done;
        star.Node.Destroy();
    }

    void ShowVfxAtPos(Node template, Vector2 place)
    {
        // Called from flight events, which can come after the window is gone.
        if (!Exists) return;
        var effect = template.Clone(_flyingStarsParent);
        effect.Position = place;
        To.Call(EffectTime, effect.Destroy).WithTarget(effect);
    }
}
