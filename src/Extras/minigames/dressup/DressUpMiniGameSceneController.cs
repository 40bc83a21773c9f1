/*
 * Runs the dressing scene: Show takes the running game, builds the stage from its model and opens
 * the poster, and closing the poster starts the intro. The intro ends by itself or by a tap, and
 * both ways lead through IntroEnd to the panels on which the player chooses. The choice handlers
 * share _character, _currentItemIndex and _gameState with the code here. RestartGame clears the
 * last two and goes back to the poster, while HideRetryWindow brings the panels back from them.
 */
using engine.draw;
using engine.scene;
using engine.tasks;
using engine.tweens;
using model.config;
using sound;
using views;

namespace minigames.dressup;

/// <summary>The stage on which the character is dressed, from the poster at the beginning to the picture at the end.</summary>
public sealed partial class DressUpMiniGameSceneController : BaseViewerController
{
    const float CameraSize = 400, CurtainTime = 0.3f;

    /// <summary>Seconds between a window and what follows it.</summary>
    const float PauseAfterWindow = 0.3f;

    /// <summary>Seconds for which the finished character is shown before the picture is taken.</summary>
    const float OutroTime = 2;

    const string Content = "idle", Worried = "sad_idle";

    [Bound] WorldSprite _blackScreen;
    [Bound] DressUpScreenshot _screenshot;

    /// <summary>The results of this game, by step.</summary>
    readonly Dictionary<int, bool> _gameState = [];

    /// <summary>
    /// Set in Show, and null if no game was running. Game may be used only after Show has found
    /// one.
    /// </summary>
    DressUpMiniGameController? _controller;
    DressUpCharacterController _character = null!;
    /// <summary>
    /// Null if the background could not be created or has no audience below it, so reactions are
    /// optional.
    /// </summary>
    DressUpAudience? _audience;
    /// <summary>
    /// Set from Intro until IntroEnd, which lets OnUpdate tell whether there is still something to
    /// skip.
    /// </summary>
    Sequence? _introSequence;

    /// <summary>The selected but unconfirmed item; -1 for none.</summary>
    int _currentItemIndex = -1;

    /// <summary>Whether an item is selected.</summary>
    public bool NeedShowAcceptButton => _currentItemIndex >= 0;

    /// <summary>Picture of the finished character.</summary>
    public Sprite? CharacterSprite => _screenshot.Sprite;

    DressUpMiniGameController Game => _controller!;
    static ViewManager Views => SystemController.ViewManager;

    public override async Task Show()
    {
        _controller = DressUpMiniGameController.Running;
        if (_controller == null)
        {
            Views.Show(ViewManager.BaseMetaScene).Forget();
            return;
        }
        // From here on, showing another scene makes CheckEnd complete the game, so leaving early
        // uses up the only chance to play.
        Game.Data.GameStarted = true;
        SendStatistic("show");
        var cameras = SystemController.CameraManager;
        cameras.SwitchCamera(cameras.WorldCameraSettings);
        cameras.MainCamera.HalfHeight = CameraSize;
        CreateStage();
        ResetCharacter();
        await SystemController.LoaderController.EndLoad(Scene.DressUpMiniGame);
        VeilmarkSoundController.EnterMetaScene("stage");
        ShowPoster();
    }

    public override Task Hide()
    {
        // Without a game, Show built no stage and reported nothing, and Game would be null here.
        if (_controller != null) SendStatistic("hide");
        _screenshot.RemoveScreen();
        Node.Destroy();
        return Task.CompletedTask;
    }

    /// <summary>Restarts the game behind a curtain.</summary>
    public void RestartGame()
    {
        // Step and score go back to zero at once, but the old clothes stay on until the screen is
        // black. The results must be cleared as well, or ShowPanels would put them on the progress
        // panel again.
        Game.RestartGame();
        _currentItemIndex = -1;
        _gameState.Clear();
        new Sequence().WithTarget(this)
            .Append(_blackScreen.TweenAlpha(1, CurtainTime).From(0)).AppendCall(ResetCharacter)
            .Append(_blackScreen.TweenAlpha(0, CurtainTime)).OnComplete(ShowPoster);
    }

