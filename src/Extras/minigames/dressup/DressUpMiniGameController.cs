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

/// <summary>
/// A game in which the player dresses a character for an occasion, step by step. Good choices earn a present. It can only be played once, even if the
/// player leaves early.
/// </summary>
public sealed class DressUpMiniGameController(DressUpModel proto, MiniGamesController miniGames)
    : MiniGamesControllerBase<DressUpModel, DressUpData>(proto, miniGames), IWindowClosedCallbackReceiver
{
    /// <summary>Null if there is none to play.</summary>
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

    /// <summary>Gives the prize, and then leads back.</summary>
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

    /// <summary>Called when the player does not want to play.</summary>
    public void Skip()
    {
        GameEnd = true;
        CompleteMiniGame();
    }

    /// <summary>Called when the player gives up the game.</summary>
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

    /// <summary>Ends the game if the player has left the scene, or has passed its levels without entering.</summary>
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
