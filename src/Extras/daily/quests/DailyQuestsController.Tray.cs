using engine.scene;
using engine.tasks;
using level;
using model.config;
using views.kit.fitting;

namespace daily.quests;

/// <summary>Shows before a level which daily tasks it helps to complete.</summary>
partial class DailyQuestsController : IShowOnTray
{
    /// <summary>Narrow screens only have room for an icon.</summary>
    public TrayPlace TrayPlace => ScreenSize.UseTabletConstraint ? TrayPlace.DailyQuests : TrayPlace.BesideWindow;

    public void ShowOnTray(Node place)
    {
        if (!CheckCondition() || Data.quests.Count == 0 || IsCompleted()) return;
        var widget = SystemController.ResourceManager.InstantiatePrefabByName<DailyQuestsWidgetController>(
            TrayPlace == TrayPlace.BesideWindow ? "DailyQuestsWindowWidget" : "DailyQuestsTrayIcon", ResourceGroup.expansion_29_daily_quests, place);
        if (widget == null) return;
        place.ActiveSelf = true;
        widget.Interactable = SystemController.ViewManager.CurrentScene != Scene.Match3;
        widget.Show().Forget();
    }
}
