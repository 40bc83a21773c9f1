/*
 * Turns taps on the booster buttons into actions on the board. PrepareLinks fills each button from
 * the player's stock, and a tap then leads through Choose to taking a booster, putting it back or
 * offering to buy more. The board reports the outcome to TakeResult, which charges the player only
 * for a booster that was used. While one is selected, other input is switched off, so every way
 * out has to go through Release or OnDestroy to switch it on again.
 */
using System.Globalization;
using System.Numerics;
using analytics;
using core;
using engine.scene;
using engine.tasks;
using engine.ui.controls;
using match3.control;
using match3.view.effects;
using model.config;
using model.content.boosters;
using model.user;
using rewards;
using shop;
using views;
using views.kit.bubbles;
using BoosterType = model.content.boosters.TYPE;

namespace level.panels;

/// <summary>The boosters that are used on the board. A selected one waits for a tap on a cell, or to be deselected.</summary>
public sealed class Match3BoostersPanelController : BaseMatch3UIController, IBoosterButtons, IHaveBoosterButtons, ICanDeselect
{
    [Bound] Dictionary<BoosterType, BoosterPresenter> _boosters;

    /// <summary>Explains when a booster becomes available.</summary>
    [Bound] TextBubblePresenter _notAvailableBubble;

    /// <summary>
    /// NONE while nothing is selected. Only Select changes it, which keeps the buttons in step.
    /// </summary>
    BoosterType _activatedBooster;

    /// <summary>Set when the booster is selected, because its free time may end before it is used.</summary>
    bool _costsNothing;

    public Button? SelectedButton => _boosters.GetValueOrDefault(_activatedBooster)?.Button;

    public Node GetButton(BoosterType booster) => _boosters[booster].Node;
    public Vector2 GetBoosterButtonCoords(BoosterType booster) => _boosters[booster].Node.Position;

    /// <summary>Deselects the booster, because its button disappears. In a tutorial, the next step needs it.</summary>
    public override Task Hide()
    {
        if (_activatedBooster != BoosterType.NONE && Field is { } field && field.CanDeactivateBooster()) PutBack(field);
        return base.Hide();
    }

    protected override void PrepareLinks()
    {
        foreach (var (type, button) in _boosters)
        {
            var model = SystemController.SystemModel.Boosters.GamefieldBoosters.Find(model => model.type == type);
            // A booster without a model gets level 0 and so counts as unlocked.
            int unlockLevel = model?.match3LevelToUnlock ?? 0;
            // The highest completed level plus one is the level being reached: a booster for level
            // 10 opens once level 9 is done. The booster of the current tutorial is open
            // regardless.
            button.IsAvailable = SystemController.User.MaxCompletedMatch3Level + 1 >= unlockLevel || VersionUtility.IsMetaOffVersion() || IsTaught(type);
            button.Amount = IsTaught(type) ? BoosterPresenter.Free : GetStock(type).value;
            // Comes after IsAvailable and Amount, whose setters would choose the look again and
            // replace the endless one.
            if (!IsTaught(type) && GetStock(type).IsInfinite()) button.SetInfiniteTimer(GetStock(type).EndlessTimer);
            button.Clicked += () =>
            {
                if (!button.IsAvailable) ShowUnlockLevel(button, unlockLevel);
                else if (Field is { IsWon: false } field && field.CanActivateBooster(type)) Choose(field, type, model);
            };
        }
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // The panel may go while a booster is still selected, and input would then stay off.
        SystemController.ViewManager.SetInputEnabled(InputSource.ActivateBooster, true);
    }

    /// <summary>
    /// The callers read the result without a check, so the player's data needs an entry for each
    /// booster on the panel.
    /// </summary>
    static GameFieldUserBoosterData GetStock(BoosterType type) => SystemController.User.boosters.Find(stock => stock.type == type)!;
    static bool IsTaught(BoosterType type) => SystemController.User.LevelData?.tutorial?.GetBoosterTutorial() == type;
    static bool IsFree(BoosterType type) => GetStock(type).IsInfinite() || Field?.HasTutorialForBooster(type) == true;

