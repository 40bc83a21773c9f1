/*
 * Registers, for the text members of each kind of record, a rule that turns a text into the names
 * that must exist. The constructor in the other part of the class calls these methods once, after
 * it has filled the shared rules such as _quest and _pack, which are passed on by value here.
 * FollowNames later looks a rule up by type and member, beginning with the record's own type and
 * going on to its base types. Free marks a text as known but unchecked, whereas a filled text
 * without a rule is reported. Texts whose meaning depends on another member are Free here and are
 * checked in FindWanted.
 */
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

namespace tests.records;

/// <summary>The meaning of the texts in each record.</summary>
partial class References
{
    /// <summary>Prefix of a territory's id, for dialogues about a look at it.</summary>
    const string Preview = "preview_";

    /// <summary>
    /// Members are given by their C# names as strings, so the compiler does not notice a renamed
    /// one. Its filled texts would then be reported as unexplained.
    /// </summary>
    void ExplainShop()
    {
        Explain<BankGoods>(Free, "Id", "PackId", "Currency");
        Explain<BankGoods>(Text(), "Title");
        Explain<BankGoods>(Picture(), "SpriteName");
        Explain<BankOrder>(Free, "Id");
        // These four entries stand in an order without being goods, so they demand nothing. Any
        // other entry must be the PackId of some goods.
        Explain<BankOrder>(pack => pack is "ShowMore" or "SaleInBank" or "BattlePass" or "Advertising" ? [] : _pack(pack), "Packs");
        Explain<RewardModel>(Free, "id");
        Explain<UserIconRewardItem>(_portrait, "iconId");
        Explain<CollectibleRewardItem>(_card, "targetCollectibleId");
        Explain<LivesPurchaseModel>(Free, "itemType");
        Explain<MovesPurchaseModel>(Free, "itemType");
        Explain<ItemPrice>(Free, "Type", "Subtype");
        Explain<GamefieldBoosterModel>(Free, "itemType");
        Explain<GamefieldBoosterModel>(Text(), "titleKey", "descriptionKey", "unlockKey");
        Explain<StartBoosterModel>(Free, "itemType");
        Explain<StartBoosterModel>(Text(), "titleKey", "descriptionKey");
        Explain<AdPlacementData>(Free, "PlacementName");
    }

    void ExplainTown()
    {
        // The id itself is no text: a quest "fountain" needs the text "fountain_name".
        Explain<CoreQuestItemModel>(Text("{0}_name"), "id");
        // A member may hold one name or several; FollowNames applies the rule to each of them.
        Explain<CoreQuestItemModel>(_quest, "nextQuestsId");
        Explain<MiniGameModel>(_quest, "Quest");
        // The form turns an icon "well" into the picture "world_icons/well.png".
        Explain<CoreQuestItemModel>(Picture("world_icons/{0}.png"), "iconId");
        Explain<CoreQuestItemModel>(_territory, "territoryId");
        Explain<CoreQuestItemModel>(_building, "animationObjects");
        Explain<HideObjectParams>(_building, "ID");
        Explain<BuildingUpdateParams>(_building, "BuildingId");
        // Both forms must exist, so a territory "harbor" needs "harbor_grade_0" and
        // "harbor_grade_1".
        Explain<TerritoryModel>(Picture("{0}_grade_0", "{0}_grade_1"), "ID");
        Explain<TerritoryModel>(Picture(), "SpriteName", "StartPreview");
        Explain<TerritoryModel>(Text(), "MapLocale");
        Explain<TerritoryModel>(_territory, "NextTerritoryID");
        Explain<TerritoryModel>(_building, "StartBuildings");
        // This ID defines a building instead of referring to one. The constructor collects these
        // IDs as the names known to _building.
        Explain<BuildingModel>(Free, "ID");
        Explain<BuildingModel>(Picture("reselect_icons/choice_brush{0}.png"), "VariantsIconsName");
    }

