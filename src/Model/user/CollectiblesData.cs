using model.config;
using model.content;
using Newtonsoft.Json;

namespace model.user;

/// <summary>The player's card album.</summary>
public sealed class CollectiblesData : BaseModel
{
    /// <summary>Raised when cards or complete joker cards have been received as a reward.</summary>
    public event Action<bool>? ReceivedReward;

    /// <summary>Raised with the number of joker cards received.</summary>
    public event Action<int>? XCardsReceived;

    /// <summary>Cards and group rewards in the old format, which are converted into the lists below.</summary>
    public List<CollectibleData>? Collectibles;
    public List<CollectibleGroupData>? CollectiblesGroups;

    /// <summary>Parts towards the next joker card.</summary>
    public int CollectedXParts;

    /// <summary>Joker cards, each of which can be exchanged for a missing card.</summary>
    public int CollectedXCards;

    /// <summary>The number of parts last shown.</summary>
    [Passing] public int CollectedXPartsLastVisual;

    /// <summary>One entry for every duplicate that has not been turned into parts.</summary>
    public List<string> DuplicatedCollectibles = [];

    /// <summary>Joker cards made of parts that have not been shown yet.</summary>
    [Passing] public int AddedNewCardsVisual;

    [Passing] public int UnseenCollectibleCount;
    [Passing] public int UnseenXCardCount;
    public bool DuplicateWasCollected;
    [Passing] public bool IsXCardWasShown;
    [Passing] public bool IsShownOnMatch3;
    public bool FirstCardsReceived;
    [Passing] public bool IsCollectedShownOnMatch3;

    /// <summary>Groups whose reward has been claimed.</summary>
    public List<string> GroupRewards = [];

    /// <summary>Cards that the player has not looked at.</summary>
    [Passing] public List<string> NewCollectibles = [];

    /// <summary>All owned cards without duplicates, in the order received.</summary>
    public List<string> CollectiblesCards = [];

    /// <summary>New cards since the last reveal.</summary>
    [JsonIgnore] public HashSet<string> CollectiblesToShow = [];

    /// <summary>Whether the player has an album. Without one, no cards are given.</summary>
    [JsonIgnore] public bool IsAlbumOpen => FirstCardsReceived || CollectiblesCards.Count > 0 || CollectedXCards > 0;

    [JsonIgnore] public bool NeedShowUnseenCardsNotification => UnseenCollectibleCount + UnseenXCardCount > 0;

    /// <summary>Only the first card of a reward can be a given one. The player's very first card always is.</summary>
    public void AddCollectible(CollectibleRewardItem reward, bool needNotification, CollectiblesModel config)
    {
        var target = reward.targetCollectibleId;
        for (int i = 0; i < reward.value; i++)
        {
            if (CollectiblesCards.Count == 0) target = config.FirstCardId;
            AddCard(config.GetCollectibleModel(target) ?? CollectiblesRandomizer.GetRandomModel(config, reward.chanceToRegular));
            target = "";
        }
        if (needNotification) ReceivedReward?.Invoke(true);
    }

    /// <summary>Adds joker cards from a reward.</summary>
    public void AddXCard(CollectibleXCardRewardItem reward)
    {
        XCardsReceived?.Invoke(reward.value);
        CollectedXCards += reward.value;
        UnseenXCardCount += reward.value;
        ReceivedReward?.Invoke(true);
    }

    /// <summary>Adds joker cards made of parts.</summary>
    public void AddXCard(int count)
    {
        XCardsReceived?.Invoke(count);
        CollectedXCards += count;
        UnseenCollectibleCount++;
    }

    /// <summary>Exchanges a joker card for a missing one, which needs no reveal.</summary>
    public void Exchange(CollectibleModel card)
    {
        CollectedXCards--;
        AddCard(card);
        CollectiblesToShow.Remove(card.Id);
    }

    /// <summary>Creates a reward with the given cards, for the rewards window.</summary>
    public static RewardModel CreateCollectible(IEnumerable<string> cards) => new()
    {
        rewards = [.. cards.Select(card => new CollectibleRewardItem { type = RewardType.collectible, targetCollectibleId = card })],
    };

    public static string? GetCollectibleGroupId(string card) => systemModel.CollectiblesModel.GetCollectibleModel(card)?.GroupId;

    public void ResetUnseenCards() => UnseenCollectibleCount = UnseenXCardCount = 0;

    void AddCard(CollectibleModel card)
    {
        if (CollectiblesCards.Contains(card.Id))
        {
            DuplicatedCollectibles.Add(card.Id);
            return;
        }
        CollectiblesToShow.Add(card.Id);
        NewCollectibles.AddIfNotContains(card.Id);
        CollectiblesCards.Add(card.Id);
        UnseenCollectibleCount++;
    }
}

/// <summary>A card in the old format.</summary>
public sealed class CollectibleData
{
    public string? Id;
    public bool IsNew;
}

/// <summary>A group in the old format.</summary>
public sealed class CollectibleGroupData
{
    public string? Id;
    public bool IsRewardRecivied;
}
