/*
 * Defines the queue places of the windows that open by themselves, each place being a number that
 * follows from the member's position in the list.
 */
namespace popups;

/// <summary>Windows that open automatically, in order of priority. Each has one place in the queue.</summary>
public enum Priority
{
    /// <summary>
    /// No member has an explicit value, so the compiler counts from 0: None is 0 and also the
    /// default of an unset field, StateConflict is 1, and ShowTournamentStartReward is 6. A member
    /// inserted or moved here shifts the number of those after it.
    /// </summary>
    None, StateConflict, ConnectSuccess, NotEnoughMemory, ShowRewardWindowAfterPurchase, ShowComfortingRewardWindow, ShowTournamentStartReward,
    MultipleSaleWindowAfterPurchase, TreasureHuntWindowAfterEnter, RaceFinish, DashFinish, Tournament2Finish, TournamentFinish, ClanRulerFinish,
    ClanKaskadianFinish, InterClanFinish, SecretRoomShow, UpSaleShow, OpenChangeAvatarWindow, OpenChangeNameWindow, CollectiblesMT, CollectiblesLevelReward,
    PushReward, Tournament2StartReward, HardUpdateWhatsNew, HardUpdate, OpenTerritoryAfterPackLoadedCompleteLocation, OpenWorldMapAfterCompleteLocation,
    ShowStartMatch3WhenNotEnoughEventLives, ShowQuestionnaire, OrganizerOpenWindow, BattlePassShowWindowAfterPurchase, DailyBonusShowWindow,
    DailyQuestsReward, ReturnRewards, MetaMechanicStartWindow, MetaMechanicStartWindowReadyToUse, OneProductSaleWindow, TwoProductSaleWindow,
    ThreeProductSaleWindow, InfinityOfferSaleWindow, LevelCapFinish, BattlePassShowCompletedWindow, ChallengeLevelsComplete, AnnounceShowWin,
    MoneyboxMainWindow, MoneyboxLastChance, RulerRewardWindow, BattlePassShowWindowAgain, ClanRulerShowWindowAgain, ClanKaskadianShowWindowAgain,
    LevelCapShowLeaderBoard, RaceMain, BattlePassShowFirstWindow, RaceStart, LavaShowPreview, DashPreview, ChallengeLevelsPreview,
    /// <summary>
    /// An event's Finish entry stands before its Preview entry, so the two compare in that order:
    /// TournamentFinish is 12, while TournamentPreview comes far later. Keep this when adding an
    /// event.
    /// </summary>
    LevelCapShowPreviewWindow, AgeOfTreasureShowPreviewWindow, RulerWindow, TreasureHuntWindow, SkillEventAutoshowWin, Tournament2Preview,
    TournamentPreview, ClanRulerPreview, ClanKaskadianPreview, AgeOfTreasureShowMainWindow, InterClanPreview, ServerEventAd, NotificationWindow, Social,
    FBPromo, RateUs, ClanNotification, DailyQuestsSpeechBubble, DailyQuestShowProgress, Bubbles, ShowLives, EventTimesUp,
}
