/*
 * Runs the booster buttons beside the board. PrepareLinks decides which are available and sends
 * their clicks to Choose or ShowUnlockLevel. Choose has the field activate a booster and gives it
 * TakeResult, which is told whether the booster was used and then settles the stock. While a
 * booster is in hand, _activatedBooster names it and the ActivateBooster input is off; Release
 * ends both together.
 */
using System.Globalization;
using System.Numerics;
using analytics;
using core;
using engine;
using engine.scene;
using engine.tasks;
using match3.view.effects;
using model.config;
using model.user;
using ui.hud;
using views;
using views.kit.bubbles;
using BoosterType = model.content.boosters.TYPE;

namespace ui.level;

/// <summary>The boosters that are used on the board. One that is taken into the hand waits for a tap on a cell, or to be put back.</summary>
public sealed class Match3BoostersPanelController : BaseMatch3UIController, IBoosterButtons
{
    [Bound] Dictionary<BoosterType, BoosterPresenter> _boosters;

    /// <summary>Says when a booster can be used.</summary>
    [Bound] TextBubblePresenter _notAvailableBubble;

    /// <summary>
    /// NONE while nothing is in hand.
    /// </summary>
    BoosterType _activatedBooster;

    public Node GetButton(BoosterType booster) => _boosters[booster].Node;
    public Vector2 GetBoosterButtonCoords(BoosterType booster) => _boosters[booster].Node.Position;

    protected override void PrepareLinks()
    {
        foreach (var (type, button) in _boosters)
        {
            // A booster without a model gets unlock level 0 and so is open from the start.
            int unlockLevel = SystemController.SystemModel.Boosters.GamefieldBoosters.Find(model => model.type == type)?.match3LevelToUnlock ?? 0;
            // The highest completed level plus one is compared, so a booster that unlocks at level
            // 8 opens once level 7 is completed. One that the present level teaches is open
            // regardless.
            button.IsAvailable = SystemController.User.MaxCompletedMatch3Level + 1 >= unlockLevel || VersionUtility.IsMetaOffVersion() || IsTaught(type);
            ShowAmount(type, button);
            button.Clicked += () =>
            {
                if (button.IsAvailable) Choose(type, button);
                else ShowUnlockLevel(button, unlockLevel);
            };
        }
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // The input switch belongs to the view manager and not to this panel, so it would stay off
        // if the panel went while a booster was in hand.
        SystemController.ViewManager.SetInputEnabled(InputSource.ActivateBooster, true);
    }

    /// <summary>
    /// Each type that has a button needs an entry in the user's stock, since the callers use the
    /// result without a check.
    /// </summary>
    static GameFieldUserBoosterData GetStock(BoosterType type) => SystemController.User.boosters.Find(stock => stock.type == type)!;
    static bool IsTaught(BoosterType type) => SystemController.User.LevelData?.tutorial?.GetBoosterTutorial() == type;
    static bool IsFree(BoosterType type) => GetStock(type).IsInfinite() || Field?.HasTutorialForBooster(type) == true;

    static void ShowAmount(BoosterType type, BoosterPresenter button)
    {
        button.IsEndless = GetStock(type).IsInfinite();
        button.Amount = IsTaught(type) ? BoosterPresenter.Free : GetStock(type).value;
    }

    void ShowUnlockLevel(BoosterPresenter button, int level)
    {
        if (_activatedBooster != BoosterType.NONE) return;
        _notAvailableBubble.Node.Position = _notAvailableBubble.Node.Position with { Y = button.Node.Position.Y };
        _notAvailableBubble.Init(string.Format(CultureInfo.InvariantCulture, ScriptLocalization.StartMatch3LevelWindow_OpenSince, level), autoHide: true);
        _notAvailableBubble.Show();
    }

    void Choose(BoosterType type, BoosterPresenter button)
    {
        if (Field is not { } field || !field.CanActivateBooster(type)) return;
        // A second tap on the booster in hand puts it back, if the field allows that, and never
        // activates it anew.
        if (type == _activatedBooster)
        {
            if (field.CanDeactivateBooster()) PutBack(field);
            return;
        }
        if (GetStock(type).value <= 0 && !IsFree(type))
        {
            // Another booster may still be in hand; it is put back so that the input is on again
            // when the purchase window comes.
            if (_activatedBooster != BoosterType.NONE) PutBack(field);
            SystemController.ViewManager.Show(Window.BoosterPurchase);
            return;
        }
        // Covers a switch straight from BOOSTER_3 to another booster. It must come before Select,
        // because CloseShaker looks at the booster that was in hand until now.
        CloseShaker();
        if (!field.ActivateBooster(type, TakeResult)) return;
        // Only the boosters themselves can be touched now, and the board.
        SystemController.ViewManager.SetInputEnabled(InputSource.ActivateBooster, false);
        Select(type);
        if (type == BoosterType.BOOSTER_3) OpenShaker(field, button);
        else field.ShowBoosterHint(type, button.Node);
    }

    void PutBack(match3.control.GameFieldComponentController field)
    {
        // Comes before Release, which sets the booster to NONE and would make CloseShaker do
        // nothing.
        CloseShaker();
        field.DeActivateBooster();
        Release();
    }

    void TakeResult(BoosterType type, bool isUsed)
    {
        // The booster leaves the hand whether it was used or not. Stock, statistics and saving
        // follow only when it was used.
        Field?.DeActivateBooster();
        Release();
        if (!isUsed) return;
        var stock = GetStock(type);
        // A free use leaves the stock as it is: 3 stays 3, where a paid one makes it 2.
        if (IsFree(type)) stock.FakeAmountDispatch();
        else stock.value--;
        ShowAmount(type, _boosters[type]);
        StatisticController.SendActionsEvent("booster", "use", type.ToString());
        SystemController.GameController.UserController.SaveUserData(sendServer: true, addDelay: true).Forget();
    }

    void Release()
    {
        Select(BoosterType.NONE);
        SystemController.ViewManager.SetInputEnabled(InputSource.ActivateBooster, true);
    }

    void Select(BoosterType booster)
    {
        _activatedBooster = booster;
        foreach (var (type, button) in _boosters) button.IsSelected = type == booster;
    }

    void OpenShaker(match3.control.GameFieldComponentController field, BoosterPresenter button) =>
        SystemController.ViewManager.Show<Match3ShakerPanelController, Match3ShakerPanelParameters>(UiPanel.Match3ShakerPanel,
            new Match3ShakerPanelParameters(field.HideBoosterHint, field.UseShakerBooster, () => field.ShowBoosterHint(BoosterType.BOOSTER_3, button.Node)));

    void CloseShaker()
    {
        if (_activatedBooster == BoosterType.BOOSTER_3) SystemController.ViewManager.Hide(UiPanel.Match3ShakerPanel, instant: true);
    }
}
