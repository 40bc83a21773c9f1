/*
 * Builds one icon per provider that yields a button, and slides the icons out of a strip or back
 * into it. Taps, the tutorial and the search for a flight target all open the strip, while a press
 * elsewhere or the end of the HUD animation closes it. They share _opened, which must be set
 * before ShowButtonsPanel or HideButtonsPanel runs, because Begin derives the panel's
 * interactability from it.
 */
using analytics;
using core;
using engine;
using engine.scene;
using engine.tasks;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using tutorial;
using views;
using views.kit.badges;

namespace hud;

/// <summary>A button that opens the buttons of several features.</summary>
public sealed class IconsHubPresenter : BaseUIController, ITutorialWindowTarget, ITutorialActionWindow, IHaveHudMTElements
{
    const float AnimationDuration = 0.3f, FadeDuration = 0.03f, LeftOffset = 20, Spacing = 160, RightOffset = 100;

    [Bound] CanvasGroup _iconsPanel;
    [Bound] Node _iconsParent;
    [Bound] Notificator _notificator;
    [Bound] Button _trigger;
    readonly OrderedDictionary<IHaveHudBottomButton, BaseUIController> _buttons = [];
    Sequence? _iconsPanelAnimation;
    bool _opened;

    static IconsHubController Controller => Features.Get<IconsHubController>();

    IEnumerable<BaseUIController> Icons => _buttons.Values;

    /// <summary>
    /// With three buttons this is 20 + 3 * 160 + 100 = 600. The icons then stand at 180, 340 and
    /// 500, so the last one keeps RightOffset to the edge.
    /// </summary>
    float PanelWidth => LeftOffset + _buttons.Count * Spacing + RightOffset;

    /// <summary>Closes the icons again after something has flown to them.</summary>
    public void ResetPanel()
    {
        if (!_opened) return;
        _opened = false;
        HideButtonsPanel();
    }

    public Node? GetTutorialElement(string elementName)
    {
        // A part of the node's name is enough, in any case, and the first icon added wins. Without
        // a match the panel stays as it is.
        var icon = Icons.FirstOrDefault(icon => icon.Node.Name.Contains(elementName, StringComparison.OrdinalIgnoreCase));
        if (icon != null) ShowOpened();
        return icon?.Node;
    }

    public (IHaveHudMTAnimation Element, int Place)? FindHudMTElement(object feature)
    {
        foreach (var (place, (provider, icon)) in _buttons.Index())
        {
            if (provider != feature || icon is not IHaveHudMTAnimation element) continue;
            ShowOpened();
            return (element, place);
        }
        return null;
    }

    public async Task CustomTutorialAction(string parameter)
    {
        if (parameter != "Open") return;
        await Wait.Seconds(0.6);
        _opened = true;
        ShowButtonsPanel();
        // Slightly longer than AnimationDuration, so the icons have arrived when the task ends.
        await Wait.Seconds(0.4);
    }

    protected override void PrepareLinks()
    {
        _trigger.Clicked.Add(OnTap);
        foreach (var provider in Controller.GetIconProviders())
            if (provider.CanShowButton().Create(provider, _iconsParent) is { } icon) _buttons.Add(provider, icon);
        HideButtonsPanel();
        // Skips the closing animation, so that the hub starts out closed instead of visibly
        // folding up.
        _iconsPanelAnimation!.Complete();
        Features.Get<HUDMagicTimeController>().HudMtComplete += ResetPanel;
    }

    protected override void OnDestroy() => Features.Get<HUDMagicTimeController>().HudMtComplete -= ResetPanel;

    protected override void OnUpdate()
    {
        if (!_opened || !Engine.Current.Input.WentDown() || Features.Get<HUDMagicTimeController>().IsPlaying) return;
        // Presses on the hub itself are left to its buttons. Otherwise a tap on the trigger would
        // close the panel here and OnTap would open it again.
        if (Engine.Current.Pointer.Selected?.GetAbove<IconsHubPresenter>() != this) ResetPanel();
    }

    protected override void OnFirstFrame()
    {
        var (state, count) = BadgeSum.Of(Controller.GetIconProviders().OfType<INotificatorStateProvider>());
        _notificator.SetNotificatorState(state, count);
    }

    void ShowOpened()
    {
        if (_opened) return;
        _opened = true;
        ShowButtonsPanel();
        // Callers use the icon's position immediately, so it must already be at its final place.
        _iconsPanelAnimation!.Complete();
    }

    void OnTap()
    {
        StatisticController.SendActionsEvent("icon_hub", "tap");
        _opened = !_opened;
        if (_opened) ShowButtonsPanel();
        else HideButtonsPanel();
    }

    void ShowButtonsPanel()
    {
        var animation = Begin().Insert(0, _iconsPanel.TweenAlpha(1, FadeDuration)).Insert(0, TweenWidth(PanelWidth, Ease.OutBack));
        foreach (var (i, icon) in Icons.Index()) animation.Insert(0, TweenPlace(icon, LeftOffset + (i + 1) * Spacing, Ease.OutBack));
    }

    void HideButtonsPanel()
    {
        // The fade starts at 0.3 - 0.03 = 0.27 seconds and ends together with the slide, which
        // keeps the icons visible on their way back.
        var animation = Begin().Insert(0, TweenWidth(0, Ease.InBack)).Insert(AnimationDuration - FadeDuration, _iconsPanel.TweenAlpha(0, FadeDuration));
        foreach (var icon in Icons) animation.Insert(0, TweenPlace(icon, 0, Ease.InBack));
    }

    Sequence Begin()
    {
        // Two running sequences would pull the same nodes in different directions, so the previous
        // one is stopped first. The new tweens continue from wherever it left them.
        _iconsPanelAnimation?.Kill();
        _iconsPanel.Interactable = _opened;
        return _iconsPanelAnimation = new Sequence().WithTarget(this);
    }

    Tween TweenWidth(float width, Ease ease)
    {
        var strip = _iconsPanel.Node;
        return strip.TweenSize(strip.Size with { X = width }, AnimationDuration).WithEase(ease);
    }

    static Tween TweenPlace(BaseUIController icon, float x, Ease ease) =>
        icon.Node.TweenAnchored(icon.Node.AnchoredPosition with { X = x }, AnimationDuration).WithEase(ease);
}