    void ExplainTalk()
    {
        Explain<BubbleNotification>(Free, "Id");
        Explain<BubbleModel>(Free, "Id", "EmotionId");
        // "preview_harbor" is cut to "harbor" and must be a territory; a text without the prefix
        // must be a quest.
        Explain<BubbleModel>(id => id.StartsWith(Preview, StringComparison.Ordinal) ? _territory(id[Preview.Length..]) : _quest(id), "QuestId");
        Explain<BubbleNotification>(_quest, "AfterQuest");
        // PersonageId is checked twice: here as a text, and in FindWanted, where a filled one also
        // demands the view of the bubble.
        Explain<BubbleModel>(Text(), "PersonageId", "LocaleId");
        Explain<QuestOrganizerBubbleModel>(Free, "Emotion");
        Explain<QuestOrganizerBubbleModel>(Text(), "Character", "Locale");
        Explain<DialogBranch>(Free, "Id");
        Explain<PhraseModel>(Text(), "TextId");
        // One id makes two demands: "anna_left" must be a view, and "anna", the part before the
        // first underscore, must be a text. An id without an underscore is used whole for both.
        Explain<DialogParticipant>(id => [.. View()(id), .. Text()(id.Split('_')[0])], "Id");
        Explain<OrganizerModel>(_territory, "AutoOpenLocationId");
    }

    void ExplainFeatures()
    {
        Explain<CollectiblesModel>(_card, "FirstCardId");
        Explain<CollectibleGroupModel>(Free, "GroupId");
        Explain<CollectibleGroupModel>(Text(), "GroupLocalization");
        Explain<CollectibleGroupModel>(Picture(), "Sprite");
        // A card "7" needs the picture "sprite_collection_7" and the texts "collection_7" and
        // "collection_7_text".
        Explain<CollectibleModel>(id => [.. Picture("sprite_collection_{0}")(id), .. Text("collection_{0}", "collection_{0}_text")(id)], "Id");

        // The views of the battle pass and of the daily quests have the names of their panels.
        Explain<BattlePassModel>(Free, "id", "iconPrefab", "bankIntegratedPanelName");
        Explain<BattlePassModel>(_pack, "packId", "packId2");
        Explain<BattlePassModel>(Picture(), "rewardIconName", "preloseIcons");
        Explain<BattlePassStepModel>(Picture(), "FreeImage", "PremiumImage");
        Explain<BattlePassModel>(_portrait, "avatars");
        Explain<BattlePassModel>(Text(), "finalRewardTitle");
        // Only the additional pools count as known, so the name of another pool is reported.
        Explain<BattlePassModel>(Among("set of questions", [.. _configuration.QuestionaryModel.AdditionalPools.Select(pool => pool.Id)]), "questionsPool");
        Explain<DailyQuestsModel>(Free, "hudButtonName");
        Explain<DailyQuestsByTheme>(Free, "name");
        Explain<DailyQuestModel>(Text(), "locale", "preloseLocale");
        Explain<DailyQuestModel>(Picture(), "image");
        // The number precedes the text in spite of the member's name: with "_daily" and a maximum
        // of 3, the levels "1_daily", "2_daily" and "3_daily" must exist.
        Explain<DailyLevelsModel>(
            prefix => Enumerable.Range(1, _configuration.DailyLevelsModel.maxLevelCount).SelectMany(number => Level(number + prefix)), "levelsPrefix");
        Explain<QuestionPoolsModel>(Free, "Id");
        Explain<QuestionPoolModel>(Free, "Id");
        Explain<QuestionPoolModel>(Text(), "Question");
        Explain<QuestionPoolAnswerModel>(Text(), "Locale");
        Explain<LevelCapModel>(Free, "PseudoPostfix", "EventId");
        Explain<SegmentItem>(Free, "id");
        Explain<SegmentCondition>(Free, "value");
        // These are complete names of levels, so Level serves as the rule without any number being
        // added.
        Explain<LevelCapModel>(Level, "Levels");
    }

