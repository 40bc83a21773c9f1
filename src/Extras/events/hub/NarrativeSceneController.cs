/*
 * Shows the story's current place and prepares its levels. Show enters the event, sets up camera
 * and levels, and loads the picture that NarrativeEventController.FindPlace names before it ends
 * the loading. SetBackground swaps pictures and keeps the name, node and cached resource in step,
 * so that each replaced resource is released. OnUpdate fits the picture to the window.
 */
using System.Numerics;
using core;
using engine.draw;
using engine.scene;
using engine.tasks;
using level;
using model.config;
using scenario;
using sound;
using views;
using views.resources;
using world;

namespace events.hub;

/// <summary>Shows the current place of a story as a picture.</summary>
public sealed class NarrativeSceneController : BaseViewerController, IHaveBackground
{
    const float FadeTime = 1.5f;

    NarrativeEventController? _story;
    Node? _background;
    string _backgroundName = "";
    ICachedResource? _backgroundResource;

    public override async Task Show()
    {
        var (views, cameras) = (SystemController.ViewManager, SystemController.CameraManager);
        // Without a current episode, or during a pause, the player goes to the base scene and
        // _story stays null, which Hide allows for.
        if (Features.Find<NarrativeEventController>() is not { Stage: not null } story || story.OnPause())
        {
            views.Show(ViewManager.BaseMetaScene).Forget();
            return;
        }
        _story = story;
        _story.Enter();
        _story.ReportPlace("show");
        cameras.SwitchCamera(cameras.WorldCameraSettings);
        cameras.MainCamera.HalfHeight = BaseWorldController.CameraSize;
        _story.SetupLevels();
        Features.Get<StartPlayController>().ResetCustomStartLevelChecker();
        await SetBackground(_story.FindPlace(), withAnim: false);
        await SystemController.LoaderController.EndLoad(Scene.Narrative);
        VeilmarkSoundController.EnterMetaScene("letter");
    }

    public override Task Hide()
    {
        _story?.ReportPlace("hide");
        Node.Destroy();
        SystemController.ResourceManager.ReleaseCachedResource(_backgroundResource);
        return Task.CompletedTask;
    }

    /// <summary>Changes the place. Completes when the player sees it.</summary>
    /// <param name="withAnim">Whether to fade out the old picture.</param>
    public async Task SetBackground(string name, bool withAnim)
    {
        if (name == _backgroundName) return;
        var resource = SystemController.ResourceManager.LoadCachedResource<Node>(name);
        // Set before the wait, so a second request for the same place returns at once, and a
        // request for another place makes this one outdated when its load completes.
        _backgroundName = name;
        await resource.Task;
        // The story may have continued or ended in the meantime.
        if (!Exists || name != _backgroundName || resource.Result() is not { } view)
        {
            SystemController.ResourceManager.ReleaseCachedResource(resource);
            return;
        }
        var (old, oldResource) = (_background, _backgroundResource);
        (_background, _backgroundResource) = (view.Clone(Node), resource);
        // The new picture goes behind the old one, so fading the old one out uncovers it. The old
        // resource is released only after that, as its picture is visible until then.
        _background.MoveToBack();
        if (withAnim && old?.Get<WorldSprite>() is { } picture) await picture.TweenAlpha(0, FadeTime).Done;
        old?.Destroy();
        SystemController.ResourceManager.ReleaseCachedResource(oldResource);
    }

    /// <summary>Scales the picture up in windows that are wider than it.</summary>
    protected override void OnUpdate()
    {
        if (_background?.Get<WorldSprite>()?.Sprite is not { } picture) return;
        // Twice the camera size is the visible height, and times the aspect it is the width. If
        // the size were 5 and the aspect 2, the view would be 20 wide: a picture 16 wide is scaled
        // by 1.25, one 25 wide stays at 1.
        _background.Scale = new Vector2(MathF.Max(1, BaseWorldController.CameraSize * 2 * Screen.Aspect / picture.Size.X));
    }
}