    /// <summary>Continues the game.</summary>
    public async Task HideRetryWindow()
    {
        // Waits for the slower of the two, the hiding or 0.3 seconds. The scene may be gone by
        // then, hence the check.
        await Task.WhenAll(Views.AsyncHide(Window.DressUpRetryWindow), Wait.Seconds(PauseAfterWindow));
        if (Exists) ShowPanels();
    }

    protected override void OnUpdate()
    {
        // A tap counts only while the intro runs and the bubble panel is showing; earlier taps are
        // ignored.
        if (_introSequence is { IsActive: true } && InputManager.GetMouseButtonDown(0) && Views.IsShowing(UiPanel.DressUpBubble)) SkipIntro();
    }

    void CreateStage()
    {
        // Index 1 is read without a check, so the game needs at least two packs. The preview
        // windows take their picture from the same one.
        var (resources, group) = (SystemController.ResourceManager, Game.Proto.EventPacks.InMemoryPacks[1]);
        _audience = resources.InstantiateGameObject(Game.Proto.BackgroundKey, group, Node)?.GetBelow<DressUpAudience>();
        _character = resources.InstantiatePrefabByName<DressUpCharacterController>(Game.Proto.CharacterKey, group, Node)
            ?? throw new InvalidDataException($"The mini-game {Game.Proto.Id} has no character '{Game.Proto.CharacterKey}'");
    }

    void ResetCharacter()
    {
        _character.ChangeSkin(Game.Proto.DefaultSkins);
        _character.SetIdleAnimation(Worried);
        _character.ChangeAnimation(Worried, loop: true);
    }

    void ShowPoster() => Views.Show<DressUpIntroPreviewWindowController, Func<Task, Task>>(Window.DressUpIntroPreview, _ =>
    {
        Views.Hide(Window.DressUpIntroPreview);
        Intro();
        return Task.CompletedTask;
    });

    void Intro()
    {
        var intro = Game.Proto.Intro;
        // The character speaks after 0.5 seconds for 2 seconds, so the panels follow at 2.5.
        _introSequence = new Sequence().WithTarget(this)
            .InsertCall(0.5, () =>
            {
                _character.ChangeAnimation(intro.AnimationKey, loop: false);
                DressUpCharacterController.PlaySound(intro.SoundKey);
                _character.ShowBubble(intro.BubbleKey, BubbleTime);
            })
            .InsertCall(0.5 + BubbleTime, IntroEnd);
    }

    void SkipIntro()
    {
        // Killed first, so that the call waiting at 2.5 seconds cannot run IntroEnd a second time.
        _introSequence?.Kill();
        IntroEnd();
        _character.HideBubble(withAnimation: false);
    }

    void IntroEnd()
    {
        _introSequence = null;
        ShowPanels();
        OfferHelp();
    }

    /// <summary>
    /// Serves both the end of the intro and the return from the retry window. For the latter it
    /// replays the stored results and restores the unconfirmed item; after a fresh start there are
    /// none.
    /// </summary>
    void ShowPanels()
    {
        ShowChoice();
        (Views.Show(UiPanel.DressUpProgressSlider) as DressUpProgressPanelController)?.Init(_gameState);
        if (NeedShowAcceptButton) Views.Get<DressUpChoosePanelController>(UiPanel.DressUpChoosePanel)?.StateRestore(_currentItemIndex);
    }

    static void ShowChoice()
    {
        Views.Show(UiPanel.DressUpChoosePanel);
        Views.Show(UiPanel.HudBottomPanel);
    }

    void SendStatistic(string action, int int2 = 0, int int3 = 0, string str2 = "", string str3 = "") =>
        Game.SendStatistic("mini_game_dress_up", action, int2, int3, str2, str3);
}
