/*
 * Draws one participant and adds their jumps to a sequence owned by the caller. Init must come
 * first, since it sets the player that DieJump checks for the size. JumpWithLanding and DieJump
 * both build on Jump, which returns the time of arrival, and they place their own landing or
 * sinking steps relative to it. At the splash, Dip gives the icon its own material, and from then
 * on OnUpdate keeps the lava line in that material up to date.
 */
using System.Numerics;
using engine.draw;
using engine.scene;
using engine.tweens;
using model.config;
using model.user;
using sound;
using views;
using views.kit.frames;
using views.kit.recipes;

namespace events.battleroyal;

/// <summary>The picture of a participant, which jumps from rock to rock or into the lava.</summary>
public sealed class PlayerIconBR : BaseViewCoreController
{
    const float AppearTime = 1, CrouchTime = 0.3f, TakeOff = 0.25f, FlightTime = 0.5f, Tilt = 15, PopTime = 0.1f;

    /// <summary>Scale of the player's own picture, also in the lava.</summary>
    const float OwnSize = 1.6f;

    /// <summary>Height of the jump above the higher of both positions.</summary>
    const float JumpHeight = 90;

    /// <summary>
    /// Squashing, tilting and bobbing act on this inner node, while the outer Node travels and
    /// takes the final size, so both kinds of movement can overlap.
    /// </summary>
    [Bound] Node _content;
    [Bound] ProfileFramePresenter _framePresenter;
    [Bound] SortingGroup _sortingGroup;

    /// <summary>Hides what is below the surface.</summary>
    [Bound] Material _lavaMaterial;

    /// <summary>Parent of the icon in the lava; null while it is not there.</summary>
    Node? _surface;

    public LeaderboardPlayer Player { get; private set; } = new();

    public void Init(LeaderboardPlayer player, int sortingOrder)
    {
        Player = player;
        _sortingGroup.SortingOrder = sortingOrder;
        // The player's own frame and skill level come from the local profile instead of the
        // leaderboard entry; the others use the entry, with a golden frame for HasBp.
        _framePresenter.ChangeFrame(player.God ? SystemController.User.userProfile.GetUserFrame() : player.HasBp ? UserFrame.Golden : UserFrame.Default);
        _framePresenter.ChangeSkillLevel(player.God ? SystemController.User.newEvents.SkillLevel : player.SkillLevel);
        _framePresenter.ProfileImage.Sprite = SystemController.ResourceManager.GetSpritePlayerIconByName(player.PlayerIcon ?? "", ResourceGroup.profile_icons);
    }

    public void ShowAnimation()
    {
        foreach (var picture in _content.AllBelow<Graphic>()) picture.TweenAlpha(1, AppearTime).From(0);
    }

    /// <summary>Crouches, jumps to the position and lands.</summary>
    public void JumpWithLanding(Node point, Sequence sequence, double start)
    {
        // The stretch starts just before the landing and the squash just after it, while the tilt
        // from the flight returns to 0.
        double landing = Jump(point, sequence, start, size: 1);
        sequence.Insert(landing - 0.05, _content.TweenScale(new Vector2(0.8f, 1.2f), PopTime))
            .Insert(landing + 0.05, ReadyToUseAnimations.DoBounceInSequence(_content, new Vector2(1.15f, 0.85f), toPeakDuration: PopTime))
            .Insert(landing, _content.TweenAngle(0, PopTime * 2))
            .InsertCall(landing, static () => SoundManager.Play(AudioClipType.mg_puzzle_put));
    }