    void ExplainServerEvents()
    {
        // Rules for a base type also hold for the records derived from it, unless a derived type
        // has its own rule for the same member.
        Explain<ServerEventModelBase>(Free, "Id");
        Explain<ServerEventModelBase>(View(), "IconPrefab", "WidgetPrefab");
        Explain<BattleRoyalModel>(Picture(), "Match3BackgroundKey");
        string[] series = [.. _kitchens.Select(stage => stage.LevelsPrefix), .. _stages.OfType<NarrativeEventStage>().Select(stage => stage.LevelsPrefix)];
        // An entry is the beginning of a series and need not be a whole name. Each series that
        // begins with it adds the entry itself to the known names, so one match is enough and no
        // match leaves the list empty. With the series "food_a" and "food_b", "food" passes and
        // "fish" is reported.
        Explain<BattleRoyalModel>(start => Among("series of levels", [.. series.Where(name => name.StartsWith(start)).Select(_ => start)])(start), "IgnoreLevels");
        Explain<ServerEventAdModelBase>(Free, "Id");
        Explain<ServerEventAdModelBase>(View(), "IconPrefab");
    }

    void ExplainLocalEvents()
    {
        Explain<BaseEventModel>(Free, "Id");
        Explain<BaseLocalEventModel>(View(), "IconPrefab");
        Explain<EventConditions>(_quest, "CompletedQuestId");
        // The text is compared with the ids of events, not of stages, whatever the member is
        // called.
        Explain<CompletedEvent>(_event, "stageId");
        Explain<EventIdRewardItem>(_event, "eventId");
        // This only proves that the pack exists. That the reward names the pack of its own event
        // is tested in OfferTests.
        Explain<EventIdRewardItem>(_pack, "packId");
        Explain<RewardEventModel>(Picture(), "preview", "iconSpineName");
        Explain<BankEventModel>(_pack, "packId");
        Explain<ProductSaleModel>(View(), "IconPrefabs");
        Explain<BankGoodsData>(_pack, "packId");
        Explain<SaleOfferHardCurrency>(Free, "Type", "Id");
        Explain<SaleOfferFreeCurrency>(Free, "Id");
        Explain<ThreeProductSaleModel>(Picture(), "PictureSpriteNames", "FullPictureSpriteName");
        // Here PackId is compared with the Id of the goods, as _product does, and not with their
        // PackId, as _pack does.
        Explain<SecretRoomModel>(_product, "PackId", "preassignedIds");
        Explain<UpSaleModel>(_product, "preassignedIds");
        Explain<EndlessSaleStepModel>(_pack, "packId");
        Explain<MoneyboxEventSegment>(_pack, "packId");
        Explain<QuitEventSegment>(_pack, "packId");
        Explain<BaseLocalEventAnnounceModel>(View(), "iconName");
        Explain<SkillEventModel>(Text(), "StartTowerBubble", "FirstFloorCompleteBubble", "LastFloorCompleteBubble",
            "PreLastFloorCompleteBubble", "FloorCompleteBubble", "FailTowerBubble", "LoseLifeBubble");
        Explain<ChallengeLevelsEventModel>(Free, "pseudoPostfix");
        // The rule receives only the text, so it searches for the event that lists this pack in
        // order to learn its postfix and number of steps. A pack "a" with the postfix "_x" and 2
        // steps needs the levels "a_x1" and "a_x2". Single throws if two events list the same
        // pack.
        Explain<ChallengeLevelsEventModel>(
            pack => _configuration.EventsModel.Events.OfType<ChallengeLevelsEventModel>().Single(games => games.levelPacks.Contains(pack)) is var games
                ? Enumerable.Range(1, games.steps.Count).SelectMany(number => Level(pack + games.pseudoPostfix + number)) : [], "levelPacks");
    }

