/*
 * Connects the booster buttons of the level's start window to the player's stock. Init sets up the
 * buttons and the caption, and has to run before any tap, because the click handlers need the
 * window. A tap explains a locked or endless booster, toggles a stocked one, or offers a purchase
 * when the stock is empty; then it is reported to the window.
 */
using System.Globalization;
using System.Numerics;
using core;
using engine;
using engine.scene;
using engine.text;
using engine.tweens;
using model.config;
using model.content.boosters;
using model.user;
using shop;
using tutorial;
using views;
using views.kit.bubbles;
using BoosterType = model.content.boosters.TYPE;

namespace level.panels;

/// <summary>The boosters for the next level. Selected ones are marked in the player's stock, and taken when the level begins.</summary>
public sealed class StartBoostersPanel : BaseViewCoreController
{
    const float FirstDelay = 0.09f, Interval = 0.06f;

    [Bound] Dictionary<BoosterType, BoosterPresenter> _boosters;
    [Bound] Label _caption;

    /// <summary>Explains why a booster cannot or need not be selected.</summary>
    [Bound] HintPresenter _hintBubble;

    StartMatch3LevelWindowController _window = null!;
    /// <summary>
    /// The button whose explanation is open, or null. It lets a second tap on that button close the
    /// bubble.
    /// </summary>
    BoosterPresenter? _explained;

    public void Init(StartMatch3LevelWindowController window)
    {
        _window = window;
        foreach (var (type, button) in _boosters)
            if (SystemController.User.start_boosters.Find(stock => stock.type == type) is { } stock)
                SetUp(button, stock, SystemController.SystemModel.Boosters.GetStartBoosterByType(type));
        // Must follow the loop, which sets IsAvailable. If no booster is available, the text names
        // the lowest unlock level: with 5, 8 and 12 it is 5.
        _caption.Text = _boosters.Values.Any(static button => button.IsAvailable)
            ? LocalizationManager.GetTranslation("StartMatch3LevelWindow_Boosters")
            : string.Format(CultureInfo.InvariantCulture, LocalizationManager.GetTranslation("StartMatch3LevelWindow_BoostersLater"), FindFirstLevel());
    }

    public void AddShowAnimation(Sequence sequence)
    {
        // The buttons start one after another, at 0.09, 0.15, 0.21 s and so on.
        float delay = FirstDelay;
        foreach (var button in _boosters.Values)
        {
            sequence.Insert(delay, button.AnimateShow(0));
            delay += Interval;
        }
    }

    /// <summary>Finds a button for a tutorial. The first is "startBooster1".</summary>
    public Node? GetTutorialElement(string elementName) =>
        _boosters.FirstOrDefault(booster => elementName == $"startBooster{(int)booster.Key}").Value?.Node;

    /// <summary>
    /// A missing model counts as unlock level 0, so the booster is available, but a tap with an
    /// empty stock opens no purchase. With a model, a player who has completed level 6 has the
    /// boosters that unlock at level 7 or lower.
    /// </summary>
    void SetUp(BoosterPresenter button, GameFieldUserStartBoosterData stock, StartBoosterModel? model)
    {
        button.Init();
        // Earlier versions explained the boosters at lower levels. Players keep what they have learned to use.
        button.IsAvailable = SystemController.User.MaxCompletedMatch3Level + 1 >= (model?.match3LevelToUnlock ?? 0)
            || TutorialController.IsKnown($"start_booster_{(int)stock.type}");
        button.Amount = stock.value;
        button.IsSelected = stock.IsSelected;
        if (button.IsAvailable && stock.IsInfinite()) button.SetInfiniteTimer(stock.EndlessTimer);
        button.Clicked += () =>
        {
            // Every tap hides the bubble first. Explain then shows it again only if another
            // button, or none, was explained before.
            _hintBubble.Hide(force: true);
            if (!button.IsAvailable)
                Explain(button, string.Format(CultureInfo.InvariantCulture, ScriptLocalization.StartMatch3LevelWindow_OpenSince, model?.match3LevelToUnlock));
            else if (stock.IsInfinite()) Explain(button, LocalizationManager.GetTranslation("StartMatch3LevelWindow_BoosterIsFree"));
            else
            {
                // Forgets the explained button, since its bubble has just been hidden. Otherwise
                // the next tap on it would count as the second one and show nothing.
                _explained = null;
                if (stock.value > 0) Choose(button, stock);
                else if (model != null) Buy(model);
            }
            // Comes after the choice, so the report holds the selection that results from the tap.
            // Endless boosters are reported as chosen even when the button is not selected.
            _window.Report("booster_click", stock.type.ToString(), button.IsAvailable ? "unlocked" : "locked",
                button.IsSelected || stock.IsInfinite() ? "chosen" : "not_chosen", stock.IsInfinite() ? "timer" : "no_timer");
        };
    }

    /// <summary>Returns the level that unlocks the first booster.</summary>
    int FindFirstLevel() => _boosters.Keys.Min(static type => SystemController.SystemModel.Boosters.GetStartBoosterByType(type)?.match3LevelToUnlock ?? 0);

    static void Choose(BoosterPresenter button, GameFieldUserStartBoosterData stock)
    {
        // The stock holds the selection, and the button copies it afterwards so that both agree.
        stock.SetIsSelect(!stock.IsSelected);
        button.IsSelected = stock.IsSelected;
        // Completes a punch that is still running, so that quick taps do not start the next one
        // from a distorted scale.
        Engine.Current.Tweens.Kill(button.Node, complete: true);
        button.Node.PunchScale(new Vector2(0.12f), 0.35f, vibrato: 4);
    }

    void Buy(StartBoosterModel model) => SystemController.ViewManager.Show<BoosterPurchaseWindowController, BoosterPurchaseParameter>(
        Window.BoosterPurchase, new BoosterPurchaseParameter(new BoostersVariant(model, null), _window.ThisWindow), withHide: _window.ThisWindow);

    /// <summary>Shows the explanation, or hides it on the second tap.</summary>
    void Explain(BoosterPresenter button, string text)
    {
        // Tapping A, A, B shows the text of A, hides it, then shows that of B. Only the horizontal
        // position of the bubble follows the button.
        _explained = _explained == button ? null : button;
        if (_explained == null) return;
        _hintBubble.SetText(text);
        _hintBubble.Node.Position = _hintBubble.Node.Position with { X = button.Node.Position.X };
        _hintBubble.Show();
    }
}
