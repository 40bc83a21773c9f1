using engine.tasks;
using model.content;

namespace collectibles;

/// <summary>The player's cards, and the rewards for them.</summary>
partial class CollectiblesController
{
    public static CollectibleGroupModel GetGroupModel(string groupId) => Model.CollectiblesGroups.First(group => group.GroupId == groupId);

    /// <summary>Whether the album contains anything and can be shown.</summary>
    public bool CheckCondition() => Model.IsActive && (Data.CollectiblesCards.Count > 0 || Data.CollectedXCards > 0) && DefaultPacksDownloaded();

    /// <summary>Whether at least as many cards are missing as the offer contains.</summary>
    public bool CanShowOffer(int availableCards) => CheckCondition() && Model.GetAllCollectiblesCount() - Data.CollectiblesCards.Count >= availableCards;

    public bool IsCardCollected(string cardId) => Data.CollectiblesCards.Contains(cardId);
    public bool AllCardsCollected() => Model.CollectiblesGroups.TrueForAll(IsGroupCollected);
    public bool IsGroupCollected(CollectibleGroupModel group) => group.Collectibles.TrueForAll(card => IsCardCollected(card.Id));
    public int GetCollectedCount(CollectibleGroupModel group) => group.Collectibles.Count(card => IsCardCollected(card.Id));
    public int CollectedGroupsCount() => Model.CollectiblesGroups.Count(IsGroupCollected);

    /// <summary>Returns the number of groups that the player has started but not been rewarded for.</summary>
    public int GetActiveGroupCount() => Model.CollectiblesGroups.Count(group => GetCollectedCount(group) > 0 && !IsGroupRewardReceived(group));

    public bool IsGroupRewardReceived(CollectibleGroupModel group) => Data.GroupRewards.Contains(group.GroupId);
    public bool CanReceiveReward(CollectibleGroupModel group) => IsGroupCollected(group) && !IsGroupRewardReceived(group);

    /// <summary>Gives the reward for a complete group once.</summary>
    /// <param name="give">Gives the reward, which is saved together with the group's state.</param>
    public bool TakeGroupReward(CollectibleGroupModel group, Action give)
    {
        if (!CanReceiveReward(group)) return false;
        Data.GroupRewards.Add(group.GroupId);
        give();
        Save();
        return true;
    }

    /// <summary>Whether the player has a joker card, and a missing card to exchange it for.</summary>
    public bool CanBuyCollectible() => Data.CollectedXCards > 0 && !AllCardsCollected();

    /// <returns>False if there is no joker, or the player already has the card.</returns>
    public bool BuyCollectible(CollectibleModel card)
    {
        if (!CanBuyCollectible() || IsCardCollected(card.Id)) return false;
        Data.Exchange(card);
        Save();
        return true;
    }

    /// <summary>Adds parts of joker cards, and turns them into cards as soon as there are enough.</summary>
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

    /// <summary>Prepares newly received cards for their reveal: new ones, and duplicates that turn into parts.</summary>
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

    /// <summary>Turns a duplicate into parts, and enough parts into a joker card.</summary>
    void BreakUp(CollectibleModel card)
    {
        int parts = card.IsRare ? Model.RareXCards : Model.RegularXCards;
        SendStatistic("collection", "get_partial_card_x", amount: parts);
        Data.DuplicatedCollectibles.Remove(card.Id);
        Data.DuplicateWasCollected = true;
        AddParts(parts);
    }

    static void Save() => SystemController.UserController.SaveUserData().Forget();
}
