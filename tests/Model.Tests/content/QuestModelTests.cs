/*
 * Checks the indexes built over quests: the reverse links from a quest to those leading to it, and
 * the lookups by territory and id. The second test grows a CommonQuestStorage in steps.
 */
using model.config;
using model.content;

namespace tests.content;

public class QuestModelTests
{
    /// <summary>
    /// "sweep" opens "plant" and "paint", and both open "party". "paint" names "party" twice and
    /// also an id without a quest.
    /// </summary>
    static readonly CoreQuestItemModel[] Line =
    [
        new() { id = "sweep", nextQuestsId = ["plant", "paint"], territoryId = "garden", isFirstQuest = true, iconId = "broom", cost = 2 },
        new() { id = "plant", nextQuestsId = ["party"], territoryId = "garden" },
        new() { id = "paint", nextQuestsId = ["party", "party", "nowhere"], territoryId = "house" },
        new() { id = "party", territoryId = "garden" },
    ];

    [Fact]
    public void A_quest_knows_what_leads_to_it()
    {
        var quests = RecordCodec.Read<Quests>(RecordCodec.Write(new Quests { QuestModel = new QuestModel { Quests = [.. Line] } })).QuestModel;
        Assert.Equal(["plant", "paint"], quests.QuestDependences["party"]);
        // A quest that nothing leads to has an empty entry, not a missing one.
        Assert.Empty(quests.QuestDependences["sweep"]);
        Assert.False(quests.QuestDependences.ContainsKey("nowhere"));
        Assert.Equal(["sweep", "plant", "party"], quests.GetQuestsForTerritory("garden"));
        Assert.Equal(0, quests.GetTerritoryQuestsCount("beach"));
        Assert.Equal((2, "world_icons/broom.png"), (quests.GetQuestById("sweep")!.cost, quests.GetQuestById("sweep")!.IconLoadPath));
    }

    [Fact]
    public void Of_two_quests_with_the_same_id_the_first_is_kept()
    {
        var common = new CommonQuestStorage(Line[..3]);
        // The other "plant" is ignored, and "party" arrives after the quests that lead to it, so
        // its links must be found again.
        common.UpdateQuests([new FoodEventQuestItemModel { id = "plant" }, Line[3]]);
        common.UpdateQuests(Line);
        Assert.Equal(Line, common.Quests);
        Assert.Equal(["plant", "paint"], common.QuestDependences["party"]);
    }
}
