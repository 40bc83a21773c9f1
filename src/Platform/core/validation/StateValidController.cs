using engine;
using model.config;
using model.content;
using model.user;

namespace core.validation;

/// <summary>
/// Updates the state of an older version. Everything is kept except the progress in the town: its quests may have changed, so the stars spent on them
/// are spent again.
/// </summary>
public sealed class StateValidController
{
    /// <param name="old">Not changed.</param>
    /// <param name="newPlayer">The text of a new player's state, which provides the initial world.</param>
    /// <returns>The old state if it is up to date or cannot be updated. In the latter case, the next start tries again.</returns>
    public UserData ValidateState(UserData old, string newPlayer, SystemModel configuration)
    {
        if (VersionUtility.IsMetaOffVersion() && !VersionOrigin.IsPlayTestVersion()) return old;
        if (!VersionUtility.VersionChanged(old) && !old.stateNeedValidate) return old;
        try
        {
            return Rebuild(old, newPlayer, configuration);
        }
        catch (Exception failure)
        {
            Log.Failure(failure, "Rebuilding the player's state");
            return old;
        }
    }

    static UserData Rebuild(UserData old, string newPlayer, SystemModel configuration)
    {
        Log.Info($"The player's state of version {old.version} is rebuilt");
        var user = RecordJson.Read<UserData>(RecordJson.Write(old));
        var fresh = RecordJson.Read<UserData>(newPlayer);
        (user.quests, user.worldState) = (fresh.quests, fresh.worldState);
        (user.gameData, user.guiState, user.questionaryData) = (new UserGameData(), new GuiState(), fresh.questionaryData);
        (user.rateUsWasShown, user.lastRateUsCheck) = (fresh.rateUsWasShown, fresh.lastRateUsCheck);
        (user.userTimeOffset, user.tempUserTimeOffset, user.userTimeZoneOffset) = (null, null, null);
        user.processedPurchase = [.. user.processedPurchase.TakeLast(1)];
        foreach (var territory in old.worldState.TerritoryStates)
            foreach (var (building, look) in territory.SelectedVariants) user.worldState.SelectedIndexes[building] = look;

        StateConversions.Convert(user, configuration);
        SpendStarsAgain(user, old, configuration);
        ReturnToTerritory(user, old.worldState.CurrentTerritoryID, configuration.Quests.QuestModel);
        user.completedTutorials = [.. user.completedTutorials.Intersect(configuration.Tutorials.Tutorials.Select(tutorial => tutorial.id))];
        GrantCardsOfTerritories(user, configuration);
        if (user.MaxCompletedMatch3Level < configuration.Match3Levels.Quantity) user.userProfile.SetCurrentLevelCapScore(0);

        user.version = VersionOrigin.GetIntAppVersion();
        user.stateNeedValidate = false;
        user.stateValidated = user.UpdatedFromOldVersion = true;
        return user;
    }

    static void SpendStarsAgain(UserData user, UserData old, SystemModel configuration)
    {
        int onHand = old.stars.GetValue();
        user.stars = new UserStarsData();
        user.stars.Add(old.stars.GetReceived() - onHand, RewardSource.NONE);
        try
        {
            new QuestReplay(user, configuration).CompleteAffordable();
        }
        catch (InvalidDataException fault)
        {
            // The quests completed so far are kept, and the stars for the others are returned.
            Log.Error($"Quest replay failed: {fault.Message}");
        }
        user.stars.Add(onHand, RewardSource.NONE);
    }

    /// <summary>Players who had entered the next territory are not sent back to the finished one.</summary>
    static void ReturnToTerritory(UserData user, string? oldTerritory, QuestModel quests)
    {
        if (oldTerritory == user.worldState.CurrentTerritoryID || user.quests.completedQuests.LastOrDefault() is not { } last) return;
        var next = quests.GetQuestById(last)?.nextQuestsId.Select(quests.GetQuestById)
            .FirstOrDefault(quest => quest?.territoryId != user.worldState.CurrentTerritoryID);
        if (next != null) user.worldState.SetCurrentTerritory(next.territoryId);
    }

    /// <summary>Players who started before cards existed get those of their completed territories.</summary>
    static void GrantCardsOfTerritories(UserData user, SystemModel configuration)
    {
        if (user.completedTutorials.Contains("collectiblesFirstXCompleteCard")) user.collectiblesData.IsXCardWasShown = true;
        if (user.collectiblesData.CollectiblesCards.Count > 0) return;
        foreach (var territory in configuration.WorldModel.Territories.Where(territory => user.quests.IsTerritoryComplete(territory.ID)))
            if (territory.Reward?.GetRewardByType<CollectibleRewardItem>(RewardType.collectible) is { } card)
                user.collectiblesData.AddCollectible(card, needNotification: false, configuration.CollectiblesModel);
    }
}
