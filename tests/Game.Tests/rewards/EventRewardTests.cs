/*
 * Applies one reward made of hub keys, skill levels and an event stage, and checks that each part
 * arrives in the user data. The displayed number of keys follows later, once the reward is
 * released.
 */
using model.config;
using model.content;
using model.events.hub;
using rewards;

namespace tests.rewards;

public class EventRewardTests
{
    [Fact]
    public void Keys_levels_of_skill_and_episodes_reach_the_player()
    {
        using var game = new RunningGame().Start();
        var user = RunningGame.System.User;
        var kitchen = new FoodEventData(
            new FoodEventModel { Id = "kitchen", Stages = [new FoodEventStage { Id = "clearing" }, new FoodEventStage { Id = "beach" }] });
        // The event must be active for the user before the reward that names it is applied.
        user.HubEvents.Active.Add(kitchen);
        var reward = new RewardModel
        {
            rewards =
            [
                new HubKeysRewardItem { value = 3 }, new SkillLevelRewardItem { value = 2 },
                new EventIdRewardItem { eventId = "kitchen", packId = "beach" },
            ],
        };
        var rewards = RunningGame.System.GameController.RewardController;
        rewards.ApplyReward(reward, RewardSource.LEVEL_REWARD, new RewardStatisticData("test", ""));
        // Three keys are owned but 0 are displayed yet. "beach" is the second stage, so the
        // unlocked index is 1.
        Assert.Equal(
            (3, 0, 2, 1), (user.HubEvents.keysData.GetValue(), user.HubEvents.keysData.GetViewValue(), user.newEvents.SkillLevel, kitchen.unlockedStageIndex));

        rewards.ReleaseReward(RewardSource.LEVEL_REWARD);
        game.Step();
        game.Step();
        Assert.Equal(3, user.HubEvents.keysData.GetViewValue());
    }
}
