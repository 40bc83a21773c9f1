using engine;
using engine.draw;
using engine.scene;
using engine.tasks;
using engine.tweens;
using model.config;
using views.kit.progress;

namespace views.loader;

/// <summary>The loading screen at the start of the game: one of several pictures, never the same twice in a row, with the progress.</summary>
public sealed class FirstTimeLoaderPresenter : BaseLoaderPresenter
{
    const string LastPicture = "PrevStartImageIndex";
    const float RiseTime = 0.24f;

    /// <summary>Keeps the same picture within a run.</summary>
    static readonly PerGame<int?> Picture = new(static () => null);

    [Bound] Image _loaderImage;
    [Bound] ProgressBar _progressBar;
    [Bound] List<Sprite> _pictures;

    public override bool LeavesScene => false;

    public override bool IsEnableCurrentPresenter(Scene currentScene, Scene newScene) => currentScene == Scene.NONE && newScene == Scene.World;

    public override Task Prepare()
    {
        _loaderImage.Sprite = _pictures[Picture.Value ??= ChoosePicture()];
        return Task.CompletedTask;
    }

    public override void UpdateProgress(float progress) => _progressBar.SetSmoothPercent(progress);

    /// <summary>There is no curtain: as soon as the scene is ready, the picture itself rises, and the bar fills up on the way.</summary>
    public override async Task EndLoad()
    {
        SystemController.ViewManager.HidePanels(instant: true);
        SystemController.ViewManager.UpdatePanelsForCurrentScene();
        _progressBar.Complete().Forget();
        float outOfSight = (Node.Size.Y + _loaderImage.Node.Size.Y) / 2;
        await Node.TweenAnchoredY(outOfSight, RiseTime).WithEase(Ease.InQuad).Done;
    }

    int ChoosePicture()
    {
        var preferences = Engine.Current.Preferences;
        int last = preferences.GetInt(LastPicture, -1);
        int[] others = [.. Enumerable.Range(0, _pictures.Count).Where(index => index != last)];
        int chosen = others.Length == 0 ? 0 : others[Engine.Current.Random.Next(others.Length)];
        preferences.Set(LastPicture, chosen);
        preferences.Save();
        return chosen;
    }
}
