using System.Numerics;
using core;
using engine.draw;
using engine.scene;
using engine.tasks;
using model.config;
using sound;
using views;
using world;

namespace events.battleroyal;

/// <summary>
/// The scene of the lava battle. The player returns here after every level and sees its result: a jump to the next row, a fall, or the treasure.
/// </summary>
public sealed class BattleRoyalSceneController : BaseViewerController, ITutorialSceneTarget
{
    /// <summary>Seconds of the jump after which the window continues.</summary>
    const double WindowTime = 2.5;

    /// <summary>Seconds to wait for the server's list of remaining players.</summary>
    const float Patience = 3;

    [Bound] BattleRoyalSceneContentController _sceneContent;
    BattleRoyalEventController? _controller;
    string _stataState = "default";

    /// <summary>Whether the player has just started the battle.</summary>
    public bool IsFirstSceneShow { get; private set; }

    static ViewManager Views => SystemController.ViewManager;

    public override async Task Show()
    {
        _controller = Features.Find<BattleRoyalEventController>();
        if (_controller is not { } battle)
        {
            Views.Show(ViewManager.BaseMetaScene).Forget();
            return;
        }
        var cameras = SystemController.CameraManager;
        cameras.SwitchCamera(cameras.WorldCameraSettings);
        cameras.MainCamera.HalfHeight = BaseWorldController.CameraSize;
        FitScreen();
        IsFirstSceneShow = !battle.Data.ButtonShown;
        battle.Data.mainWindowShown = true;
        _sceneContent.Init(battle);
        _sceneContent.PlaceClicked += Explain;
        var board = battle.GetLeaderboard();
        await SystemController.LoaderController.EndLoad(Scene.BattleRoyal);
        VeilmarkSoundController.EnterMetaScene("lava");
        await Task.WhenAny(board, Wait.Seconds(Patience));
        if (!Exists) return;
        battle.CheckTimesUp();
        Arrive(battle);
        battle.Data.PreviousStage = battle.Data.CurrentStage;
        SystemController.UserController.SaveUserData().Forget();
        battle.ReportWindow("show", _stataState);
    }

    public override Task Hide()
    {
        _controller?.ReportWindow("hide", _stataState);
        Node.Destroy();
        return Task.CompletedTask;
    }

    public (Vector2 Place, float Scale)? GetTutorialPos(string elementName) =>
        (_sceneContent.GetTutorialPos(elementName), Screen.MinHeight / Screen.Height);

    protected override void OnUpdate() => FitScreen();

    /// <summary>Scales the lake, whose layout uses screen units.</summary>
    void FitScreen() => _sceneContent.Node.Scale = new Vector2(BaseWorldController.CameraSize * 2 / Screen.Height);

    void Arrive(BattleRoyalEventController battle)
    {
        _sceneContent.ShowPlayers();
        if (battle.HasFallen)
        {
            _stataState = "lose";
            _sceneContent.FailAnimation();
            Views.Show(Window.BattleRoyalLose, forceOpen: true);
            return;
        }
        bool hasPassed = battle.Data.CurrentStage > battle.Data.PreviousStage;
        Views.Show(Window.BattleRoyalProgress, forceOpen: true);
        if (!hasPassed)
        {
            if (!battle.HasWon) return;
            // The player has seen the last jump, but left the game before they took the treasure.
            _stataState = "win";
            Views.Get<BattleRoyalProgressPanel>(Window.BattleRoyalProgress)?.ShowArrival();
            return;
        }
        var jump = _sceneContent.ProgressAnimation();
        if (Views.Get<BattleRoyalProgressPanel>(Window.BattleRoyalProgress) is not { } panel) return;
        panel.ProgressState();
        if (!battle.HasWon)
        {
            jump.InsertCall(WindowTime, panel.ProgressAnimation);
            return;
        }
        _stataState = "win";
        panel.DisableButtons();
        jump.InsertCall(WindowTime, panel.CompleteAnimation);
    }

    static void Explain(PlatformBR place)
    {
        if (Views.Get<BattleRoyalProgressPanel>(Window.BattleRoyalProgress) is not { } panel) return;
        if (place is RewardAreaBR) panel.ShowRewardBubble(place.BubblePoint.Position);
        else panel.ShowPlatformBubble(place.BubblePoint.Position);
    }
}
