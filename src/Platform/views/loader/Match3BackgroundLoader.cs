using System.Globalization;
using core;
using engine;
using engine.draw;
using engine.scene;
using model.config;
using views.resources;

namespace views.loader;

/// <summary>
/// The picture behind a level. It appears with the loading screen, as its background, and stays until the player leaves the level. The usual pictures
/// are shown in turn, even between runs.
/// </summary>
public sealed class Match3BackgroundLoader : BaseViewCoreController
{
    const string LastPicture = "LastShownLoaderImg";
    const float FadeTime = 0.15f;

    [Bound] Image _backImage, _fakeBack;
    [Bound] int _imgCount = 1;
    CachedResource<Sprite>? _picture;

    /// <summary>Whether the picture has been loaded, or loading has failed.</summary>
    public bool Loaded { get; private set; }

    /// <summary>The current picture.</summary>
    public Sprite? Picture => _backImage.Sprite;

    public async Task LoadBackground(IEnumerable<Match3BackgroundImage> requests)
    {
        _backImage.Alpha = _fakeBack.Alpha = 0;
        string name = ChoosePicture(requests);
        var sprite = await Load(name) ?? await Load(GetName(1));
        Loaded = true;
        if (sprite == null || !Exists || TestSwitches.Current.DisableBack) return;
        _backImage.Sprite = _fakeBack.Sprite = sprite;
        _backImage.Alpha = 1;
        FakeFade(1);
    }

    /// <summary>For testers: removes the picture for good.</summary>
    public void DisableBack()
    {
        TestSwitches.Current.DisableBack = true;
        (_backImage.Sprite, _backImage.Alpha) = (null, 0);
    }

    /// <summary>Fades the copy of the picture that covers the board.</summary>
    public void FakeFade(float value)
    {
        Engine.Current.Tweens.Kill(_fakeBack);
        _fakeBack.TweenAlpha(value, FadeTime);
    }

    protected override void OnDestroy() => Release();

    async Task<Sprite?> Load(string name)
    {
        Release();
        _picture = SystemController.ResourceManager.LoadCachedResource<Sprite>(name);
        await _picture.Task;
        return _picture?.Result();
    }

    void Release()
    {
        SystemController.ResourceManager.ReleaseCachedResource(_picture);
        _picture = null;
    }

    string ChoosePicture(IEnumerable<Match3BackgroundImage> requests)
    {
        if (!SystemController.ExpansionController.IsPackDownloaded(ResourceGroup.remote_loader_background)) return GetName(1);
        // Pictures requested by events count as a turn, too.
        var preferences = Engine.Current.Preferences;
        int number = preferences.GetInt(LastPicture) % _imgCount + 1;
        preferences.Set(LastPicture, number);
        return requests.OrderBy(static request => request.Priority).FirstOrDefault().Image is { Length: > 0 } wanted ? wanted : GetName(number);
    }

    static string GetName(int number) => $"background_loader_{number.ToString(CultureInfo.InvariantCulture)}";
}
