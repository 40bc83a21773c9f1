using System.Collections;
using match3.model;
using model.config;
using model.content;
using model.content.boosters;
using model.events;
using model.events.hub;
using model.events.local;
using model.events.server;
using model.scenario;
using model.tutorial;
using Newtonsoft.Json.Serialization;
using Rule = System.Func<string, System.Collections.Generic.IEnumerable<tests.records.Wanted>>;

namespace tests.records;

/// <summary>Something that has to be among things of its kind.</summary>
sealed record Wanted(string Kind, ICollection<string> Known, string Name);

/// <summary>
/// Follows every name that a record mentions to what it names. Each text member of a record is explained here, so that a new one
/// cannot go unchecked.
/// </summary>
sealed class References
{
    readonly DefaultContractResolver _contracts = new();
    readonly Dictionary<(Type, string), Rule> _rules = [];
    readonly GameContent _content;

    public References(GameContent content)
    {
        _content = content;
        var configuration = content.Configuration;
        var territories = configuration.WorldModel.Territories;
        var stages = configuration.HubEventsModel.Events.SelectMany(found => found.Stages).ToList();
        var kitchens = stages.OfType<FoodEventStage>().ToList();
        HashSet<string> quests = [.. configuration.Quests.QuestModel.Quests.Select(quest => quest.id)],
            foodQuests = [.. kitchens.SelectMany(kitchen => kitchen.QuestModel.Quests).Select(quest => quest.id)],
            buildings =
            [
                .. territories.Concat(kitchens.Select(kitchen => kitchen.TerritoryModel!)).SelectMany(territory => territory.AvailableBuildings)
                    .Select(building => building.ID),
            ],
            goods = [.. configuration.BankModel.Goods.Select(pack => pack.PackId)],
            products = [.. configuration.BankModel.Goods.Select(pack => pack.Id)],
            events = [.. configuration.EventsModel.Events.Select(found => found.Id), .. configuration.HubEventsModel.Events.Select(found => found.Id)],
            portraits = [.. configuration.ProfileModel.Icons.Select(icon => icon.IconId)];

        Explain<BankGoods>(Free, "Id", "PackId", "Currency");
        Explain<BankGoods>(Text(), "Title");
        Explain<BankGoods>(Picture(), "SpriteName");
        Explain<BankOrder>(Free, "Id");
        Explain<BankOrder>(Among("pack of the shop", [.. goods, "ShowMore", "SaleInBank", "BattlePass"]), "Packs");
        Explain<RewardModel>(Free, "id");
        Explain<UserIconRewardItem>(Among("portrait", portraits), "iconId");
        Explain<CollectibleRewardItem>(Among("card", [.. configuration.CollectiblesModel.GetAllCollectibles().Select(card => card.Id)]), "targetCollectibleId");
        Explain<LivesPurchaseModel>(Free, "itemType");
        Explain<MovesPurchaseModel>(Free, "itemType");
        Explain<ItemPrice>(Free, "Type", "Subtype");
        Explain<GamefieldBoosterModel>(Free, "itemType");
        Explain<GamefieldBoosterModel>(Text(), "titleKey", "descriptionKey", "unlockKey");
        Explain<StartBoosterModel>(Free, "itemType");
        Explain<StartBoosterModel>(Text(), "titleKey", "descriptionKey");
        Explain<AdPlacementData>(Free, "PlacementName");

        Explain<CoreQuestItemModel>(Text("{0}_name"), "id");
        Explain<CoreQuestItemModel>(Among("quest", quests), "nextQuestsId");
        Explain<MiniGameModel>(Among("quest", quests), "Quest");
        Explain<CoreQuestItemModel>(Picture("world_icons/{0}.png"), "iconId");
        Explain<CoreQuestItemModel>(Among("territory", [.. territories.Select(territory => territory.ID)]), "territoryId");
        Explain<CoreQuestItemModel>(Among("building", buildings), "animationObjects");
        Explain<HideObjectParams>(Among("building", buildings), "ID");
        Explain<BuildingUpdateParams>(Among("building", buildings), "BuildingId");
        Explain<TerritoryModel>(Picture("{0}_grade_0", "{0}_grade_1"), "ID");
        Explain<TerritoryModel>(Picture(), "SpriteName", "StartPreview");
        Explain<TerritoryModel>(Text(), "MapLocale");
        Explain<TerritoryModel>(Among("territory", [.. territories.Select(territory => territory.ID)]), "NextTerritoryID");
        Explain<TerritoryModel>(Among("building", buildings), "StartBuildings");
        Explain<BuildingModel>(Free, "ID");
        Explain<BuildingModel>(Picture("reselect_icons/choice_brush{0}.png"), "VariantsIconsName");

        Explain<BubbleNotification>(Free, "Id");
        Explain<BubbleModel>(Free, "Id", "EmotionId");
        Explain<BubbleModel>(Among("quest", [.. quests, .. territories.Select(territory => $"preview_{territory.ID}")]), "QuestId");
        Explain<BubbleModel>(Text(), "PersonageId", "LocaleId");
        Explain<QuestOrganizerBubbleModel>(Free, "Emotion");
        Explain<QuestOrganizerBubbleModel>(Text(), "Character", "Locale");
        Explain<DialogBranch>(Free, "Id");
        Explain<PhraseModel>(Text(), "TextId");
        Explain<DialogParticipant>(id => [.. View()(id), .. Text()(id.Split('_')[0])], "Id");
        ExplainScripts(territories, quests, buildings);
        Explain<OrganizerModel>(Among("territory", [.. territories.Select(territory => territory.ID)]), "AutoOpenLocationId");

        Explain<CollectiblesModel>(Among("card", [.. configuration.CollectiblesModel.GetAllCollectibles().Select(card => card.Id)]), "FirstCardId");
        Explain<CollectibleGroupModel>(Free, "GroupId");
        Explain<CollectibleGroupModel>(Text(), "GroupLocalization");
        Explain<CollectibleGroupModel>(Picture(), "Sprite");
        Explain<CollectibleModel>(id => [.. Picture("sprite_collection_{0}")(id), .. Text("collection_{0}", "collection_{0}_text")(id)], "Id");

        // The views of the battle pass and of the daily quests are named like the panels they are.
        Explain<BattlePassModel>(Free, "id", "iconPrefab", "bankIntegratedPanelName");
        Explain<BattlePassModel>(Among("pack of the shop", goods), "packId", "packId2");
        Explain<BattlePassModel>(Picture(), "rewardIconName", "preloseIcons");
        Explain<BattlePassStepModel>(Picture(), "FreeImage", "PremiumImage");
        Explain<BattlePassModel>(Among("portrait", portraits), "avatars");
        Explain<BattlePassModel>(Text(), "finalRewardTitle");
        Explain<BattlePassModel>(Among("set of questions", [.. configuration.QuestionaryModel.AdditionalPools.Select(pool => pool.Id)]), "questionsPool");
        Explain<DailyQuestsModel>(Free, "hudButtonName");
        Explain<DailyQuestsByTheme>(Free, "name");
        Explain<DailyQuestModel>(Text(), "locale", "preloseLocale");
        Explain<DailyQuestModel>(Picture(), "image");
        Explain<DailyLevelsModel>(
            prefix => Enumerable.Range(1, configuration.DailyLevelsModel.maxLevelCount).SelectMany(number => Level(number + prefix)), "levelsPrefix");
        Explain<QuestionPoolsModel>(Free, "Id");
        Explain<QuestionPoolModel>(Free, "Id");
        Explain<QuestionPoolModel>(Text(), "Question");
        Explain<QuestionPoolAnswerModel>(Text(), "Locale");
        Explain<LevelCapModel>(Free, "PseudoPostfix", "EventId");
        Explain<SegmentItem>(Free, "id");
        Explain<SegmentCondition>(Free, "value");
        Explain<LevelCapModel>(Level, "Levels");

        Explain<ServerEventModelBase>(Free, "Id");
        Explain<ServerEventModelBase>(View(), "IconPrefab", "WidgetPrefab");
        Explain<BattleRoyalModel>(Picture(), "Match3BackgroundKey");
        Explain<ServerEventAdModelBase>(Free, "Id");
        Explain<ServerEventAdModelBase>(View(), "IconPrefab");

        Explain<BaseEventModel>(Free, "Id");
        Explain<BaseLocalEventModel>(View(), "IconPrefab");
        Explain<EventConditions>(Among("quest", quests), "CompletedQuestId");
        Explain<CompletedEvent>(Among("event", events), "stageId");
        Explain<EventIdRewardItem>(Among("event", events), "eventId");
        Explain<EventIdRewardItem>(Among("pack of the shop", goods), "packId");
        Explain<RewardEventModel>(Picture(), "preview", "iconSpineName");
        Explain<BankEventModel>(Among("pack of the shop", goods), "packId");
        Explain<ProductSaleModel>(View(), "IconPrefabs");
        Explain<BankGoodsData>(Among("pack of the shop", goods), "packId");
        Explain<SaleOfferHardCurrency>(Free, "Type", "Id");
        Explain<SaleOfferFreeCurrency>(Free, "Id");
        Explain<ThreeProductSaleModel>(Picture(), "PictureSpriteNames", "FullPictureSpriteName");
        Explain<SecretRoomModel>(Among("product of the store", products), "PackId", "preassignedIds");
        Explain<UpSaleModel>(Among("product of the store", products), "preassignedIds");
        Explain<EndlessSaleStepModel>(Among("pack of the shop", goods), "packId");
        Explain<MoneyboxEventSegment>(Among("pack of the shop", goods), "packId");
        Explain<QuitEventSegment>(Among("pack of the shop", goods), "packId");
        Explain<BaseLocalEventAnnounceModel>(View(), "iconName");
        Explain<SkillEventModel>(Text(), "StartTowerBubble", "FirstFloorCompleteBubble", "LastFloorCompleteBubble",
            "PreLastFloorCompleteBubble", "FloorCompleteBubble", "FailTowerBubble", "LoseLifeBubble");
        Explain<ChallengeLevelsEventModel>(Free, "pseudoPostfix");
        Explain<ChallengeLevelsEventModel>(
            pack => configuration.EventsModel.Events.OfType<ChallengeLevelsEventModel>().Single(games => games.levelPacks.Contains(pack)) is var games
                ? Enumerable.Range(1, games.steps.Count).SelectMany(number => Level(pack + games.pseudoPostfix + number)) : [], "levelPacks");

        Explain<HubEventStage>(Free, "Id");
        Explain<HubEventStage>(View(), "IconPrefab");
        Explain<HubEventStage>(Among("pack of the shop", goods), "packId");
        Explain<HubWindowModel>(Picture(), "MainImage", "StageImage");
        Explain<HubWindowModel>(Text(), "Name", "Title", "ActiveDescription", "InactiveDescription");
        Explain<FoodEventStage>(prefix => EventLevels(prefix, kitchens.Single(stage => stage.LevelsPrefix == prefix).LevelsCount), "LevelsPrefix");
        Explain<BaseTerritoryModel>(Picture(), "SpriteName");
        Explain<BaseTerritoryModel>(View(), "AlwaysObjects");
        Explain<BaseTerritoryModel>(Among("building", buildings), "StartBuildings");
        Explain<FoodEventQuestItemModel>(Free, "id", "emotionId");
        Explain<FoodEventQuestItemModel>(Among("task", foodQuests), "nextQuestsId");
        Explain<FoodEventQuestItemModel>(Picture(), "iconId");
        Explain<FoodEventQuestItemModel>(Text(), "personageId", "bubbleText");
        Explain<FoodEventQuestItemModel>(Among("building", buildings), "animationObjects");
        Explain<NarrativeEventStage>(
            prefix => EventLevels(prefix, stages.OfType<NarrativeEventStage>().Single(stage => stage.LevelsPrefix == prefix).LevelsCount), "LevelsPrefix");
        Explain<NarrativeStepModel>(Among("screenplay", [.. configuration.ScreenplaysModel.Screenplays.Select(screenplay => screenplay.id)]), "ScreenplayKey");
        Explain<NarrativeStepModel>(Text(), "LevelKey");

        Explain<MiniGameModel>(Among("mini-game", content.MiniGames.Keys.ToArray()), "Id");
        Explain<MiniGameModel>(Free, "ConfigName");
        Explain<MiniGameModelBase>(Among("mini-game", content.MiniGames.Keys.ToArray()), "Id", "ConfigName");
        Explain<DressUpModel>(View(), "PlayButton", "BackgroundKey", "CharacterKey");
        Explain<DressUpModel>(Picture(), "PreviewKey");
        Explain<DressUpModel>(Text(), "PreviewLocaleKey");
        Explain<DressUpStepBaseModel>(Text(), "SuccessBubbleKey", "FailureBubbleKey");
        Explain<DressUpStepBaseModel>(Among("animation", content.Animations), "SuccessAnimationKey", "FailureAnimationKey");
        Explain<DressUpOutroModel>(Text(), "SuccessTextKey", "FailureTextKey");
        Explain<DressUpIntroModel>(Text(), "BubbleKey");
        Explain<DressUpIntroModel>(Among("animation", content.Animations), "AnimationKey");
        Explain<DressUpIntroModel>(Among("sound", Enum.GetNames<AudioClipType>()), "SoundKey");
        Explain<DressUpVariantModel>(Picture(), "IconKey");
        Explain<DressUpVariantModel>(Free, "AnimationKey", "BubbleKey");
        Explain<DressUpVariantModel>(Among("sound", Enum.GetNames<AudioClipType>()), "SoundKey");

        Explain<ProfileIconModel>(Picture(), "IconId");
        Explain<ProfileIconModel>(Text(), "HintText");
        Explain<PlayerFormModel>(Free, "Ages");
        Explain<ProfileSocialModel>(Free, "Link");
        Explain<GlobalConfig>(Free, "TermsURL", "PrivacyURL", "StoreURL");
        Explain<ClanEmblemModel>(Picture(), "Id");
        Explain<ClanStickerModel>(Picture(), "Id");
        Explain<RuntimeModel>(Free, "AdjustmentPriorities");
        Explain<Match3MechanicData>(Text(), "Localization", "TutorialLocalization");
    }