    void ShowUnlockLevel(BoosterPresenter button, int level)
    {
        if (_activatedBooster != BoosterType.NONE) return;
        // Only the height follows the button; the bubble keeps its horizontal place.
        _notAvailableBubble.Node.Position = _notAvailableBubble.Node.Position with { Y = button.Node.Position.Y };
        _notAvailableBubble.Init(string.Format(CultureInfo.InvariantCulture, ScriptLocalization.StartMatch3LevelWindow_OpenSince, level), autoHide: true);
        _notAvailableBubble.Show();
    }

    void Choose(GameFieldComponentController field, BoosterType type, GamefieldBoosterModel? model)
    {
        // A second tap on the selected booster puts it back, or does nothing if the board does not
        // allow that now.
        if (type == _activatedBooster)
        {
            if (field.CanDeactivateBooster()) PutBack(field);
        }
        else if (GetStock(type).value > 0 || IsFree(type)) Take(field, type);
        else
        {
            if (_activatedBooster != BoosterType.NONE) PutBack(field);
            SystemController.ViewManager.Show<BoosterPurchaseWindowController, BoosterPurchaseParameter>(
                Window.BoosterPurchase, new BoosterPurchaseParameter(new BoostersVariant(null, model), Window.Empty));
        }
    }

    void Take(GameFieldComponentController field, BoosterType type)
    {
        // Has to run before Select, because it looks at the booster that was active until now.
        CloseShaker();
        if (!field.ActivateBooster(type, TakeResult)) return;
        _costsNothing = IsFree(type);
        // Only the boosters and the board accept taps now.
        SystemController.ViewManager.SetInputEnabled(InputSource.ActivateBooster, false);
        Select(type);
        var button = _boosters[type].Node;
        // BOOSTER_3 is used through its own panel; the others show a hint and wait for the board.
        if (type == BoosterType.BOOSTER_3) OpenShaker(field, button);
        else field.ShowBoosterHint(type, button);
    }

    void PutBack(GameFieldComponentController field)
    {
        // Goes before Release, which resets the active booster and would leave the shaker panel
        // open.
        CloseShaker();
        field.DeActivateBooster();
        Release();
    }

    /// <summary>
    /// Called by the board with the outcome. Input and selection are restored in either case, but
    /// an unused booster changes neither stock nor statistics.
    /// </summary>
    void TakeResult(BoosterType type, bool isUsed)
    {
        if (Field is { IsTutorialActive: true } taught) taught.HideBoosterHint();
        else Field?.DeActivateBooster();
        Release();
        if (!isUsed) return;
        var (stock, button) = (GetStock(type), _boosters[type]);
        if (_costsNothing) stock.FakeAmountDispatch();
        else stock.value--;
        // A button marked as unlimited keeps its look. Otherwise the new amount updates it: the
        // last booster takes the stock from 1 to 0, and the button, already deselected by Release,
        // turns to Spent.
        if (button.Amount != BoosterPresenter.Free) button.Amount = stock.value;
        StatisticController.SendBoosterUsageEvent(type.ToString());
        if (!_costsNothing) SystemController.UserController.SaveUserData().Forget();
    }

    void Release()
    {
        Select(BoosterType.NONE);
        SystemController.ViewManager.SetInputEnabled(InputSource.ActivateBooster, true);
    }

    void Select(BoosterType booster)
    {
        _activatedBooster = booster;
        // Sets all buttons, so that the previous one is deselected too. Locked buttons ignore the
        // value.
        foreach (var (type, button) in _boosters) button.IsSelected = type == booster;
    }

    static void OpenShaker(GameFieldComponentController field, Node button)
    {
        field.HideBoosterHint();
        SystemController.ViewManager.Show<Match3ShakerPanelController, Match3ShakerPanelParameters>(UiPanel.Match3ShakerPanel,
            new Match3ShakerPanelParameters(field.HideBoosterHint, field.UseShakerBooster, () => field.ShowBoosterHint(BoosterType.BOOSTER_3, button)));
    }

    void CloseShaker()
    {
        if (_activatedBooster == BoosterType.BOOSTER_3) Match3ShakerPanelController.HideImmediately();
    }
}
