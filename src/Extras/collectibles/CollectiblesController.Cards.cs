using engine.tasks;
using model.content;

namespace collectibles;

/// <summary>What the player has, and what he gets for it.</summary>
partial class CollectiblesController
{
    public static CollectibleGroupModel GetGroupModel(string groupId) => Model.CollectiblesGroups.First(group => group.GroupId == groupId);

    /// <summary>There is something in the album, and it can be shown.</summary>
    public bool CheckCondition() => Model.IsActive && (Data.CollectiblesCards.Count > 0 || Data.CollectedXCards > 0) && DefaultPacksDownloaded();

    /// <summary>Whether at least as many cards are missing as the offer holds.</summary>
    public bool CanShowOffer(int availableCards) => CheckCondition() && Model.GetAllCollectiblesCount() - Data.CollectiblesCards.Count >= availableCards;

    public bool IsCardCollected(string cardId) => Data.CollectiblesCards.Contains(cardId);
    public bool AllCardsCollected() => Model.CollectiblesGroups.TrueForAll(IsGroupCollected);
    public bool IsGroupCollected(CollectibleGroupModel group) => group.Collectibles.TrueForAll(card => IsCardCollected(card.Id));
    public int GetCollectedCount(CollectibleGroupModel group) => group.Collectibles.Count(card => IsCardCollected(card.Id));
    public int CollectedGroupsCount() => Model.CollectiblesGroups.Count(IsGroupCollected);

    /// <summary>Groups that the player has begun, and has not been paid for.</summary>
    public int GetActiveGroupCount() => Model.CollectiblesGroups.Count(group => GetCollectedCount(group) > 0 && !IsGroupRewardReceived(group));

    public bool IsGroupRewardReceived(CollectibleGroupModel group) => Data.GroupRewards.Contains(group.GroupId);
    public bool CanReceiveReward(CollectibleGroupModel group) => IsGroupCollected(group) && !IsGroupRewardReceived(group);

    /// <summary>Pays a full group, once.</summary>
    /// <param name="give">Gives the player the reward; what was paid and what he has are saved together.</param>
    public bool TakeGroupReward(CollectibleGroupModel group, Action give)
    {
        if (!CanReceiveReward(group)) return false;
        Data.GroupRewards.Add(group.GroupId);
        give();
        Save();
        return true;
    }

    /// <summary>There is a joker card, and a card to exchange it for.</summary>
    public bool CanBuyCollectible() => Data.CollectedXCards > 0 && !AllCardsCollected();

    /// <returns>False when there is nothing to exchange, or the player has the card.</returns>
    public bool BuyCollectible(CollectibleModel card)
    {
        if (!CanBuyCollectible() || IsCardCollected(card.Id)) return false;
        Data.Exchange(card);
        Save();
        return true;
    }

    /// <summary>Turns the cards that have just been received into what the player is going to see: new ones, and doubles that become parts.</summary>
    void TakeCards(bool isNew)
    {
        var known = Data.CollectiblesCards.Except(Data.CollectiblesToShow).ToHashSet();
        bool isFirst = known.Count == 0, isFirstDouble = !Data.DuplicateWasCollected && Data.DuplicatedCollectibles.Count > 0;
        var shown = new List<CollectibleMTCard>();
        foreach (string id in Data.CollectiblesToShow.Concat(Data.DuplicatedCollectibles).Where(IsCardPackDownloaded).ToArray())
        {
            var card = Model.GetCollectibleModel(id)!;
            bool isDouble = !known.Add(id);
            if (isDouble) BreakUp(card);
            else SendStatistic("collection", "get_new_card", card, amount: 1, group: card.GroupId, id: id);
            shown.Add(new CollectibleMTCard(card, isDouble));
        }
        Data.CollectiblesToShow.Clear();
        _needShowSceneAfterMT |= shown.Count > 0 && (isFirst || isFirstDouble) || !Data.IsXCardWasShown && Data.CollectedXCards > 0;
        Data.IsXCardWasShown |= Data.CollectedXCards > 0;
        if (shown.Count == 0) ShowAlbumIfNew();
        Reveal.Add(shown);
        Save();
    }

    /// <summary>A double becomes parts, and enough parts a joker card.</summary>
    void BreakUp(CollectibleModel card)
    {
        int parts = card.IsRare ? Model.RareXCards : Model.RegularXCards;
        SendStatistic("collection", "get_partial_card_x", amount: parts);
        Data.DuplicatedCollectibles.Remove(card.Id);
        Data.DuplicateWasCollected = true;
        AddParts(parts);
    }

    /// <summary>Adds parts of joker cards, and makes cards of them as soon as there are enough.</summary>
    public void AddParts(int parts)
    {
        Data.CollectedXParts += parts;
        while (Model.XCardPrice > 0 && Data.CollectedXParts >= Model.XCardPrice)
        {
            Data.CollectedXParts -= Model.XCardPrice;
            Data.AddXCard(1);
            Data.AddedNewCardsVisual++;
        }
    }

    static void Save() => SystemController.UserController.SaveUserData(sendServer: true, addDelay: true).Forget();
}
