using engine.scene;
using engine.tasks;
using model.config;

namespace views.loader;

/// <summary>The loading screen. It has a look for every change of scene, and a curtain that hides the change.</summary>
public sealed class LoaderViewController : BaseViewCoreController
{
    [Bound] Match3BackgroundLoader _match3Background;
    [Bound] Curtain _curtain;
    BaseLoaderPresenter? _look;
    Match3BackgroundLoader? _background;

    /// <summary>Shows the first suitable look.</summary>
    public async Task Switch(Scene from, Scene to)
    {
        _look?.Release();
        _look = Node.AllBelow<BaseLoaderPresenter>(withInactive: true).Find(look => look.IsEnableCurrentPresenter(from, to))
            ?? throw new InvalidOperationException($"The loading screen has no look for the way from {from} to {to}");
        _look.Node.ActiveSelf = true;
        await _look.Prepare();
    }

    /// <summary>Completes when the old scene is hidden; immediately if there is none.</summary>
    public Task Cover() => _look is { LeavesScene: true } ? _curtain.Close() : Task.CompletedTask;

    public async Task PlayStartAnimation()
    {
        if (_background != null) await Wait.Until(() => _background.Loaded);
        if (_look == null) return;
        await _look.StartLoad();
        if (_look.LiesBehindCurtain) await _curtain.Open();
    }

    public void SetProgress(float progress) => _look?.UpdateProgress(progress);

    /// <summary>Sets the picture that stays behind the level when the loading screen has disappeared.</summary>
    public void SetMatch3Back(IEnumerable<Match3BackgroundImage> requests)
    {
        if (_background != null) return;
        _background = _match3Background.Node.Clone(Node.Parent).Require<Match3BackgroundLoader>();
        _background.Node.MoveToBack();
        _background.LoadBackground(requests).Forget();
    }

    /// <summary>Completes when the new scene is visible.</summary>
    /// <param name="opening">Called when the curtain starts to open.</param>
    public async Task LoadEnd(Action opening)
    {
        if (_background != null) await Wait.Until(() => _background.Loaded);
        await Cover();
        _background?.FakeFade(0);
        if (_look != null) await _look.EndLoad();
        _look?.Release();
        opening();
        await _curtain.Open();
    }
}
