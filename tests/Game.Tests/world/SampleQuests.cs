using model.config;
using model.content;

namespace tests.world;

/// <summary>The tasks: sweep, then a pier in three looks and a lamp, then a boat that replaces the pier. The next territory begins with a fair.</summary>
static class SampleQuests
{
    /// <summary>Creates the configuration as if it were loaded from files.</summary>
    public static SystemModel Create() => RecordCodec.Read<SystemModel>(RecordCodec.Write(new SystemModel
    {
        Quests = new Quests
        {
            QuestModel = new QuestModel
            {
                Quests =
                [
                    new() { id = "sweep", cost = 2, territoryId = "lake", nextQuestsId = ["pier", "lamp"] },
                    new() { id = "pier", cost = 3, territoryId = "lake", nextQuestsId = ["boat"], animationObjects = ["pier"] },
                    new() { id = "lamp", cost = 1, territoryId = "lake", animationObjects = ["lamp"] },
                    new() { id = "boat", cost = 4, territoryId = "lake", nextQuestsId = ["fair"], animationObjects = ["boat"],
                        hideAnimationObjects = [new() { ID = "pier" }] },
                    new() { id = "fair", cost = 5, territoryId = "town" },
                ],
            },
        },
        WorldModel = new WorldModel
        {
            Territories =
            [
                new TerritoryModel
                {
                    ID = "lake", ResourceGroup = ResourceGroup.location_0, StartBuildings = ["hut"],
                    AvailableBuildings = [new() { ID = "pier", HasVariants = true }, new() { ID = "lamp" }, new() { ID = "boat" }],
                },
                new TerritoryModel { ID = "town", ResourceGroup = ResourceGroup.location_1 },
            ],
        },
    }));
}
