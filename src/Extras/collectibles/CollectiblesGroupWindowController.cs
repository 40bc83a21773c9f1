/*
 * Runs one page of the album: its cards, progress, reward bubble and the reveal of new cards.
 * HandleArguments fills the page for the group in _page, then RevealNewCards builds the animation
 * and returns its length, which delays the tooltip. If new cards have made the reward available,
 * input is switched off and the sequence ends in ShowAlbum, which switches it on again. The object
 * in _page is passed back when the page returns after the help window, so its state survives.
 */
using System.Globalization;
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using model.config;
using model.content;
using rewards;
using tutorial;
using views;
using views.colors;
using views.kit.bubbles;

namespace collectibles;

/// <summary>
/// A page of the album. New cards drop into their places. When the page is complete, the album opens, where the player collects the reward.
/// </summary>
public sealed class CollectiblesGroupWindowController : BaseUIController<CollectiblesGroupWindowParams>, IWindowClosedCallbackReceiver, ITutorialWindowTarget
{
    const float FirstNewCard = 0.65f, BetweenNewCards = 0.25f, BeforeTooltip = 0.5f;

    [Bound] Button _closeButton, _infoButton, _progressTrigger, _prizeButton;
    [Bound] Label _title, _progressText;
    [Bound] Slider _progressBar;
    [Bound] RewardItemPresenter _progressTarget;
    [Bound] RewardBubblePresenter _rewardBubble;
    [Bound] TextBubblePresenter _tooltip;
    [Bound] UiShaderHelper _ground;
    [Bound] CollectibleIconPresenter _cardPrefab;
    [Bound] Node _collectiblesRare, _collectiblesCommon;
    [Bound] CollectiblesGroupWindowCardPreviewPresenter _cardPreview;

    readonly List<CollectibleIconPresenter> _cards = [];
    CollectiblesGroupWindowParams _page = new(new CollectibleGroupModel());

    static CollectiblesController Album => Features.Get<CollectiblesController>();

    CollectibleGroupModel Group => _page.GroupModel;

    public override Task Hide()
    {
        Report("hide");
        return base.Hide();
    }

    /// <summary>Shows the page again after another window has replaced it.</summary>
    public void OnWindowClosed(Window window, bool wasWindowActionSuccessful) =>
        SystemController.ViewManager.Show<CollectiblesGroupWindowController, CollectiblesGroupWindowParams>(Window.CollectiblesGroupWindow, _page);

    /// <summary>
    /// Two names are fixed, and others are taken as card ids. An unknown id falls back to the whole
    /// window, while "first_closed" gives null when no card is missing.
    /// </summary>
    public Node? GetTutorialElement(string elementName) => elementName switch
    {
        "progress_bar" => _progressBar.Node,
        "first_closed" => _cards.Find(static card => !Album.IsCardCollected(card.Model.Id))?.Node,
        _ => _cards.Find(card => card.Model.Id == elementName)?.Node ?? Node,
    };

    protected override void PrepareLinks()
    {
        _closeButton.Clicked.Add(() =>
        {
            Report("back");
            ShowAlbum();
        });
        _infoButton.Clicked.Add(ShowHelp);
        _prizeButton.Clicked.Add(() => _rewardBubble.Show());
        _progressTrigger.Clicked.Add(_tooltip.Show);
    }

    protected override void HandleArguments(CollectiblesGroupWindowParams? argument)
    {
        // Without an argument the page shows the first configured group, so at least one group
        // must exist.
        _page = argument ?? new CollectiblesGroupWindowParams(SystemController.SystemModel.CollectiblesModel.CollectiblesGroups[0]);
        Report("show");
        _ground.Color = Group.ColorIndex;
        _title.Text = LocalizationManager.GetTranslation(Group.GroupLocalization);
        ShowProgress();
        // Rare cards are first.
        foreach (var card in Group.Collectibles.OrderByDescending(static card => card.IsRare)) AddCard(card);
        // The cards must have been added by now, because the reveal searches _cards. It keeps
        // their order, so new rare cards turn before new common ones.
        double duration = RevealNewCards();
        bool says = duration > 0 || _page.NeedAutoshowTooltip;
        // A reveal of 2 seconds opens the tooltip after 2.5. A group whose reward is ready gets no
        // tooltip.
        if (says && !Album.CanReceiveReward(Group)) ShowTooltip(duration + BeforeTooltip).Forget();
        ShowXCardButton();
    }

    /// <summary>
    /// RevealNewCards may have switched this input off. If the page is destroyed before ShowAlbum
    /// runs, it would otherwise stay off.
    /// </summary>
    protected override void OnDestroy() => SystemController.ViewManager.SetInputEnabled(InputSource.CollectiblesReward, value: true);