    void ExplainHub()
    {
        Explain<HubEventStage>(Free, "Id");
        Explain<HubEventStage>(View(), "IconPrefab");
        Explain<HubEventStage>(_pack, "packId");
        Explain<HubWindowModel>(Picture(), "MainImage", "StageImage");
        Explain<HubWindowModel>(Text(), "Name", "Title", "ActiveDescription", "InactiveDescription");
        // The number of levels belongs to the stage, which is found again by its prefix. No two
        // kitchens may therefore share a prefix, or Single throws.
        Explain<FoodEventStage>(prefix => EventLevels(prefix, _kitchens.Single(stage => stage.LevelsPrefix == prefix).LevelsCount), "LevelsPrefix");
        Explain<BaseTerritoryModel>(Picture(), "SpriteName");
        Explain<BaseTerritoryModel>(View(), "AlwaysObjects");
        Explain<BaseTerritoryModel>(_building, "StartBuildings");
        Explain<FoodEventQuestItemModel>(Free, "id", "emotionId");
        // A task may only lead to ids found among the tasks of the kitchens; the quests of the
        // town are a separate set.
        Explain<FoodEventQuestItemModel>(
            Among("task", [.. _kitchens.SelectMany(kitchen => kitchen.QuestModel.Quests).Select(quest => quest.id)]), "nextQuestsId");
        Explain<FoodEventQuestItemModel>(Picture(), "iconId");
        Explain<FoodEventQuestItemModel>(Text(), "personageId", "bubbleText");
        Explain<FoodEventQuestItemModel>(_building, "animationObjects");
        // Works as for the kitchens, but the prefix has to be unique among the narrative stages.
        Explain<NarrativeEventStage>(
            prefix => EventLevels(prefix, _stages.OfType<NarrativeEventStage>().Single(stage => stage.LevelsPrefix == prefix).LevelsCount), "LevelsPrefix");
        Explain<NarrativeStepModel>(Among("screenplay", [.. _configuration.ScreenplaysModel.Screenplays.Select(screenplay => screenplay.id)]), "ScreenplayKey");
        Explain<NarrativeStepModel>(Text(), "LevelKey");
    }

    void ExplainMiniGames()
    {
        // The known names are the keys under which the content holds its mini-games. FindMissing
        // also follows the values behind these keys.
        Explain<MiniGameModel>(Among("mini-game", _content.MiniGames.Keys.ToArray()), "Id");
        Explain<MiniGameModel>(Free, "ConfigName");
        // In this type ConfigName must be a key as well, while in MiniGameModel it is free.
        Explain<MiniGameModelBase>(Among("mini-game", _content.MiniGames.Keys.ToArray()), "Id", "ConfigName");
        Explain<DressUpModel>(View(), "PlayButton", "BackgroundKey", "CharacterKey");
        Explain<DressUpModel>(Picture(), "PreviewKey");
        Explain<DressUpModel>(Text(), "PreviewLocaleKey");
        Explain<DressUpStepBaseModel>(Text(), "SuccessBubbleKey", "FailureBubbleKey");
        // Declared for the base type, so that the different steps of a dress-up share these rules.
        Explain<DressUpStepBaseModel>(Among("animation", _content.Animations), "SuccessAnimationKey", "FailureAnimationKey");
        Explain<DressUpOutroModel>(Text(), "SuccessTextKey", "FailureTextKey");
        Explain<DressUpIntroModel>(Text(), "BubbleKey");
        Explain<DressUpIntroModel>(Among("animation", _content.Animations), "AnimationKey");
        Explain<DressUpIntroModel>(Among("sound", Enum.GetNames<AudioClipType>()), "SoundKey");
        Explain<DressUpVariantModel>(Picture(), "IconKey");
        // These two stay unchecked, although members with the same names in DressUpIntroModel are
        // checked. The skins of a variant are checked in FindWanted.
        Explain<DressUpVariantModel>(Free, "AnimationKey", "BubbleKey");
        Explain<DressUpVariantModel>(Among("sound", Enum.GetNames<AudioClipType>()), "SoundKey");
    }

    void ExplainSettings()
    {
        Explain<ProfileIconModel>(Picture(), "IconId");
        Explain<ProfileIconModel>(Text(), "HintText");
        Explain<PlayerFormModel>(Free, "Ages");
        Explain<ProfileSocialModel>(Free, "Link");
        // Addresses outside the game have no counterpart in the content, so nothing is demanded of
        // them.
        Explain<GlobalConfig>(Free, "TermsURL", "PrivacyURL", "StoreURL");
        Explain<ClanEmblemModel>(Picture(), "Id");
        Explain<ClanStickerModel>(Picture(), "Id");
        Explain<RuntimeModel>(Free, "AdjustmentPriorities");
        Explain<Match3MechanicData>(Text(), "Localization", "TutorialLocalization");
    }

