using model.config;

namespace model.content;

/// <summary>Draws random cards, including ones that the player already has.</summary>
public static class CollectiblesRandomizer
{
    /// <summary>A negative probability stands for the configured one.</summary>
    public static CollectibleModel GetRandomModel(CollectiblesModel config, float chanceToRegular)
    {
        if (chanceToRegular < 0) chanceToRegular = config.RegularChance;
        var isRare = Chance.Play.NextSingle() >= chanceToRegular;
        var group = ChooseGroup(config, Chance.Play.NextSingle());
        var cards = group.Collectibles.FindAll(card => card.IsRare == isRare);
        // A group may have only one of the two kinds.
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
