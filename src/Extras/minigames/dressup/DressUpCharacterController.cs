using System.Collections;
using System.Numerics;
using engine;
using engine.animation;
using engine.scene;
using engine.skeletons;
using engine.tasks;
using model.config;
using model.content;
using sound;
using views;

namespace minigames.dressup;

/// <summary>The character to be dressed. It wears one item of each type, and reacts to each with an expression and words.</summary>
public sealed class DressUpCharacterController : BaseViewCoreController
{
    const float VfxTime = 3;

    [Bound] SkeletonView _animation;

    /// <summary>Effects at the place of each new item.</summary>
    [Bound] Dictionary<DressUpSkinType, Node> _dressUpCharacterVFX;

    /// <summary>Origin of its speech bubbles.</summary>
    [Bound] Node _mouth;

    readonly Skin _currentSkin = new("currentSkin");
    readonly Dictionary<DressUpSkinType, Skin> _characterSkins = [];
    TrackEntry? _currentTrack;
    string _idleAnimation = "";
    Routine? _bubbleRoutine;

    static DressUpBubbleComponent? Bubble => SystemController.ViewManager.Show(UiPanel.DressUpBubble) as DressUpBubbleComponent;

    /// <summary>Sets the animation that plays when there is no other one.</summary>
    public void SetIdleAnimation(string animationKey) => _idleAnimation = animationKey;

    /// <summary>Returns the place of an item on the character.</summary>
    public Vector2 GetPlace(DressUpSkinType part) => _dressUpCharacterVFX[part].Position;

    /// <summary>Replaces the items of these types. All others stay.</summary>
    public void ChangeSkin(IReadOnlyDictionary<DressUpSkinType, string> modelSkins)
    {
        foreach (var (part, name) in modelSkins)
        {
            if (_animation.Data?.FindSkin(name) is not { } skin)
            {
                Log.Error($"{Node.Name} has no skin '{name}'");
                continue;
            }
            if (_characterSkins.TryGetValue(part, out var worn)) _currentSkin.Remove(worn);
            _characterSkins[part] = skin;
            _currentSkin.Add(skin);
        }
        _animation.ResetPose();
    }

    public void PlayVfx(IReadOnlyDictionary<DressUpSkinType, string> modelSkins)
    {
        foreach (var part in modelSkins.Keys) Run(Play(_dressUpCharacterVFX[part]));

        static IEnumerator Play(Node effect)
        {
            effect.ActiveSelf = false;
            effect.ActiveSelf = true;
            yield return new Pause(VfxTime);
            effect.ActiveSelf = false;
        }
    }

    /// <summary>Starts an animation. If it does not loop, the idle animation follows.</summary>
    public void ChangeAnimation(string animationKey, bool loop)
    {
        if (_currentTrack?.Name == animationKey) return;
        _currentTrack = _animation.State.Set(0, animationKey, loop);
        if (!loop) _currentTrack.Completed.Add(_ => ChangeAnimation(_idleAnimation, loop: true));
    }

    /// <param name="localKey">Key of a text, or the text itself.</param>
    /// <param name="duration">Seconds until the bubble disappears.</param>
    public void ShowBubble(string localKey, float duration)
    {
        if (Bubble is not { } bubble) return;
        _bubbleRoutine?.Stop();
        _bubbleRoutine = Run(Say());

        IEnumerator Say()
        {
            bubble.Node.Position = _mouth.Position;
            bubble.ShowBubble(localKey);
            yield return new Pause(duration);
            if (bubble.Exists) bubble.HideBubble(withAnimation: true, withSound: true);
        }
    }

    public void HideBubble(bool withAnimation)
    {
        _bubbleRoutine?.Stop();
        Bubble?.HideBubble(withAnimation, withSound: withAnimation);
    }

    /// <summary>Plays a sound, or nothing if the name is unknown.</summary>
    public static void PlaySound(string soundKey)
    {
        if (Enum.TryParse<AudioClipType>(soundKey, out var clip)) SoundManager.Play(clip);
    }

    protected override void OnCreate() => _animation.Skin = _currentSkin;
}