    void ExplainTutorials()
    {
        HashSet<string> tutorials = [.. _configuration.Tutorials.Tutorials.Select(tutorial => tutorial.id)];
        // Shared by the highlights and the pointer, whose target may be either a window or a
        // panel.
        var screen = Among("window or panel", [.. Enum.GetNames<Window>(), .. Enum.GetNames<UiPanel>()]);

        Explain<TutorialModel>(Free, "id");
        Explain<StartCondition>(_quest, "quests", "anyQuests", "questNotStarted", "questCompleted", "questNotCompleted");
        Explain<StartCondition>(Among("tutorial", tutorials), "tutorialNotCompleted", "tutorialCompleted");
        Explain<StartCondition>(Among("scene", Enum.GetNames<Scene>()), "currentScene");
        Explain<UiStartCondition>(Among("window", Enum.GetNames<Window>()), "id");
        Explain<UiPanelStartCondition>(Among("panel", Enum.GetNames<UiPanel>()), "id");
        Explain<QuestStartCondition>(_quest, "id");
        Explain<CustomEventStartCondition>(Free, "eventName");
        // The text must be the name of a LocalEventType value, not the id of an event. The member
        // of the same name in CustomEventStartCondition is free.
        Explain<EventStartCondition>(Among("event", Enum.GetNames<LocalEventType>()), "eventName");
        Explain<EventPanelIconCondition>(View(), "id");
        // The known buttons are this fixed list and the configured button of the daily quests. A
        // new button has to be added here before a tutorial can refer to it without being
        // reported.
        Explain<HudBottomIconCondition>(
            Among("button of the bar",
                ["LevelCapIcon", "QuestsOrganizerIcon", "ClansButton", "CollectiblesIcon", "ChallengeLevelsIcon",
                    _configuration.DailyQuestsModel.hudButtonName]), "id");
        // Like the buttons above, these features form a closed list that must grow together with
        // the conditions in use.
        Explain<CustomStartCondition>(
            Among("feature", ["Collectibles", "ServerEvents", "Clans", "DailyQuest", "HubEvents", "Organizer", "DailyLevel", "StartLevel"]), "type");
        Explain<CustomStartCondition>(Free, "param");
        // What a target means depends on the type of the condition, which a rule for a single text
        // cannot see, so FindWanted checks it.
        Explain<CompleteCondition>(Free, "target");
        // Also left to FindWanted, because the type of the action decides whether the target is a
        // view or a screen and whether param counts.
        Explain<TutorialStepAction>(Free, "target", "param");
        Explain<StepHighlight>(Text(), "bubbleLocaleId");
        Explain<StepHighlight>(View(), "personage");
        Explain<GuiHighlight>(screen, "target");
        Explain<GuiHighlight>(Free, "element");
        // Only "middle" and "reward" pass; other filled texts are reported.
        Explain<GeometryHighlight>(Among("place in a scene", ["middle", "reward"]), "element");
        Explain<AfterTutorialPointerConfig>(screen, "target");
        Explain<AfterTutorialPointerConfig>(Free, "element");
    }

    void ExplainScreenplays()
    {
        var dialogue = Among("dialogue", [.. _configuration.DialogsModel.Dialogs.Select(dialog => dialog.Id)]);
        Explain<ScenarioItemModel>(Free, "id");
        Explain<CreatePersonageScenarioStep>(Text(), "personageId");
        Explain<HidePersonageScenarioStep>(Text(), "personageId");
        Explain<PersonageAnimationScenarioStep>(Text(), "personageId");
        // The mode means something only together with personageId. FindWanted joins them into the
        // name of a view.
        Explain<PersonageAnimationScenarioStep>(Free, "AnimationMode");
        Explain<DialogScenarioStep>(dialogue, "dialogId");
        // An upgrade is itself a building here, so both ids are sought in the same set.
        Explain<BuildingUpgradeScenarioStep>(_building, "buildingId", "upgradeId");
        Explain<UnlockZone>(_territory, "id");
        Explain<DownloadExpansionPack>(Among("group of content", _content.Groups), "id");

        Explain<ScreenplayItemModel>(Free, "id");
        Explain<ScreenplayItemModel>(View(), "initLocationBack", "targetLocationBack");
        Explain<DialogScreenplayStep>(dialogue, "dialogId");
        Explain<ChangeLocationScreenplayStep>(Text(), "locale");
        Explain<ChangeLocationScreenplayStep>(View(), "locationBack");
    }
}
