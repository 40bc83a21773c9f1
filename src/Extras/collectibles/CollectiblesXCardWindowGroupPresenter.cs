/*
 * Builds one row of the exchange window. Clone copies the prefab's node, and Init fills the copy
 * with the missing cards, the progress and the group's reward. This happens once, so a row does
 * not follow later changes in the album.
 */
using core;
using engine.scene;
using engine.text;
using engine.ui.controls;
using engine.ui.layout;
using model.content;
using rewards;
using views;

namespace collectibles;

/// <summary>The missing cards of a group.</summary>
public sealed class CollectiblesXCardWindowGroupPresenter : BaseViewCoreController
{
    const int CardsInRow = 5;

    [Bound] Label _title, _progressText;
    [Bound] Slider _progressBar;

    /// <summary>The reward for the complete group.</summary>
    [Bound] RewardItemPresenter _progressTarget;

    [Bound] Grid _cardsParent;

    /// <summary>Shows that only one card is missing.</summary>
    [Bound] Node _speechBubble;

    public CollectibleGroupModel Model { get; private set; } = new();
    public List<CollectibleIconPresenter> Cards { get; } = [];

    static CollectiblesController Album => Features.Get<CollectiblesController>();

    public CollectiblesXCardWindowGroupPresenter Clone(
        Node parent, CollectibleGroupModel group, CollectibleIconPresenter cardPrefab, Action<CollectibleIconPresenter> onSelect)
    {
        var copy = Node.Clone(parent).Require<CollectiblesXCardWindowGroupPresenter>();
        copy.Init(group, cardPrefab, onSelect);
        return copy;
    }

    void Init(CollectibleGroupModel group, CollectibleIconPresenter cardPrefab, Action<CollectibleIconPresenter> onSelect)
    {
        Model = group;
        _title.Text = LocalizationManager.GetTranslation(group.GroupLocalization);
        foreach (var card in group.Collectibles.Where(static card => !Album.IsCardCollected(card.Id)))
            Cards.Add(cardPrefab.Clone(_cardsParent.Node, card, isOpened: false, onSelect));
        // Three missing cards get a row of 3, while eight are wrapped after 5.
        _cardsParent.Count = Math.Min(Cards.Count, CardsInRow);
        // Counts the icons created above, so it must follow the loop: 9 cards with 2 missing give
        // 7/9. Without the cast to float, the division would yield 0 for an incomplete group.
        int all = group.Collectibles.Count, collected = all - Cards.Count;
        _progressBar.Value = (float)collected / all;
        _progressText.Text = $"{collected}/{all}";
        _speechBubble.ActiveSelf = Cards.Count == 1;
        // Shows just the first reward; without one, the presenter is left uninitialised.
        if (group.CollectCollectionReward is { rewards: [var first, ..] }) _progressTarget.Init(first);
    }
}
