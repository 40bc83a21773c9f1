using analytics;
using core;
using engine.tasks;
using hud;
using model.config;
using model.content;
using model.user;
using rewards;
using views;
using world;

namespace minigames.dressup;

/// <summary>A character is dressed for an occasion, piece by piece. Who chose well enough gets a present; whoever leaves is through with it.</summary>
public sealed class DressUpMiniGameController(DressUpModel proto, MiniGamesController miniGames)
    : MiniGamesControllerBase<DressUpModel, DressUpData>(proto, miniGames), IWindowClosedCallbackReceiver
{
    /// <summary>Null when there is none to play.</summary>
    public static DressUpMiniGameController? Running => Features.Get<MiniGamesController>().GetController<DressUpMiniGameController>();

    static ViewManager Views => SystemController.ViewManager;

    public override ShowButton GetPlayButton() => new(CanShowButton(), Proto.PlayButton, Proto.EventPacks.InMemoryPacks.FirstOrDefault());

    public override Window GetStartWindow() => Window.DressUpStartWindow;

    public DressUpStepModel GetCurrentStep() => Proto.Steps[Data.CurrentStep];

    public void StepComplete(bool isCorrect)
    {
        if (isCorrect) Data.SuccessCount++;
        Data.CurrentStep++;
    }

    public void RestartGame() => (Data.CurrentStep, Data.SuccessCount) = (0, 0);

    /// <summary>Hands over the prize. The way back follows it.</summary>
    public void SuccessFinish()
    {
        GameEnd = true;
        Views.HidePanels(instant: true);
        Features.Get<RewardController>().ApplyReward(
            new RewardWindowParameter
            {
                PresentType = PresentType.Present_3,
                RewardModel = new RewardModel { id = Proto.Id, rewards = Proto.RewardsModel?.rewards ?? [] },
                RewardsWindowVFXTypes = [], RewardSource = RewardSource.REWARD, RewardTextType = RewardTextType.None,
            },
            needWindow: true, new RewardStatisticData("tournament", Proto.Id), closedCallbackReceiver: this);
        if (Proto.CompleteBubble is { } bubble) Features.Get<BubblesController>().AddNotificationBubble([bubble]);
    }

    /// <summary>The player does not want to play it at all.</summary>
    public void Skip()
    {
        GameEnd = true;
        CompleteMiniGame();
    }

    /// <summary>Called when the player gives the game up.</summary>
    public void Quit()
    {
        GameEnd = true;
        Leave().Forget();
    }

    public void OnWindowClosed(Window window, bool wasWindowActionSuccessful)
    {
        if (window == Window.RewardsWindow) Leave().Forget();
    }

    public void SendStatistic(string name, string action, int int2 = 0, int int3 = 0, string str2 = "", string str3 = "") =>
        StatisticController.SendActionsEvent(name, action, (int)((float)Data.SuccessCount / Proto.Steps.Count * 100), int2, int3, Proto.Id, str2, str3);

    protected override DressUpData NewDataCreator(DressUpModel model) => new(model);

    protected override void OnLevelCompleted(int oldValue, int newValue)
    {
        if (oldValue >= newValue) return;
        CheckWaitState();
        CheckEnd();
    }

    protected override void SceneShown(Scene scene)
    {
        if (scene != Scene.DressUpMiniGame) CheckEnd();
    }

    /// <summary>A player who has left the scene, or has come too far without ever entering it, is through with the game.</summary>
    void CheckEnd()
    {
        if (SystemController.User.MaxCompletedMatch3Level <= Proto.EndLevel && !Data.GameStarted) return;
        GameEnd = true;
        CompleteMiniGame();
    }

    async Task Leave()
    {
        await Views.SwitchSceneAsync(ViewManager.BaseMetaScene);
        CompleteMiniGame();
    }
}
