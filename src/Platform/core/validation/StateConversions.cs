/*
 * Brings a player's state, already parsed into the current classes, from old fields into the ones
 * now in use. StateValidController calls Convert on a copy of the state, before it replays quests
 * and sets the new version, so the check for particular versions still sees the old number.
 * Crowns, lives and collectibles are moved, and their source is then removed, nulled or flagged,
 * so a repeated run does not move them again.
 */
using model.config;
using model.events.server;
using model.user;

namespace core.validation;

/// <summary>Converts data stored by older versions into the current format.</summary>
static class StateConversions
{
    const string Mascot = "profile_avatar_Mascot";

    public static void Convert(UserData user, SystemModel configuration)
    {
        user.statisticData.ConvertPurchases();
        ConvertCrowns(user);
        ConvertLives(user);
        // These versions counted the high road in a way that is no longer valid.
        if (user.version is 81000000 or 81000001)
            (user.userProfile.TotalLevelCapScore, user.userProfile.MaxSessionLevelCapScore) = (0, user.userProfile.SetCurrentLevelCapScore(0));
        ConvertCollectibles(user.collectiblesData);
        RepairProfile(user, configuration);
        // A battle that was about to begin has ended by now.
        if (user.ServerEvents.Active.OfType<BattleRoyalData>().FirstOrDefault() is { } battle) battle.CountdownEndTime = 0;
    }

    /// <summary>Moves the currency of the level cap into its own record.</summary>
    static void ConvertCrowns(UserData user)
    {
        const MoneyData.Types Crowns = MoneyData.Types.LevelCapCurrency;
        // A state without this currency keeps the Crowns it already has.
        if (!user.money.IsMoneyExist(Crowns)) return;
        user.levelCapData.Crowns = user.money.GetValue(Crowns);
        user.money.RemoveMoney(Crowns);
    }

    /// <summary>Converts the single pool of lives.</summary>
    static void ConvertLives(UserData user)
    {
        // Also returns when there is no old pool. Without the flag, a second run would overwrite
        // the Default entry with outdated lives.
        if (user.life is not { IsConverted: false } life) return;
        user.additionalLives.LivesDictionary[LifeDataType.Default] = new AdditionalLifeData
        {
            EndlessTimer = life.EndlessTimer, LastSpentLifeTimer = life.LastSpentLifeTimer, Value = life.Value,
            Type = LifeDataType.Default, OpenedLevelTime = user.openedLevelTime,
        };
        life.IsConverted = true;
    }

    static void ConvertCollectibles(CollectiblesData collectibles)
    {
        if (collectibles.CollectiblesGroups is { Count: > 0 } groups)
        {
            collectibles.GroupRewards = [.. groups.Where(static group => group.IsRewardRecivied).Select(static group => group.Id!)];
            collectibles.CollectiblesGroups = null;
        }
        // Null or empty old cards leave the new lists untouched. The caller later grants cards of
        // completed territories only if CollectiblesCards is still empty.
        if (collectibles.Collectibles is not { Count: > 0 } cards) return;
        collectibles.NewCollectibles = [.. cards.Where(static card => card.IsNew).Select(static card => card.Id!)];
        collectibles.CollectiblesCards = [.. cards.Select(static card => card.Id!)];
        collectibles.Collectibles = null;
    }

    static void RepairProfile(UserData user, SystemModel configuration)
    {
        var profile = user.userProfile;
        var icons = configuration.ProfileModel.Icons;
        var open = icons.Where(static icon => icon.Open).Select(static icon => icon.IconId).ToList();
        // Must precede the next assignment, which adds the open icons to openIcons. With A and B
        // open in the configuration and only A in openIcons, B becomes new; afterwards nothing
        // would.
        profile.newIcons = [.. open.Except(profile.openIcons)];
        // Merges three sources without duplicates, then drops icons the configuration no longer
        // contains.
        profile.openIcons = [.. profile.openIcons.Concat(profile.profileIcons.Where(static icon => icon.Open).Select(static icon => icon.IconId))
            .Concat(open).Distinct().Intersect(icons.Select(static icon => icon.IconId))];
        profile.profileIcons = [];
        // The caller filters completedTutorials only after this, so the check sees the player's
        // full list.
        if (!user.completedTutorials.Contains("change_avatar_new")) profile.userImage = Mascot;
        if (string.IsNullOrEmpty(profile.deviceId)) profile.deviceId = Guid.NewGuid().ToString();
        if (!string.IsNullOrWhiteSpace(profile.facebookUserId) && !profile.ServicesData.ServiceConnected(ServiceType.Facebook))
            profile.ServicesData.AddServiceData(ServiceType.Facebook, profile.facebookUserId);
        profile.stickers ??= [.. configuration.ClansModel.Stickers];
    }
}