    void ExplainScripts(IReadOnlyList<TerritoryModel> territories, HashSet<string> quests, HashSet<string> buildings)
    {
        var configuration = _content.Configuration;
        HashSet<string> tutorials = [.. configuration.Tutorials.Tutorials.Select(tutorial => tutorial.id)];
        var dialogue = Among("dialogue", [.. configuration.DialogsModel.Dialogs.Select(dialog => dialog.Id)]);
        var screen = Among("window or panel", [.. Enum.GetNames<Window>(), .. Enum.GetNames<UiPanel>()]);

        Explain<TutorialModel>(Free, "id");
        Explain<StartCondition>(Among("quest", quests), "quests", "anyQuests", "questNotStarted", "questCompleted", "questNotCompleted");
        Explain<StartCondition>(Among("tutorial", tutorials), "tutorialNotCompleted", "tutorialCompleted");
        Explain<StartCondition>(Among("scene", Enum.GetNames<Scene>()), "currentScene");
        Explain<UiStartCondition>(Among("window", Enum.GetNames<Window>()), "id");
        Explain<UiPanelStartCondition>(Among("panel", Enum.GetNames<UiPanel>()), "id");
        Explain<QuestStartCondition>(Among("quest", quests), "id");
        Explain<CustomEventStartCondition>(Free, "eventName");
        Explain<EventStartCondition>(Among("event", Enum.GetNames<LocalEventType>()), "eventName");
        Explain<EventPanelIconCondition>(View(), "id");
        Explain<HudBottomIconCondition>(
            Among("button of the bar",
                ["LevelCapIcon", "QuestsOrganizerIcon", "ClansButton", "CollectiblesIcon", "ChallengeLevelsIcon",
                    configuration.DailyQuestsModel.hudButtonName]), "id");
        Explain<CustomStartCondition>(
            Among("feature", ["Collectibles", "ServerEvents", "Clans", "DailyQuest", "HubEvents", "Organizer", "DailyLevel", "StartLevel"]), "type");
        Explain<CustomStartCondition>(Free, "param");
        Explain<CompleteCondition>(Free, "target");
        Explain<TutorialStepAction>(Free, "target", "param");
        Explain<StepHighlight>(Text(), "bubbleLocaleId");
        Explain<StepHighlight>(View(), "personage");
        Explain<GuiHighlight>(screen, "target");
        Explain<GuiHighlight>(Free, "element");
        Explain<GeometryHighlight>(Among("place in a scene", ["middle", "reward"]), "element");
        Explain<AfterTutorialPointerConfig>(screen, "target");
        Explain<AfterTutorialPointerConfig>(Free, "element");

        Explain<ScenarioItemModel>(Free, "id");
        Explain<CreatePersonageScenarioStep>(Text(), "personageId");
        Explain<HidePersonageScenarioStep>(Text(), "personageId");
        Explain<PersonageAnimationScenarioStep>(Text(), "personageId");
        Explain<PersonageAnimationScenarioStep>(Free, "AnimationMode");
        Explain<DialogScenarioStep>(dialogue, "dialogId");
        Explain<BuildingUpgradeScenarioStep>(Among("building", buildings), "buildingId", "upgradeId");
        Explain<UnlockZone>(Among("territory", [.. territories.Select(territory => territory.ID)]), "id");
        Explain<DownloadExpansionPack>(Among("group of content", _content.Groups), "id");

        Explain<ScreenplayItemModel>(Free, "id");
        Explain<ScreenplayItemModel>(View(), "initLocationBack", "targetLocationBack");
        Explain<DialogScreenplayStep>(dialogue, "dialogId");
        Explain<ChangeLocationScreenplayStep>(Text(), "locale");
        Explain<ChangeLocationScreenplayStep>(View(), "locationBack");
    }

