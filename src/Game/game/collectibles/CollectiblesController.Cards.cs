using engine.tasks;
using model.content;

namespace game.collectibles;

/// <summary>What the player has, and what he gets for it.</summary>
partial class CollectiblesController
{
    public static CollectibleGroupModel GetGroupModel(string groupId) => Model.CollectiblesGroups.First(group => group.GroupId == groupId);

    /// <summary>There is something in the album, and it can be shown.</summary>
    public bool CheckCondition() => Model.IsActive && (_data.CollectiblesCards.Count > 0 || _data.CollectedXCards > 0) && DefaultPacksDownloaded();

    /// <summary>So many cards are still missing.</summary>
    public bool CanShowOffer(int availableCards) => CheckCondition() && Model.GetAllCollectiblesCount() - _data.CollectiblesCards.Count >= availableCards;

    public bool IsCardCollected(string cardId) => _data.CollectiblesCards.Contains(cardId);
    public bool AllCardsCollected() => Model.GetAllCollectibles().All(card => IsCardCollected(card.Id));
    public bool IsGroupCollected(string groupId) => GetGroupModel(groupId).Collectibles.TrueForAll(card => IsCardCollected(card.Id));
    public int GetCollectedCount(CollectibleGroupModel group) => group.Collectibles.Count(card => IsCardCollected(card.Id));
    public int CollectedGroupsCount() => Model.CollectiblesGroups.Count(group => IsGroupCollected(group.GroupId));

    /// <summary>Groups that the player has begun, and has not been paid for.</summary>
    public int GetActiveGroupCount() => Model.CollectiblesGroups.Count(group => GetCollectedCount(group) > 0 && !IsGroupRewardReceived(group.GroupId));

    public bool IsGroupRewardReceived(string groupId) => _data.GroupRewards.Contains(groupId);
    public bool CanReceiveReward(string groupId) => IsGroupCollected(groupId) && !IsGroupRewardReceived(groupId);

    public (int Regular, int Rare) GetCollectedCardsType(string groupId)
    {
        var cards = GetGroupModel(groupId).Collectibles.FindAll(card => IsCardCollected(card.Id));
        int rare = cards.Count(static card => card.IsRare);
        return (cards.Count - rare, rare);
    }

    /// <summary>Whoever is told true gives the player the reward in the same call; nobody is told twice.</summary>
    public bool TakeGroupReward(string groupId)
    {
        if (!CanReceiveReward(groupId)) return false;
        _data.GroupRewards.Add(groupId);
        Save();
        return true;
    }

    /// <summary>There is a joker card, and a card to exchange it for.</summary>
    public bool CanBuyCollectible() => _data.CollectedXCards > 0 && !AllCardsCollected();

    /// <returns>False when there is nothing to exchange, or the player has the card.</returns>
    public bool BuyCollectible(CollectibleModel card)
    {
        if (!CanBuyCollectible() || IsCardCollected(card.Id)) return false;
        _data.Exchange(card);
        Save();
        return true;
    }

    /// <summary>Turns the cards that have just been received into what the player is going to see: new ones, and doubles that become parts.</summary>
    void TakeCards(bool isNew)
    {
        var known = _data.CollectiblesCards.Except(_data.CollectiblesToShow).ToHashSet();
        bool isFirst = known.Count == 0, isFirstDouble = !_data.DuplicateWasCollected && _data.DuplicatedCollectibles.Count > 0;
        var shown = new List<CollectibleMTCard>();
        foreach (string id in _data.CollectiblesToShow.Concat(_data.DuplicatedCollectibles).Where(IsCardPackDownloaded).ToArray())
        {
            var card = Model.GetCollectibleModel(id)!;
            bool isDouble = !known.Add(id);
            if (isDouble) BreakUp(card);
            else SendStatistic("collection", "get_new_card", card, amount: 1, group: card.GroupId, id: id);
            shown.Add(new CollectibleMTCard(card, isDouble));
        }
        _data.CollectiblesToShow.Clear();
        _needShowSceneAfterMT |= shown.Count > 0 && (isFirst || isFirstDouble) || !_data.IsXCardWasShown && _data.CollectedXCards > 0;
        _data.IsXCardWasShown |= _data.CollectedXCards > 0;
        if (shown.Count == 0) ShowAlbumIfNew();
        Reveal.Add(shown);
        Save();
    }

    /// <summary>A double becomes parts, and enough parts a joker card.</summary>
    void BreakUp(CollectibleModel card)
    {
        int parts = card.IsRare ? Model.RareXCards : Model.RegularXCards;
        SendStatistic("collection", "get_partial_card_x", amount: parts);
        _data.CollectedXParts += parts;
        _data.DuplicatedCollectibles.Remove(card.Id);
        _data.DuplicateWasCollected = true;
        while (Model.XCardPrice > 0 && _data.CollectedXParts >= Model.XCardPrice)
        {
            _data.CollectedXParts -= Model.XCardPrice;
            _data.AddXCard(1);
            _data.AddedNewCardsVisual++;
        }
    }

    static void Save() => Game.UserController.SaveUserData(sendServer: true, addDelay: true).Forget();
}
