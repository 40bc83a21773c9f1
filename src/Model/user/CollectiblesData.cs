using model.config;
using model.content;
using Newtonsoft.Json;

namespace model.user;

/// <summary>The player's collection of cards.</summary>
public sealed class CollectiblesData : BaseModel
{
    /// <summary>Cards or full joker cards were received as a reward.</summary>
    public event Action<bool>? ReceivedReward;

    /// <summary>Joker cards were received, and how many.</summary>
    public event Action<int>? XCardsReceived;

    /// <summary>The cards and group rewards of old states, which are carried over into the lists below.</summary>
    public List<CollectibleData>? Collectibles;
    public List<CollectibleGroupData>? CollectiblesGroups;

    /// <summary>Parts towards the next joker card.</summary>
    public int CollectedXParts;

    /// <summary>Joker cards, each of which buys a missing card.</summary>
    public int CollectedXCards;

    /// <summary>The parts last shown.</summary>
    public int CollectedXPartsLastVisual;

    /// <summary>An entry for every duplicate not yet turned into parts.</summary>
    public List<string> DuplicatedCollectibles = [];

    /// <summary>Joker cards made of parts since they were last shown.</summary>
    public int AddedNewCardsVisual;

    public int UnseenCollectibleCount;
    public int UnseenXCardCount;
    public bool DuplicateWasCollected;
    public bool IsXCardWasShown;
    public bool IsShownOnMatch3;
    public bool FirstCardsReceived;
    public bool IsCollectedShownOnMatch3;

    /// <summary>The groups whose reward was taken.</summary>
    public List<string> GroupRewards = [];

    /// <summary>Owned cards that the player has not looked at.</summary>
    public List<string> NewCollectibles = [];

    /// <summary>The owned cards, each once, in the order received.</summary>
    public List<string> CollectiblesCards = [];

    /// <summary>Received for the first time since the last reveal.</summary>
    [JsonIgnore] public HashSet<string> CollectiblesToShow = [];

    /// <summary>The player has an album. Until then he is given no cards.</summary>
    [JsonIgnore] public bool IsAlbumOpen => FirstCardsReceived || CollectiblesCards.Count > 0 || CollectedXCards > 0;

    [JsonIgnore] public bool NeedShowUnseenCardsNotification => UnseenCollectibleCount + UnseenXCardCount > 0;

    /// <summary>Only the first card of a reward can be a chosen one; the very first card of a player always is.</summary>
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

    /// <summary>Joker cards received as a reward.</summary>
    public void AddXCard(CollectibleXCardRewardItem reward)
    {
        XCardsReceived?.Invoke(reward.value);
        CollectedXCards += reward.value;
        UnseenXCardCount += reward.value;
        ReceivedReward?.Invoke(true);
    }

    /// <summary>Joker cards made of parts.</summary>
    public void AddXCard(int count)
    {
        XCardsReceived?.Invoke(count);
        CollectedXCards += count;
        UnseenCollectibleCount++;
    }

    /// <summary>A joker card becomes a missing one, which the player sees at once: it waits for no reveal.</summary>
    public void Exchange(CollectibleModel card)
    {
        CollectedXCards--;
        AddCard(card);
        CollectiblesToShow.Remove(card.Id);
    }

    /// <summary>A reward of the given cards, for the rewards window.</summary>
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

/// <summary>A card as old states keep it.</summary>
public sealed class CollectibleData
{
    public string? Id;
    public bool IsNew;
}

/// <summary>A group as old states keep it.</summary>
public sealed class CollectibleGroupData
{
    public string? Id;
    public bool IsRewardRecivied;
}
