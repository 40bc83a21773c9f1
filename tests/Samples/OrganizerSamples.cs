using core;
using core.validation;
using engine;
using engine.scene;
using engine.tasks;
using model.config;
using world.organizer;
using world.territories;

namespace samples;

/// <summary>What the player chooses and pays for in the world.</summary>
static class OrganizerSamples
{
    public static Dictionary<string, Action<ISystemController>> Openers { get; } = new()
    {
        ["QuestsSelectObject"] = static game => game.ViewManager.Show<QuestsSelectObject, QuestsSelectObjectParams>(
            Window.QuestsSelectObject, new QuestsSelectObjectParams(static _ => Wait.Seconds(0.3), [.. Enumerable.Range(1, 3).Select(static number => $"reselect_icons/choice_brush_boathouse_{number}.png")])),
        ["QuestsReselectIcons"] = static game => game.ViewManager.Show<QuestsReselectIconsWindowController, QuestsReselectIconsWindowParams>(
            Window.QuestsReselectIcons, new QuestsReselectIconsWindowParams(static () => { })),
        ["World_won"] = static _ => new Node("bot", Engine.Current.Root).Add(new LevelBot { Rest = 2 }),
        ["TerritoryPreview"] = static game => game.ViewManager.Show<TerritoryPreviewController, TerritoryPreviewControllerParams>(
            Window.TerritoryPreview, new TerritoryPreviewControllerParams(game.SystemModel.WorldModel.Territories[1])),
        ["TerritoriesWin"] = static game => game.GameController.TerritoriesController.OpenTerritoriesWindow(),
        ["TerritoriesWin-next"] = static game =>
        {
            var replay = new QuestReplay(game.User, game.SystemModel);
            foreach (var quest in game.GameController.QuestsOrganizerController.GetUncompletedQuestsForCurrentTerritory()) replay.Complete(quest);
            game.GameController.TerritoriesController.OpenTerritoriesWindow();
        },
    };
}
