/*
 * Builds the bottom bar once for the scene that is current when its links are prepared, then only
 * fades and unlocks the buttons it has. Features are filtered by the labels that their button and
 * the scene share, sorted by position, and possibly merged into the hub before any view is
 * created. One list keeps the features chosen for the scene, and a dictionary keeps the views that
 * exist; the difference between them tells temporary tutorial buttons from regular ones. Tutorials
 * and the arrival animation look up buttons in that dictionary and then in the hub.
 */
using core;
using engine;
using engine.scene;
using engine.tweens;
using engine.ui;
using engine.ui.layout;
using model.config;
using rewards;
using tutorial;
using views;

namespace hud;

/// <summary>The bar with the buttons of features. Its buttons are chosen when it is created.</summary>
public sealed class HudBottomPanel : BaseUIController, ITutorialWindowTarget, ITutorialActionWindow, IRewardFlyTargetProvider, IHaveHudMTElements
{
    /// <summary>The positions for the buttons of features.</summary>
    enum ButtonLabel
    {
        /// <summary>
        /// A label like the others, not a wildcard: a button that has only this one appears in
        /// World and LevelCap, but not in WorldEventFood.
        /// </summary>
        All = 0,
        BackButton = 1,
        CollectiblesAndDaily = 2,
        Clans = 3,
        IconsHub = 4,
    }

    /// <summary>The buttons of each scene.</summary>
    static readonly Dictionary<HudButton, ButtonLabel[]> Labels = new()
    {
        [HudButton.Back] = [ButtonLabel.BackButton],
        [HudButton.LevelCap] = [ButtonLabel.All],
        [HudButton.Organizer] = [ButtonLabel.All],
        [HudButton.Clans] = [ButtonLabel.All, ButtonLabel.Clans],
        [HudButton.Collectibles] = [ButtonLabel.All, ButtonLabel.CollectiblesAndDaily],
        [HudButton.DailyQuests] = [ButtonLabel.All, ButtonLabel.CollectiblesAndDaily],
        [HudButton.DailyQuestsAnnounce] = [ButtonLabel.All, ButtonLabel.CollectiblesAndDaily],
        [HudButton.ChallengeLevels] = [ButtonLabel.All],
        [HudButton.Hub] = [ButtonLabel.All],
        [HudButton.IconsHub] = [ButtonLabel.IconsHub],
    };

    [Bound] Node _content;

    /// <summary>Target for rewards that belong to a feature in the bar.</summary>
    [Bound] Node _rewardFlyTarget;

    /// <summary>
    /// Features chosen for the scene. One whose button cannot be shown stays here without an entry
    /// in the dictionary below.
    /// </summary>
    readonly List<IHaveHudBottomButton> _bottomButtons = [];
    /// <summary>
    /// Views in order of creation. Buttons added by the generic ShowButton stay here after they
    /// fade out, so membership does not mean visible.
    /// </summary>
    readonly OrderedDictionary<IHaveHudBottomButton, BaseUIController> _activeButtons = [];

    public Node RewardFlyTarget => _rewardFlyTarget;

    /// <summary>Returns the first button of this class, or null.</summary>
    public T? GetButton<T>() where T : class => _activeButtons.Values.OfType<T>().FirstOrDefault();

    /// <summary>Hides all buttons but one, which is shown even in scenes that normally lack it.</summary>
    public void ShowButton<T>() where T : IHaveHudBottomButton
    {
        foreach (var (provider, button) in _activeButtons)
        {
            var group = GetGroup(button);
            group.Interactable = group.TakesTaps = provider is T;
            group.Alpha = provider is T ? 1 : 0;
        }
        // The feature may belong to another scene or be merged into the hub, so its own button is
        // created now. First throws if no feature has this type.
        if (!_activeButtons.Keys.Any(static provider => provider is T))
            ShowButton(Features.All<IHaveHudBottomButton>().First(static provider => provider is T));
    }

    /// <summary>Restores the buttons of the current scene.</summary>
    public void UpdateButtons(float duration)
    {
        foreach (var (provider, button) in _activeButtons)
        {
            var group = GetGroup(button);
            bool belongs = _bottomButtons.Contains(provider);
            // Buttons that are already visible are left alone, so only hidden ones fade in, while
            // temporary ones fade out.
            if (belongs && group.Alpha != 0) continue;
            group.TweenAlpha(belongs ? 1 : 0, duration);
            // An invisible button must not cover the icons of the hub, which open over it.
            group.Interactable = group.TakesTaps = belongs;
        }
    }

