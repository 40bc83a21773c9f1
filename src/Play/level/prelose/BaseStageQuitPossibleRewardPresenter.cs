using System.Numerics;
using core;
using engine.draw;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using views;
using views.resources;

namespace level.prelose;

/// <summary>A small picture with a number that shows what an event gains from a won level. Hidden until it pops up.</summary>
public class BaseStageQuitPossibleRewardPresenter : BaseViewCoreController
{
    const float PopTime = 0.2f;

    [Bound] Image _icon;
    [Bound] Label _counter;
    CachedResource<Sprite>? _picture;

    /// <summary>Shows the point, or removes itself if the picture is missing.</summary>
    public void Init(PrelosePointData point)
    {
        _counter.Text = point.HideCountText && Features.Get<RewardsMultiplierController>().GetOnlyMultiplier() < 2 ? "" : point.Count;
        Load(point.Sprite).Forget();
    }

    public Tween MakeAnimation() => Node.TweenScale(1, PopTime).WithEase(Ease.OutBack);

    protected override void OnCreate() => Node.Scale = Vector2.Zero;

    protected override void OnDestroy() => SystemController.ResourceManager.ReleaseCachedResource(_picture);

    async Task Load(string name)
    {
        _picture = SystemController.ResourceManager.LoadCachedResource<Sprite>(name);
        await _picture.Task;
        if (!Exists) return;
        if (_picture.Result() is { } picture) _icon.Sprite = picture;
        else Node.Destroy();
    }
}
