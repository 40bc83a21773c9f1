/*
 * Shows the windows and list rows through which tasks in the world are chosen and paid for. Most
 * openers show a window with ready parameters. ShowList instead lays out rows, an end notice and a
 * gift by hand and plays their animations in order, using Pay and Open for both the automatic run
 * and taps. ShowPeople opens the real organizer and presses its buttons by name.
 */
using core;
using core.validation;
using engine;
using engine.scene;
using engine.tasks;
using engine.ui.controls;
using model.config;
using spares.world;
using world.organizer;
using world.territories;

namespace samples;

/// <summary>Choices and payments in the world.</summary>
static class OrganizerSamples
{
    public static Dictionary<string, Action<ISystemController>> Openers { get; } = new()
    {
        ["QuestsSelectObject"] = static game => game.ViewManager.Show<QuestsSelectObject, QuestsSelectObjectParams>(
            Window.QuestsSelectObject,
            new QuestsSelectObjectParams(
                static _ => Wait.Seconds(0.3), [.. Enumerable.Range(1, 3).Select(static number => $"reselect_icons/choice_brush_boathouse_{number}.png")])),
        ["QuestsReselectIcons"] = static game => game.ViewManager.Show<QuestsReselectIconsWindowController, QuestsReselectIconsWindowParams>(
            Window.QuestsReselectIcons, new QuestsReselectIconsWindowParams(static () => { })),
        ["QuestsOrganizerWindow-people"] = static game => ShowPeople(game, null).Forget(),
        ["QuestsOrganizerWindow-person"] = static game => ShowPeople(game, "second").Forget(),
        ["World_won"] = static _ => new Node("bot", Engine.Current.Root).Add(new LevelBot { Rest = 2 }),
        ["TerritoryPreview"] = static game => game.ViewManager.Show<TerritoryPreviewController, TerritoryPreviewControllerParams>(
            Window.TerritoryPreview, new TerritoryPreviewControllerParams(game.SystemModel.WorldModel.Territories[1])),
        ["TerritoriesWin"] = static game => game.GameController.TerritoriesController.OpenTerritoriesWindow(),
        ["TerritoriesWin-next"] = static game =>
        {
            var replay = new QuestReplay(game.User, game.SystemModel);
            // Completes the open quests of the territory before the window is opened, so that it
            // shows the territory as finished.
            foreach (var quest in game.GameController.QuestsOrganizerController.GetUncompletedQuestsForCurrentTerritory()) replay.Complete(quest);
            game.GameController.TerritoriesController.OpenTerritoriesWindow();
        },
        ["OrganiserQuestPresenter"] = static game => ShowList(game).Forget(),
    };

    /// <summary>Shows a simple list in which the first task is paid for. The gift flies out when it is tapped.</summary>
    static async Task ShowList(ISystemController game)
    {
        game.ViewManager.Show(UiPanel.ResortLevelPanel);
        var list = new Node("OrganiserQuestPresenter", game.ViewManager.Canvas);
        var quests = game.SystemModel.Quests.QuestModel.Quests.Take(3).ToList();
        var rows = quests.ConvertAll(_ => SampleGame.Create("OrganiserQuestPresenter", list).Require<OrganiserQuestPresenter>());
        foreach (var (i, row) in rows.Index())
        {
            // Rows stand 130 units apart at heights 200, 70 and -60, which leaves room for the end
            // notice at -180 and the gift at -330.
            row.Node.AnchoredPosition = new(0, 200 - 130 * i);
            row.Init(quests[i], _ => Pay(row).Forget());
            row.Show().Forget();
        }
        var end = SampleGame.Create("AreaCompletedPresenter", list).Require<AreaCompletedPresenter>();
        end.Node.AnchoredPosition = new(0, -180);
        end.SetMoreLevelsComingSoon();
        var gift = SampleGame.Create("RewardPresenter", list).Require<RewardPresenter>();
        gift.Node.AnchoredPosition = new(0, -330);
        // The path is set before anything can call Open, because the gift's flight comes first
        // there.
        gift.SetBezierPoints(new(-500, 100), new(-200, 400), new(500, 100));
        gift.OnClick += () => Open(gift).Forget();
        await Wait.Seconds(1);
        // The first row is paid and the gift opened without any tap. The handlers above run the
        // same methods, so a tap repeats what is played here.
        await Pay(rows[0]);
        await Open(gift);
    }

    static async Task Pay(OrganiserQuestPresenter row)
    {
        // The button is disabled before the first await, so a second tap cannot start another
        // payment while the animations run.
        row.DisableButton();
        await row.AnimateQuestButton();
        await row.CompleteAnimation();
    }

    static async Task Open(RewardPresenter gift)
    {
        // Waits for the flight to end, so the gift opens at its destination and not on the way.
        await gift.MoveAndScaleToPos();
        await gift.Open();
    }

    static async Task ShowPeople(ISystemController game, string? person)
    {
        game.ViewManager.Show(Window.QuestsOrganizerWindow);
        // Gives the window a second to appear, because Press looks for its buttons among the
        // active nodes. With a null person the list of people stays open.
        await Wait.Seconds(1);
        Press("peopleButton");
        if (person != null) Press(person);
    }

    /// <summary>
    /// Raises the button's click event directly, without pointer input, so the button's position on
    /// the screen does not matter.
    /// </summary>
    static void Press(string button) => Engine.Current.Root.FindActive(button)!.Require<Button>().Clicked.Invoke();
}
