using System.Numerics;
using engine;
using engine.draw;
using engine.scene;
using engine.skeletons;
using engine.tweens;
using engine.ui;
using views;
using views.resources;

namespace scenario;

/// <summary>A character in a dialogue, with fading between emotions.</summary>
public sealed class DialogParticipantImage : BaseViewCoreController
{
    const float ChangeTime = 0.3f, MoodTime = 0.15f, MoveTime = 0.5f, EntryDistance = 400;

    /// <summary>Animation tracks of the mouth and the eyes, in addition to the body's.</summary>
    const int MouthTrack = 1, EyesTrack = 2;

    /// <summary>The current picture, and the next one while it fades in.</summary>
    [Bound] CanvasGroup _imageF, _imageS;

    readonly List<ICachedResource> _cachedResources = [];
    Node? _image;
    Color _currentColor = Color.White;
    Sequence? _crossFadeSequence;
    Tween? _moving;

    /// <summary>Name of the view that is shown, or about to be.</summary>
    public string Emotion { get; private set; } = "";

    public async Task SetImage(string id)
    {
        var picture = await Load(id);
        if (Exists && Emotion == id) _image = picture?.Clone(_imageF.Node);
    }

    public async Task CrossFade(string id)
    {
        _crossFadeSequence?.Complete();
        var picture = await Load(id);
        if (!Exists || Emotion != id) return;
        var next = picture?.Clone(_imageS.Node);
        if (TakeMood(next)) return;
        foreach (var part in _imageS.Node.AllBelow<IColored>(withInactive: true)) part.Color = _currentColor;
        _crossFadeSequence = new Sequence().WithTarget(this)
            .Insert(0, _imageF.TweenAlpha(0, ChangeTime))
            .Insert(0, _imageS.TweenAlpha(1, ChangeTime).From(0))
            .OnComplete(() =>
            {
                _image?.Destroy();
                _image = next;
                next?.SetParent(_imageF.Node, keepWorldPlace: false);
                _imageF.Alpha = 1;
            });
    }

    /// <summary>Starts or stops moving the mouth.</summary>
    public void Speak(bool speaks)
    {
        if (FindCharacter(_image) is not { } character) return;
        if (speaks) character.State.Set(MouthTrack, "speak", loops: true);
        else character.State[MouthTrack].Clear();
    }

    /// <summary>Slides in from the side.</summary>
    /// <param name="direction">1 on the left, -1 on the right.</param>
    public Task ShowMove(int direction, Vector2 position) =>
        Move(Node.TweenAnchoredX(position.X, ChangeTime).From(direction * -EntryDistance)).Done;

    /// <summary>Moves to another position when characters come or go.</summary>
    public void ChangePosition(Node place)
    {
        if (Vector2.DistanceSquared(Node.AnchoredPosition, place.AnchoredPosition) < 1e-10f) return;
        Move(new Sequence().WithTarget(this).Join(Node.TweenAnchored(place.AnchoredPosition, MoveTime)).Join(Node.TweenSize(place.Size, MoveTime)));
    }

    public void ChangeColor(Color color)
    {
        _currentColor = color;
        foreach (var part in Node.AllBelow<IColored>(withInactive: true)) part.TweenColor(color, ChangeTime);
    }

    /// <summary>Turns the character around without an animation.</summary>
    public void ChangeScale(Vector2 scale)
    {
        if (scale.X * Node.Scale.X <= 0) Node.Scale = Node.Scale with { X = scale.X };
        Node.TweenScale(scale, ChangeTime);
    }

    /// <summary>Lets the character fade out, and removes it.</summary>
    public async Task Hide()
    {
        _crossFadeSequence?.Complete();
        await _imageF.TweenAlpha(0, ChangeTime).From(1).Done;
        Node.Destroy();
    }

    protected override void OnDestroy() => SystemController.ResourceManager.ReleaseCachedResources(_cachedResources);

    static SkeletonView? FindCharacter(Node? view) => view?.Get<SkeletonView>();

    /// <summary>
    /// Changes the emotion without fading, if the view is of the same character: only the animation changes, and the face during a blink.
    /// </summary>
    bool TakeMood(Node? next)
    {
        if (FindCharacter(_image) is not { } now || FindCharacter(next) is not { } then || now.Data != then.Data
            || _image!.Children.Count + next!.Children.Count > 0) return false;
        now.State.Set(EyesTrack, "change", loops: true, mix: 0);
        now.State.Set(0, then.Animation, loops: true, mix: MoodTime);
        new Sequence().WithTarget(this).InsertCall(MoodTime, () => now.State[EyesTrack].Clear());
        next.Destroy();
        return true;
    }

    async Task<Node?> Load(string id)
    {
        Emotion = id;
        var resource = SystemController.ResourceManager.LoadCachedResource<Node>(id);
        _cachedResources.Add(resource);
        await resource.Task;
        return resource.Result();
    }

    Tween Move(Tween tween)
    {
        _moving?.Kill();
        return _moving = tween;
    }
}