    /// <summary>What a member names may depend on the others of its record.</summary>
    IEnumerable<Wanted> FindWanted(object record)
    {
        switch (record)
        {
            case PersonageAnimationScenarioStep move: return [new("view", _content.Views, $"{move.personageId}_{move.AnimationMode}")];
            case BubbleModel { PersonageId.Length: > 0 } bubble:
                return View(bubble.BubbleType == BubbleType.Dialog ? "{0}_full" : "{0}")(bubble.PrefabName);
            case DressUpModel { DefaultSkins: var worn }: return worn.Values.SelectMany(Among("skin", _content.Skins).Invoke);
            case DressUpVariantModel { Skins: var worn }: return worn.Values.SelectMany(Among("skin", _content.Skins).Invoke);
            case CompleteCondition { target: not "any" } end:
                return end.type switch
                {
                    CompleteCondition.ConditionType.openWindow or CompleteCondition.ConditionType.closeWindow or CompleteCondition.ConditionType.showWindow
                        or CompleteCondition.ConditionType.fullCloseWindow =>
                        [new("window", Enum.GetNames<Window>(), end.target)],
                    CompleteCondition.ConditionType.openPanel or CompleteCondition.ConditionType.closePanel =>
                        [new("panel", Enum.GetNames<UiPanel>(), end.target)],
                    CompleteCondition.ConditionType.openScene or CompleteCondition.ConditionType.hidingScene =>
                        [new("scene", Enum.GetNames<Scene>(), end.target)],
                    CompleteCondition.ConditionType.completeQuest =>
                        [new("quest", [.. _content.Configuration.Quests.QuestModel.Quests.Select(quest => quest.id)], end.target)],
                    _ => [],
                };
            case TutorialStepAction { target.Length: > 0 } action:
                return action.type == TutorialStepAction.ActionType.showGameObject
                    ? [new("view", _content.Views, action.target), new("group of content", _content.Groups, action.param)]
                    // The tower needs no window to be told of its lesson.
                    : [new("window, panel or scene",
                        [.. Enum.GetNames<Window>(), .. Enum.GetNames<UiPanel>(), .. Enum.GetNames<Scene>(), "SkillEventController"], action.target)];
            default: return [];
        }
    }

