/*
 * Checks content records whose useful values are partly derived from what is stored: chances of
 * card groups, ids of character variations, dialogues of bubbles, steps of a battle pass and help
 * by difficulty. Some tests write and read a record first, others build it in memory and call the
 * method directly. The dress-up test starts from a JSON document and then stores the result as
 * binary too.
 */
using model.config;
using model.content;
using Newtonsoft.Json;

namespace tests.content;

public class ContentRecordTests
{
    [Fact]
    public void Cards_know_their_group_and_groups_their_chance()
    {
        // Group sets nothing but the id of a card, so the group id, sprite and localization
        // checked below have to be derived. The chance is a group's share of the total weight: 1
        // of 4 and 3 of 4.
        var read = RecordCodec.Read<CollectiblesModel>(RecordCodec.Write(new CollectiblesModel
        {
            RegularChance = 1,
            CollectiblesGroups = [Group("shells", 1, "conch", "clam"), Group("birds", 3, "heron")],
        }));
        Assert.Equal([0.25f, 0.75f], read.CollectiblesGroups.Select(group => group.Chance));
        Assert.Equal(["conch", "clam", "heron"], read.GetAllCollectibles().Select(card => card.Id));
        var heron = read.GetCollectibleModel("heron")!;
        Assert.Equal(("birds", "sprite_collection_heron", "collection_heron"), (heron.GroupId, heron.Sprite, heron.Localization));
        Assert.Null(read.GetCollectibleModel("gull"));
        // The pick is random, so it is repeated; which card comes out is not checked.
        Assert.All(Enumerable.Range(0, 50), _ => Assert.NotNull(CollectiblesRandomizer.GetRandomModel(read, 0.5f)));
    }

    [Fact]
    public void Variations_of_a_character_keep_its_id()
    {
        // The first variation names "owl" itself, and the id of its character replaces that.
        var town = RecordJson.Read<PersonagesModel>(
            """{ "personages": [{ "id": "fox", "variations": [{ "variation": "young", "personageID": "owl" }, { "variation": "old" }] }] }""");
        Assert.Equal(["fox", "fox"], town.GetPersonageByID("fox")!.variations.Select(static one => one.personageID));
        Assert.Null(town.GetPersonageByID("owl"));
    }

    [Fact]
    public void Two_cards_of_one_id_are_refused()
    {
        var model = new CollectiblesModel { CollectiblesGroups = [Group("shells", 1, "conch"), Group("birds", 1, "conch")] };
        // The model was not read from storage, so the step that follows reading is called by hand.
        // Card ids must be unique across groups, not just within one.
        Assert.ThrowsAny<Exception>(model.OnAfterDeserialize);
    }

    [Fact]
    public void A_bubble_speaks_as_a_dialogue_too()
    {
        var bubble = RecordCodec.Read<BubbleModel>(RecordCodec.Write(new BubbleModel
        {
            PersonageId = "rosa", EmotionId = "happy", LocaleId = "hello", ToLeft = true,
        }));
        // Neither member was set above; these are the values a bubble has without them.
        Assert.Equal((-1, true), (bubble.Level, bubble.Interruptible));
        var phrase = bubble.Dialog.Phrases.Single();
        Assert.Empty(phrase.ParticipantsOnLeft);
        var speaker = phrase.ParticipantsOnRight.Single();
        // The speaker's id is put together from PersonageId and EmotionId. ToLeft sets where the
        // speaker looks, not the side, which is the right one here.
        Assert.Equal(("hello", "rosa_happy_full", true, Direction.Left), (phrase.TextId, speaker.Id, speaker.IsSpeaker, speaker.Look));
        // Repeated access must give the same dialogue object, not a new one each time.
        Assert.Same(bubble.Dialog, bubble.Dialog);
    }

    [Fact]
    public void The_steps_of_a_battle_pass_end_with_the_last()
    {
        var pass = new BattlePassModel { steps = [new() { Cost = 10 }, new() { Cost = 20 }, new() { Cost = 30 }] };
        // The highest cost is the sum 10 + 20 + 30. Index 5 is past the end and gives the last
        // step.
        Assert.Equal((60, 20, 30), (pass.GetMaxCost(), pass.GetStepModel(1).Cost, pass.GetStepModel(5).Cost));
    }

    /// <summary>
    /// Both ends of a range count. Difficulty 3 lies in both ranges and takes the 4 of the first; 0
    /// and 6 lie in neither and give -1.
    /// </summary>
    [Theory]
    [InlineData(3, 4)]
    [InlineData(5, 2)]
    [InlineData(0, -1)]
    [InlineData(6, -1)]
    public void Help_comes_after_some_attempts(int difficulty, int attempts)
    {
        var help = new LevelDifficultModel { attempts = [new() { min = 1, max = 3, value = 4 }, new() { min = 3, max = 5, value = 2 }] };
        Assert.Equal(attempts, help.GetAttempt(difficulty));
    }

    [Fact]
    public void A_dress_up_document_names_its_parts()
    {
        // Skins are keyed by the names of enum members, while the packs are given as numbers that
        // become resource groups.
        var game = (DressUpModel)MiniGamesHelper.GetModelFromConfig(
            """
            {
              "Id": "gala", "Type": 1, "DefaultSkins": { "Hair": "curls", "Shoes": "boots" },
              "Steps": [{ "SuccessBubbleKey": "wow", "Variants": [{ "CorrectVariant": true, "Skins": { "Cloth": "gown" } }] }],
              "EventPacks": { "InMemoryPacks": [3001, 3002] }, "RewardsModel": { "rewards": [{ "type": 1, "stars": 2 }] }
            }
            """, MiniGamesType.DressUp)!;
        Assert.Equal("boots", game.DefaultSkins[DressUpSkinType.Shoes]);
        Assert.Equal("gown", game.Steps.Single().Variants.Single().Skins[DressUpSkinType.Cloth]);
        Assert.Equal([ResourceGroup.minigame_dressup, ResourceGroup.minigame_dressup_scene], game.EventPacks.InMemoryPacks);
        Assert.IsType<StarsRewardItem>(game.RewardsModel!.rewards.Single());

        // Written and read as the base type, so the stored bytes must tell which kind of game to
        // create.
        var stored = RecordCodec.Read<MiniGameModelBase>(RecordCodec.Write<MiniGameModelBase>(game));
        Assert.Equal(JsonConvert.SerializeObject(game), JsonConvert.SerializeObject(stored));

        // None has no model and gives null, but an undefined type is an error.
        Assert.Null(MiniGamesHelper.GetModelFromConfig("{}", MiniGamesType.None));
        Assert.Throws<ArgumentOutOfRangeException>(() => MiniGamesHelper.GetModelFromConfig("{}", (MiniGamesType)2));
    }

    static CollectibleGroupModel Group(string id, int weight, params string[] cards) =>
        new() { GroupId = id, Weight = weight, Collectibles = [.. cards.Select(card => new CollectibleModel { Id = card })] };
}
