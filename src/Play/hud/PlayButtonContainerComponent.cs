using core;
using engine.scene;
using engine.tasks;
using model.config;
using rewards;
using views;

namespace hud;

/// <summary>The corner with the button that continues the game: the next level, or a mini-game before it.</summary>
public sealed class PlayButtonContainerComponent : BaseUIController, ITutorialWindowTarget, IRewardFlyTargetProvider
{
    [Bound] Node _body, _rewardFlyTarget;

    /// <summary>Null if the view is missing.</summary>
    public BaseUIController? CurrentButton { get; private set; }

    /// <summary>Target for new lives. Null if the button leads to something other than a level.</summary>
    public IRewardFlyTargetProvider? LivesTarget => (CurrentButton as PlayButtonController)?.LivesPanel;

    public Node RewardFlyTarget => _rewardFlyTarget;
    public Node AnimatableTransform => _body;

    /// <summary>Returns the current button for every name.</summary>
    public Node? GetTutorialElement(string elementName) => CurrentButton?.Node;

    static IReplacePlayButton MiniGames => Features.Get<IReplacePlayButton>();

    public override void Reload() => CurrentButton?.Reload();

    protected override void PrepareLinks()
    {
        SelectButton();
        MiniGames.GameReady += SelectButton;
    }

    protected override void OnDestroy() => MiniGames.GameReady -= SelectButton;

    void SelectButton()
    {
        CurrentButton?.Node.Destroy();
        var usual = SystemController.ViewManager.CurrentScene.GetPlayButtonPanel();
        var button = MiniGames.FindPlayButton()
            ?? new ShowButton(true, usual.ToString(), usual == UiPanel.LevelCapPlayButton ? ResourceGroup.expansion_21_levelcap_gui : ResourceGroup.gui);
        CurrentButton = SystemController.ResourceManager.InstantiatePrefabByName<BaseUIController>(button.ButtonName, button.ButtonGroup, _body);
        CurrentButton?.Show().Forget();
    }
}