    /// <summary>What leads nowhere, with the place where it is mentioned.</summary>
    public IEnumerable<string> FindMissing() => Follow(_content.Configuration, "").Concat(Follow(_content.MiniGames.Values.ToArray(), "minigames")).Distinct();

    IEnumerable<string> Follow(object? value, string path)
    {
        switch (value)
        {
            case ResourceGroup group and not ResourceGroup.none: return Check(
                group.ToString(), [new("group of content", _content.Groups, group.ToString())], path);
            case null or string or Enum or ValueType: return [];
            case IDictionary map: return map.Keys.Cast<object>().SelectMany(key => Follow(map[key], $"{path}[{key}]"));
            case IList list: return list.Cast<object>().SelectMany((item, index) => Follow(item, $"{path}[{index}]"));
        }
        var missing = Check(value.GetType().Name, FindWanted(value), path);
        foreach (var member in ((JsonObjectContract)_contracts.ResolveContract(value.GetType())).Properties)
        {
            if (member is not { Ignored: false, Readable: true, Writable: true }) continue;
            string place = $"{path}.{member.UnderlyingName}".TrimStart('.');
            object? content = member.ValueProvider!.GetValue(value);
            missing = missing.Concat(
                content is string or IEnumerable<string> ? FollowNames(content, value.GetType(), member.UnderlyingName!, place) : Follow(content, place));
        }
        return missing;
    }