    void AddCard(CollectibleModel card)
    {
        bool isCollected = Album.IsCardCollected(card.Id), isNew = Album.Data.NewCollectibles.Contains(card.Id);
        var row = card.IsRare ? _collectiblesRare : _collectiblesCommon;
        // A card that is collected but still new starts closed, so that the reveal can turn it. A
        // missing card gets no click handler and therefore no preview.
        _cards.Add(_cardPrefab.Clone(row, card, isCollected && !isNew, isCollected ? ShowCardPreview : null));
    }

    void ShowProgress()
    {
        int collected = Album.GetCollectedCount(Group), all = Group.Collectibles.Count;
        _progressBar.Value = (float)collected / all;
        _progressText.Text = $"{collected}/{all}";
        // Chosen by the number of missing cards: 10 of 12 leave 2, which goes into the text for
        // several cards.
        _tooltip.Init((all - collected) switch
        {
            0 => ScriptLocalization.collection_new_cards_tooltip_completed,
            1 => ScriptLocalization.collection_new_cards_tooltip_single,
            var missing => string.Format(CultureInfo.InvariantCulture, ScriptLocalization.collection_new_cards_tooltip_multiple, missing),
        }, autoHide: true);
        // Whatever follows runs only for a group whose reward has at least one item. The first
        // item is shown at the bar, and the bubble lists the whole reward.
        if (Group.CollectCollectionReward is not { rewards: [var first, ..] } reward) return;
        _progressTarget.Init(first);
        _rewardBubble.Init(reward, autoHide: true);
    }

    /// <returns>Length of the animation, or 0 if there is nothing new.</returns>
    double RevealNewCards()
    {
        // Remove returns true only for an id that was present, so this call both selects the new
        // cards and marks them as seen. The next visit finds none, even if the animation is cut
        // short.
        var fresh = _cards.FindAll(static card => Album.Data.NewCollectibles.Remove(card.Model.Id));
        var reveal = new Sequence().WithTarget(this);
        // Three new cards turn at 0.65, 0.9 and 1.15 seconds.
        foreach (var (i, card) in fresh.Index()) reveal.Insert(FirstNewCard + i * BetweenNewCards, card.SwitchAnim());
        // Read before the flares are added, so that a page without new cards reports 0 although it
        // still shines. With three new cards the flares start at 0.65 + 0.75 + 0.5 = 1.9 seconds,
        // without new ones at 0.65.
        double duration = reveal.Duration;
        // The page shines when all cards are in place.
        foreach (var card in _cards) reveal.Insert(FirstNewCard + (fresh.Count > 0 ? fresh.Count * BetweenNewCards + 0.5 : 0), card.MakeFlare());
        // Only newly turned cards lead on to the album. Without the first test, a complete page
        // with a waiting reward would send the player back on each visit.
        if (fresh.Count == 0 || !Album.CanReceiveReward(Group)) return duration;
        // When the page is complete, let nothing delay its reward.
        SystemController.ViewManager.SetInputEnabled(InputSource.CollectiblesReward, value: false);
        // Appended behind the flares, so they finish before the page is left. ShowAlbum also
        // restores the input that was just switched off.
        reveal.AppendInterval(BeforeTooltip).AppendCall(ShowAlbum);
        return reveal.Duration;
    }

    async Task ShowTooltip(double delay)
    {
        // Cleared in the kept parameters, so that a return from the help window does not force the
        // tooltip again.
        _page.NeedAutoshowTooltip = false;
        await Wait.Seconds(delay);
        // Checked after the wait, because the page may have closed or a tutorial may have started
        // meanwhile.
        if (UiActive() && !TutorialController.IsTutorialActive) _tooltip.Show();
    }

    void ShowCardPreview(CollectibleIconPresenter card)
    {
        card.HideNewLabel();
        // The panel hidden below returns through this callback, which the preview calls as soon as
        // it begins to close.
        _cardPreview.Show(card.Model, ShowXCardButton);
        SystemController.ViewManager.Hide(UiPanel.CollectibleXCardButton);
    }

    void ShowXCardButton() =>
        SystemController.ViewManager.Show<CollectiblesXCardButtonPresenter, CollectiblesGroupWindowParams>(UiPanel.CollectibleXCardButton, _page);

    void ShowAlbum()
    {
        // The end of the reveal arrives here with this input switched off, so it must be on before
        // the album takes over.
        SystemController.ViewManager.SetInputEnabled(InputSource.CollectiblesReward, value: true);
        SystemController.ViewManager.Show<CollectiblesWindowController, bool>(Window.CollectiblesWindow, true, withHide: Window.CollectiblesGroupWindow);
    }

    void ShowHelp()
    {
        Report("how_to_play");
        var help = new HelpEventWindowParameters(Window.CollectiblesHelpWindow);
        // Hides the page now. As receiver, the page gets OnWindowClosed when the help closes and
        // shows itself again with the same parameters.
        SystemController.ViewManager.Show<HelpWindowController, HelpEventWindowParameters>(
            Window.CollectiblesHelpWindow, help, receiver: this, withHide: Window.CollectiblesGroupWindow);
    }

    void Report(string action) => Album.SendGroupStatistic("collection_album", action, Group.GroupId);
}
