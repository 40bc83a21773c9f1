using engine.scene;
using engine.tasks;
using level;
using model.config;

namespace daily.quests;

/// <summary>Shows before a level which daily tasks it helps to complete.</summary>
partial class DailyQuestsController : IShowOnTray
{
    public TrayPlace TrayPlace => TrayPlace.DailyQuests;

    public void ShowOnTray(Node place)
    {
        if (!CheckCondition() || Data.quests.Count == 0 || IsCompleted()) return;
        var widget = SystemController.ResourceManager.InstantiatePrefabByName<DailyQuestsWidgetController>(
            "DailyQuestsWindowWidget", ResourceGroup.expansion_29_daily_quests, place);
        if (widget == null) return;
        place.ActiveSelf = true;
        widget.Interactable = SystemController.ViewManager.CurrentScene != Scene.Match3;
        widget.Show().Forget();
    }
}
