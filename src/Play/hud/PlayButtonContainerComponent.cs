using core;
using engine.scene;
using engine.tasks;
using model.config;
using rewards;
using views;

namespace hud;

/// <summary>The corner where the player goes on: to the next level, or to a small game that comes first.</summary>
public sealed class PlayButtonContainerComponent : BaseUIController, ITutorialWindowTarget, IRewardFlyTargetProvider
{
    [Bound] Node _body, _rewardFlyTarget;

    /// <summary>Null when it has no view.</summary>
    public BaseUIController? CurrentButton { get; private set; }

    /// <summary>Where lives land; null while something else than a level is to be played.</summary>
    public IRewardFlyTargetProvider? LivesTarget => (CurrentButton as PlayButtonController)?.LivesPanel;

    public Node RewardFlyTarget => _rewardFlyTarget;
    public Node AnimatableTransform => _body;

    /// <summary>There is nothing else to point at.</summary>
    public Node? GetTutorialElement(string elementName) => CurrentButton?.Node;

    static IReplacePlayButton MiniGames => Features.Get<IReplacePlayButton>();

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
