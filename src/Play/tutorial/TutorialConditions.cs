/*
 * Decides from the current state of the player, scenes and features whether a tutorial may start.
 * AreTrue joins all the conditions and leaves the level rules to IsLevelRight, events to FindEvent
 * and scenes to IsOpen. IsStillThere is a separate check for after a delay: it looks for the
 * window, panel or icon that triggered the tutorial and accepts other triggers unseen. Nothing is
 * stored here, so each call reflects the moment it is made.
 */
using core;
using engine.scene;
using level;
using model.config;
using model.tutorial;
using views;

namespace tutorial;

/// <summary>Checks the additional conditions for the start of a tutorial.</summary>
sealed class TutorialConditions : BaseController
{
    /// <summary>
    /// A condition left at its neutral value is skipped: a negative number for exact counts, an
    /// empty text for names, an empty list for quests. The list anyQuests needs its own test for
    /// emptiness, because Exists is false for an empty list while TrueForAll is true.
    /// </summary>
    public static bool AreTrue(StartCondition condition)
    {
        var (user, views) = (SystemController.User, SystemController.ViewManager);
        // With 5 stars, minStars 3 passes, but stars 3 fails because it asks for the exact number.
        int stars = user.stars.GetValue();
        // The chain stops at the first false condition, so the internet check and the custom
        // checker run only when everything before them holds. Names that cannot be resolved count
        // as unmet: an unknown currentScene, an event without a remaining time for eventIsNotEnd,
        // or a custom condition whose type no feature bears.
        return condition.minStars <= stars
            && (condition.stars < 0 || condition.stars == stars)
            && IsLevelRight(condition)
            && (condition.livesCount < 0 || condition.livesCount == user.additionalLives.GetLifeData(
                LifeController.GetLifeDataTypeByScene(views.LastMetaScene)).Value)
            && condition.quests.TrueForAll(user.quests.IsQuestActive)
            && (condition.anyQuests.Count == 0 || condition.anyQuests.Exists(user.quests.IsQuestActive))
            && (condition.questNotStarted == "" || !user.quests.IsQuestActive(condition.questNotStarted))
            && (condition.questCompleted == "" || user.quests.IsQuestCompleted(condition.questCompleted))
            && (condition.questNotCompleted == "" || !user.quests.IsQuestCompleted(condition.questNotCompleted))
            && (condition.tutorialCompleted == "" || TutorialController.IsKnown(condition.tutorialCompleted))
            && (condition.tutorialNotCompleted == "" || !TutorialController.IsKnown(condition.tutorialNotCompleted))
            && (condition.currentScene == "" || ViewManager.TryConvertJsonToUiElementName<Scene>(condition.currentScene, out var scene) && IsOpen(scene))
            && (condition.activeInLevelCap || !IsOpen(Scene.LevelCap))
            && (condition.activeEvent == "" || FindEvent(condition.activeEvent) != null)
            && (condition.eventIsNotEnd == "" || FindEvent(condition.eventIsNotEnd) is IRemainingTimeProvider running && running.GetRemainingTime() > 0)
            && condition.loadedExpansions.TrueForAll(SystemController.ExpansionController.IsPackDownloaded)
            && (condition.maxInstallVersion < 1 || user.statisticData.installVersion <= condition.maxInstallVersion)
            && (!condition.checkInternet || SystemController.ServerController.CheckInternet())
            && (condition.customStartCondition is not { } question
                || Features.All<ITutorialCustomConditionChecker>().FirstOrDefault(checker => checker.TutorialName == question.type)
                    ?.IsTutorialStartConditionTrue(question.param) == true);
    }

    /// <summary>Whether the trigger of a tutorial is still on the screen after a delay.</summary>
    public static bool IsStillThere(StartCondition condition) => condition switch
    {
        UiStartCondition { onClose: false } window => GuiElementFinder.FindOpen(window.id) != null,
        UiPanelStartCondition { onClose: false } panel => GuiElementFinder.FindOpen(panel.id) != null,
        EventPanelIconCondition icon => FindIcon(UiPanel.EventsPanel, icon.id) != null,
        HudBottomIconCondition icon => FindIcon(UiPanel.HudBottomPanel, icon.id) != null,
        _ => true,
    };

    /// <summary>Also finds icons in a closed bag or drawer, without opening it.</summary>
    static Node? FindIcon(UiPanel panel, string id) => SystemController.ViewManager.Get<BaseUIController>(panel)?.Node.Find(id);

    static bool IsLevelRight(StartCondition condition)
    {
        // The running game's figure takes precedence; the user's own is used when there is no game
        // data.
        int level = SystemController.User.gameData?.MaxCompletedMatch3Level ?? SystemController.User.MaxCompletedMatch3Level;
        // At level 12, match3level 12 passes unless a custom level is being played, match3levelNot
        // 12 fails, and match3levelMin 13 fails.
        return (condition.match3level < 0 || condition.match3level == level && SystemController.User.gameData?.IsCustomLevel() != true)
            && (condition.match3levelNot < 0 || condition.match3levelNot != level)
            && condition.match3levelMin <= level
            && (condition.match3levelMax < 0 || SystemController.User.MaxCompletedMatch3Level <= condition.match3levelMax);
    }

    /// <summary>Finds an active event by its type or id.</summary>
    static IEventController? FindEvent(string name) =>
        Features.All<IEventController>().FirstOrDefault(running => running.Kind == name || running.GetEventId() == name);

    /// <summary>
    /// A scene counts as soon as it is opening, so during a change both the old and the new scene
    /// can be open. That also lets LevelCap block tutorials before it has become the current scene.
    /// </summary>
    static bool IsOpen(Scene scene) => SystemController.ViewManager.CurrentScene == scene || SystemController.ViewManager.OpeningScene == scene;
}