    IEnumerable<string> FollowNames(object content, Type record, string member, string place)
    {
        var names = (content as IEnumerable<string> ?? [(string)content]).Where(static name => name.Length > 0).ToArray();
        if (names.Length == 0) return [];
        for (var type = record; type != null; type = type.BaseType)
            if (_rules.TryGetValue((type, member), out var rule)) return names.SelectMany(name => Check(name, rule(name), place));
        return [$"{record.Name}.{member} is a text that {nameof(References)} does not explain"];
    }

    static IEnumerable<string> Check(string name, IEnumerable<Wanted> wanted, string place) =>
        wanted.Where(static thing => !thing.Known.Contains(thing.Name)).Select(thing => $"{place} = {name}: there is no {thing.Kind} '{thing.Name}'");

    void Explain<T>(Rule rule, params string[] members)
    {
        foreach (string member in members) _rules.Add((typeof(T), member), rule);
    }

    static IEnumerable<Wanted> Free(string name) => [];
    static Rule Among(string what, ICollection<string> known, params string[] forms) =>
        name => (forms is [] ? ["{0}"] : forms).Select(form => new Wanted(what, known, string.Format(form, name)));

    Rule Text(params string[] forms) => Among("text", _content.Texts, forms);
    Rule Picture(params string[] forms) => Among("picture", _content.Pictures, forms);
    Rule View(params string[] forms) => Among("view", _content.Views, forms);
    IEnumerable<Wanted> EventLevels(string prefix, int count) =>
        Enumerable.Range(1, count).SelectMany(number => Level(_content.FindEventLevel(number + prefix)));
    IEnumerable<Wanted> Level(string name) => [new("level", _content.Levels, name)];
}