    /// <summary>Finds a button by part of its name. A part after an underscore names an element inside the button.</summary>
    public Node? GetTutorialElement(string elementName)
    {
        var (button, part) = Find(elementName);
        // The hub gets the whole name, and only if it has no underscore and matches no button in
        // the bar.
        if (button == null && part == null) return GetButton<IconsHubPresenter>()?.GetTutorialElement(elementName);
        return part != null && button is ITutorialWindowTarget target ? target.GetTutorialElement(part) : button?.Node;
    }

    /// <summary>
    /// Without both a matching button that takes actions and a part after the underscore, the task
    /// is already complete.
    /// </summary>
    public Task CustomTutorialAction(string parameter) =>
        Find(parameter) is (ITutorialActionWindow button, { } action) ? button.CustomTutorialAction(action) : Task.CompletedTask;

    public (IHaveHudMTAnimation Element, int Place)? FindHudMTElement(object feature)
    {
        foreach (var (place, (provider, button)) in _activeButtons.Index())
            if (provider == feature && button is IHaveHudMTAnimation element) return (element, place);
        // Icons in the hub are placed after all buttons of the bar: with 3 buttons, place 1 in the
        // hub becomes 4.
        return GetButton<IconsHubPresenter>()?.FindHudMTElement(feature) is var (inHub, placeInHub) ? (inHub, _activeButtons.Count + placeInHub) : null;
    }

    protected override void PrepareLinks()
    {
        var labels = GetLabels(SystemController.ViewManager.CurrentScene);
        _bottomButtons.AddRange(Features.All<IHaveHudBottomButton>().Where(provider => IsWanted(provider.HudButton, labels))
            .OrderBy(static provider => provider.HudButton));
        // Several features share one button when the bar is full.
        var hub = Features.Get<IconsHubController>();
        // The hub replaces its features or is dropped, never shown beside them. With 5 available
        // buttons in the game, 2 of them hub features, it is needed; with 4 it is not.
        if (_bottomButtons.Contains(hub) && hub.IsNeeded) _bottomButtons.RemoveAll(hub.GetIconProviders().Contains);
        else _bottomButtons.Remove(hub);
        foreach (var provider in _bottomButtons) ShowButton(provider);
        LayoutStage.Rebuild(_content);
    }

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        foreach (var (provider, button) in _activeButtons)
        {
            if (GetGroup(button).Alpha == 0) continue;
            // The hub reports the features inside it instead of itself, and those with nothing to
            // show are skipped below.
            IEnumerable<IHaveHudBottomButton> shown = provider is IconsHubController hub ? hub.GetIconProviders() : [provider];
            foreach (var one in shown)
                if (one.CanShowButton() is { CanShow: true } icon) EventAggregator.Invoke(new HudBottomIconShown(icon.ButtonName));
        }
    }

    static bool IsWanted(HudButton button, ButtonLabel[] labels)
    {
        // One common label is enough: Clans has All and Clans, so it matches World by the first
        // and WorldEventFood by the second. A new HudButton value needs a line in the table, or it
        // is logged and left out.
        if (Labels.TryGetValue(button, out var own)) return own.Intersect(labels).Any();
        Log.Error($"The button {button} is shown nowhere: it has no line in {nameof(HudBottomPanel)}.{nameof(Labels)}");
        return false;
    }

    static ButtonLabel[] GetLabels(Scene scene) => scene switch
    {
        Scene.World or Scene.LevelCap => [ButtonLabel.All, ButtonLabel.IconsHub],
        Scene.WorldEventFood => [ButtonLabel.BackButton, ButtonLabel.CollectiblesAndDaily, ButtonLabel.Clans, ButtonLabel.IconsHub],
        Scene.Narrative or Scene.DressUpMiniGame => [ButtonLabel.BackButton],
        _ => [],
    };

    static CanvasGroup GetGroup(BaseUIController button) => button.Node.GetOrAdd<CanvasGroup>();

    void ShowButton(IHaveHudBottomButton provider)
    {
        // A hidden button or missing view adds nothing. Add throws if the feature already has an
        // entry, so callers must not repeat one.
        if (provider.CanShowButton().Create(provider, _content) is { } button) _activeButtons.Add(provider, button);
    }

    /// <summary>Ignores buttons that were only shown for a moment.</summary>
    (BaseUIController? Button, string? Part) Find(string name)
    {
        string[] parts = name.Split('_');
        // The first match in bar order wins, by any part of the node's name and regardless of
        // case. Without a match, the button is null but the part is still returned.
        return (_activeButtons.FirstOrDefault(one => one.Value.Node.Name.Contains(parts[0], StringComparison.OrdinalIgnoreCase)
            && (_bottomButtons.Contains(one.Key) || GetGroup(one.Value).Alpha > 0)).Value, parts.ElementAtOrDefault(1));
    }
}
