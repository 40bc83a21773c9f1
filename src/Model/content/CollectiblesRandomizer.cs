using model.config;

namespace model.content;

/// <summary>Draws cards, whether the player has them or not.</summary>
public static class CollectiblesRandomizer
{
    /// <summary>A chance below 0 stands for the configured one.</summary>
    public static CollectibleModel GetRandomModel(CollectiblesModel config, float chanceToRegular)
    {
        if (chanceToRegular < 0) chanceToRegular = config.RegularChance;
        var isRare = Chance.Play.NextSingle() >= chanceToRegular;
        var group = ChooseGroup(config, Chance.Play.NextSingle());
        var cards = group.Collectibles.FindAll(card => card.IsRare == isRare);
        // A group may lack one of the two kinds.
        if (cards.Count == 0) cards = group.Collectibles;
        return cards[Chance.Play.Next(cards.Count)];
    }

    static CollectibleGroupModel ChooseGroup(CollectiblesModel config, float draw)
    {
        foreach (var group in config.CollectiblesGroups)
            if ((draw -= group.Chance) < 0) return group;
        return config.CollectiblesGroups[0];
    }
}
