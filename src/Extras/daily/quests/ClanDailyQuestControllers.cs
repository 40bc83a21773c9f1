/*
 * Turns clan events into task progress, one point per event. Init calls Follow to subscribe unless
 * the task is already complete, and Apply calls Dispose once the target is reached, so a finished
 * task stops counting.
 */
using clans;
using core;
using model.user;

namespace daily.quests;

/// <summary>Counts messages to the clan.</summary>
public sealed class SendClanMessageQuestController(DailyQuestData quest) : BaseDailyQuestController(quest)
{
    static ClansChatController Chat => Features.Get<ClansController>().ChatController;

    public override void Dispose() => Chat.MessageSent -= Count;
    /// <summary>
    /// Subscribes the named method rather than a lambda, because Dispose must pass the same handler
    /// to remove it.
    /// </summary>
    protected override void Follow() => Chat.MessageSent += Count;
    void Count() => Apply(1);
}

/// <summary>Counts requests for lives that the clan has received.</summary>
public sealed class AskForLivesQuestController(DailyQuestData quest) : BaseDailyQuestController(quest)
{
    static ClansController Clans => Features.Get<ClansController>();

    public override void Dispose() => Clans.LivesRequested -= Count;
    protected override void Follow() => Clans.LivesRequested += Count;
    void Count() => Apply(1);
}