    /// <summary>Misses the next rock, floats briefly and sinks.</summary>
    /// <param name="sortingOrder">Drawing order in the lava.</param>
    public void DieJump(DiePointBR point, Sequence sequence, double start, int sortingOrder)
    {
        // Only the player's own picture grows on the way into the lava; the others end at scale 1.
        double splash = Jump(point.Node, sequence, start, Player.God ? OwnSize : 1);
        sequence
            .InsertCall(start, () => _sortingGroup.SortingOrder = sortingOrder)
            .InsertCall(splash, () =>
            {
                // The icon, the divider and the effect take three neighbouring orders. The scene
                // passes 20, 17 and 14 for successive fallers, so their layers do not mix.
                point.ActivateVfx(sortingOrder + 2);
                point.ActivateDivider(sortingOrder + 1);
                SoundManager.Play(AudioClipType.water_splash);
                Dip(point.Node);
            })
            .Insert(splash, Float(-46, 0.1f)).Insert(splash, _content.TweenScale(new Vector2(1, 0.9f), 0.2f))
            .Insert(splash + 0.1, Float(10, 0.5f)).Insert(splash + 0.15, _content.TweenScale(1, 0.2f))
            .Insert(splash + 0.3, _content.TweenAngle(-10, 0.3f))
            .Insert(splash + 0.6, Float(-8, 0.3f)).Insert(splash + 0.6, _content.TweenAngle(5, 0.5f))
            .Insert(splash + 0.9, Float(0, 0.3f))
            .InsertCall(splash + 1.1, static () => SoundManager.Play(AudioClipType.bubbles))
            .Insert(splash + 1.1, _content.TweenAngle(-16, 2.4f).WithEase(Ease.Linear))
            .Insert(splash + 1.4, Float(-150, 2).WithEase(Ease.InQuad))
            .InsertCall(splash + 2.8, point.DeactivateDivider)
            .InsertCall(splash + 5, point.DeactivateVfx);
    }

    protected override void OnUpdate()
    {
        // The surface can move with its row, so its height is passed on in each frame. Before the
        // splash, or once the point is gone, nothing is written.
        if (_surface is { Exists: true }) _lavaMaterial.Set("_Pos", _surface.Position.Y);
    }

    /// <returns>Seconds until the arrival.</returns>
    double Jump(Node point, Sequence sequence, double start, float size)
    {
        // The crouch lasts slightly longer than the wait for take-off, so it runs into the flight.
        // A jump with start 1 leaves at 1.25 and arrives at 1.75.
        double flight = start + TakeOff;
        float side = 1;
        sequence.Insert(start, _content.TweenScale(new Vector2(1.2f, 0.8f), CrouchTime))
            .InsertCall(flight, () =>
            {
                // Move to the new parent now, because it may move during the jump.
                Node.SetParent(point);
                // After the change of parent, the position is relative to the target, so a
                // positive X means that the icon comes from the right. The sign decides which way
                // it tilts.
                side = Node.LocalPosition.X > 0 ? 1 : -1;
                _content.TweenAngle(side * Tilt, FlightTime / 2).WithEase(Ease.Linear);
            })
            .Insert(flight, ReadyToUseAnimations.DoBounceInSequence(_content, new Vector2(0.8f, 1.2f), toPeakDuration: PopTime))
            .Insert(
                flight,
                Node.Follow(static from => TweenPath.Through(from, new Vector2(from.X / 2, Math.Max(from.Y, 0) + JumpHeight), Vector2.Zero), FlightTime)
                    .WithEase(Ease.Linear))
            .Insert(flight, Node.TweenScale(size, FlightTime).WithEase(Ease.Linear));
        return flight + FlightTime;
    }

    /// <summary>
    /// Heights are positions relative to the icon's node, not steps: -46 dips, 10 bobs up, 0 is
    /// level, and -150 pulls the picture under.
    /// </summary>
    ValueTween<Vector2> Float(float height, float duration) => _content.TweenLocal(new Vector2(0, height), duration).WithEase(Ease.Linear);

    void Dip(Node surface)
    {
        _surface = surface;
        // Each icon needs its own copy, because fallers sink at different points and a shared
        // material could hold only one _Pos.
        _lavaMaterial = _lavaMaterial.Copy();
        foreach (var picture in _content.AllBelow<Graphic>()) picture.Material = _lavaMaterial;
    }
}
