using System.Numerics;
using engine;
using engine.draw;
using engine.scene;
using engine.tweens;
using engine.ui;

namespace views;

/// <summary>The default animation of windows: they pop in, followed by their parts one by one.</summary>
public sealed class BaseWindowView : BaseView
{
    /// <summary>Parts start at this scale, so that windows never look empty.</summary>
    const float PartsScaleFrom = 0.8f;

    /// <summary>How far a guest moves to come out from behind the frame.</summary>
    const float HiddenBehindFrame = 170;

    [Bound] CanvasGroup _canvasGroup;
    [Bound] Node? _content;
    [Bound] List<Node> _leaves = [], _flowers = [];

    /// <summary>Decoration next to the ribbon instead of the leaves, for the windows of an event.</summary>
    [Bound] Sprite? _trim;

    /// <summary>A character who looks out from behind the frame, and the paws that hold on to it; null for none.</summary>
    [Bound] Sprite? _guest, _paws;

    /// <summary>The places for the guest and the paws.</summary>
    [Bound] Image? _corner, _grip;

    protected override void OnCreate()
    {
        if (_trim != null)
            foreach (var leaf in _leaves) leaf.Require<Image>().Sprite = _trim;
        Show(_corner, _guest);
        Show(_grip, _paws);

        static void Show(Image? place, Sprite? sprite)
        {
            if (place == null || sprite == null) return;
            place.Sprite = sprite;
            place.Node.ActiveSelf = true;
        }
    }

    public override void Init()
    {
        _canvasGroup.Alpha = Settings.WIN_SHOW_FADE_FROM;
        Node.Scale = new Vector2(Settings.WIN_SHOW_SCALE_FROM);
    }

    public override Sequence GetShowSequence()
    {
        var sequence = new Sequence()
            .Insert(Settings.WIN_SHOW_FADE_DELAY, _canvasGroup.TweenAlpha(Settings.WIN_SHOW_FADE_TO, Settings.WIN_SHOW_FADE_TIME).WithEase(Settings.WIN_SHOW_FADE_EASE))
            .Insert(Settings.WIN_SHOW_SCALE_DELAY, Node.TweenScale(ViewSettingsTemp.WIN_SHOW_SCALE_MAX, Settings.WIN_SHOW_SCALE_MAX_TIME).WithEase(Ease.OutBack))
            .Insert(Settings.WIN_SHOW_SCALE_MID_DELAY, Node.TweenScale(ViewSettingsTemp.WIN_SHOW_SCALE_MID, Settings.WIN_SHOW_SCALE_MID_TIME))
            .Insert(Settings.WIN_SHOW_SCALE_MAX_DELAY, Node.TweenScale(Settings.WIN_SHOW_SCALE_TO, Settings.WIN_SHOW_SCALE_TIME));
        AddParts(sequence);
        foreach (var leaf in _leaves) Sway(sequence, leaf);
        foreach (var flower in _flowers) Shake(sequence, flower);
        if (_corner is { Node: { ActiveSelf: true } guest }) LookOut(sequence, guest, _grip?.Node);
        return sequence;
    }

    public override Sequence GetHideSequence() => new Sequence()
        .Insert(Settings.WIN_HIDE_FADE_DELAY, _canvasGroup.TweenAlpha(Settings.WIN_HIDE_FADE_TO, Settings.WIN_HIDE_FADE_TIME).WithEase(Settings.WIN_HIDE_FADE_EASE))
        .Insert(Settings.WIN_HIDE_SCALE_DELAY, Node.TweenScale(Settings.WIN_HIDE_SCALE_TO, Settings.WIN_HIDE_SCALE_TIME).WithEase(Settings.WIN_HIDE_SCALE_EASE));

    void AddParts(Sequence sequence)
    {
        float start = Settings.WIN_PARTS_DELAY;
        foreach (var part in _content?.Children ?? [])
        {
            if (!part.ActiveSelf) continue;
            sequence.Insert(start, part.TweenScale(part.Scale, Settings.WIN_PARTS_TIME).From(part.Scale * PartsScaleFrom).WithEase(Ease.OutBack));
            start += Settings.WIN_PARTS_STEP;
        }
    }

    static void Sway(Sequence sequence, Node leaf)
    {
        float time = float.Lerp(Settings.WIN_LEAVES_DURATION_MIN, Settings.WIN_LEAVES_DURATION_MAX, Engine.Current.Random.NextSingle());
        sequence.Insert(Settings.WIN_LEAVES_DELAY, leaf.TweenAngle(leaf.Angle - 10 * Settings.WIN_LEAVES_STRENGTH, time).WithEase(Settings.WIN_LEAVES_EASE));
    }

    /// <summary>First the paws take hold of the frame, then the guest comes out from behind it.</summary>
    static void LookOut(Sequence sequence, Node guest, Node? grip)
    {
        if (grip != null)
            sequence.Insert(Settings.WIN_PARTS_DELAY, grip.TweenScale(grip.Scale, Settings.WIN_PARTS_TIME).From(new Vector2(0, 1)).WithEase(Ease.OutBack));
        float start = Settings.WIN_PARTS_DELAY + Settings.WIN_PARTS_TIME;
        sequence.Insert(start, guest.TweenAnchoredX(guest.AnchoredPosition.X, Settings.WIN_PARTS_TIME * 1.6f).From(guest.AnchoredPosition.X - HiddenBehindFrame).WithEase(Ease.OutBack));
        sequence.Insert(start, guest.TweenAngle(guest.Angle, Settings.WIN_PARTS_TIME * 2).From(0).WithEase(Ease.OutBack));
    }

    static void Shake(Sequence sequence, Node flower)
    {
        sequence.Insert(Settings.WIN_FLOWERS_ROTATION_DELAY, flower.PunchAngle(100 * Settings.WIN_FLOWERS_ROTATION_STRENGTH, Settings.WIN_FLOWERS_ROTATION_DURATION, vibrato: 7));
        sequence.Insert(Settings.WIN_FLOWERS_SCALE_DELAY, flower.PunchScale(new Vector2(Settings.WIN_FLOWERS_SCALE_STRENGTH), Settings.WIN_FLOWERS_SCALE_DURATION, vibrato: 5));
    }
}
