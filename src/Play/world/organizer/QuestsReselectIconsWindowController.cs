/*
 * Places an icon on each building of a territory whose look can be chosen again, and passes a tap
 * on to LookReselection. HandleArguments opens the back button, finds the territory and adds the
 * icons; AddIcon filters the quests. The icons and the back button share _iconClicked, so only the
 * first tap counts. Loaded pictures are kept in _handles until OnDestroy releases them.
 */
using System.Numerics;
using core;
using engine.draw;
using engine.scene;
using engine.tasks;
using engine.tweens;
using hud;
using model.config;
using model.content;
using model.user;
using views;
using views.kit.fitting;
using views.resources;
using world.territories;

namespace world.organizer;

/// <param name="OnClose">Opens the next window, and hides this one.</param>
public sealed record QuestsReselectIconsWindowParams(Action OnClose);

/// <summary>Marks the buildings in the world whose looks the player can change.</summary>
public sealed class QuestsReselectIconsWindowController : BaseUIController<QuestsReselectIconsWindowParams>
{
    const float Time = 0.5f;

    readonly List<QuestReselectPresenter> _presenters = [];
    readonly List<ICachedResource> _handles = [];

    [Bound] QuestReselectPresenter _iconTemplate;
    bool _iconClicked;

    protected override void HandleArguments(QuestsReselectIconsWindowParams? argument)
    {
        // Opened before the early returns below, so there is a way back even when no icon can be
        // placed.
        GoBackCustomButton.Open(() =>
        {
            if (_iconClicked) return;
            _iconClicked = true;
            SystemController.ViewManager.Hide(UiPanel.BlueGoBackButton);
            argument?.OnClose();
        });
        if (SystemController.ViewManager.GetSceneController<WorldController>() is not { } world) return;
        // If the active territory has no TerritoryModel, the one that TerritoriesController is
        // showing is used.
        string id = (world.ActiveTerritory.CurrentTerritoryModel as TerritoryModel)?.ID
            ?? Features.Get<TerritoriesController>().CurrentShowingTerritory;
        if (SystemController.User.worldState.GetTerritoryByID(id) is not { } territory) return;
        foreach (string questId in SystemController.SystemModel.Quests.QuestModel.GetQuestsForTerritory(id))
            AddIcon(new CompleteQuestController(questId), territory, world, argument);
        UIElementsSetter.CheckChildrens([.. _presenters.Select(static icon => icon.Node)], Node);
    }

    protected override void MakeHideAnimation(Sequence sequence)
    {
        // All are inserted at 0, so they shrink together instead of one after another.
        foreach (var icon in _presenters) sequence.Insert(0, icon.Node.TweenScale(0, Time).WithEase(Ease.InBack));
    }

    protected override void OnDestroy() => SystemController.ResourceManager.ReleaseCachedResources(_handles);

    void AddIcon(CompleteQuestController quest, TerritoryState territory, WorldController world, QuestsReselectIconsWindowParams? argument)
    {
        // Leaves out quests without a building that has variants, buildings with no selected
        // variant stored in this territory, and those that the panel refuses.
        if (quest.GetBuildingWithVariants() is not { } building || !territory.SelectedVariants.ContainsKey(building.ID)
            || !QuestsReselectObjectPanel.CanBeChanged(building.ID)) return;
        var icon = _iconTemplate.Node.Clone(Node).Require<QuestReselectPresenter>();
        _presenters.Add(icon);
        icon.Init(() =>
        {
            if (_iconClicked) return;
            _iconClicked = true;
            new LookReselection(quest, building, territory, world, argument).Open();
        });
        LoadIcon(icon, quest.QuestInProgress.IconLoadPath).Forget();
        world.LoadPreviewBuildings([.. building.Variants!]);
        // The quest gives the place in the territory's space, so it goes through world space into
        // that of this window.
        icon.SetPosition(Node.ToLocal(world.ActiveTerritory.Node.ToWorld(quest.QuestInProgress.iconPosition)));
        icon.Node.TweenScale(1, Time).From(Vector2.Zero).WithEase(Ease.OutBack);
    }

    async Task LoadIcon(QuestReselectPresenter icon, string path)
    {
        var picture = SystemController.ResourceManager.LoadCachedResource<Sprite>(path);
        _handles.Add(picture);
        await picture.Task;
        if (icon.Exists && picture.Result() is { } sprite) icon.SetSprite(sprite);
    }
}
