using System.Globalization;
using engine.animation.elements;
using engine.draw;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using model.config;
using sound;
using views;

namespace events.skill;

/// <summary>A floor of the tower. Its light goes on when the player arrives. Some floors have a flag or a chest.</summary>
public sealed class SkillEventFloor : BaseViewCoreController
{
    const float LightTime = 0.3f, TrembleTime = 0.55f;

    [Bound] Image _wall;
    [Bound] CanvasGroup _light;
    [Bound] Label? _number;
    [Bound] SkillEventCheckPoint? _checkPoint;
    [Bound] Button _chest;
    [Bound] Node _closed, _opened, _shine, _claim;

    /// <summary>Whether the chest still shows its rewards after the player has taken them.</summary>
    [Bound] bool _answersWhenOpen;

    /// <summary>Positions for the bubble with the chest's content.</summary>
    [field: Bound] public Node AboveChest { get; private set; } = null!;
    [field: Bound] public Node BelowChest { get; private set; } = null!;

    /// <summary>Position of the climbing character.</summary>
    [field: Bound] public Node Ledge { get; private set; } = null!;

    public int Level { get; private set; }
    public bool IsLit { get; private set; }

    /// <param name="look">The wall; null if there is only one.</param>
    public void Init(SkillEventController tower, int level, Sprite? look, bool isLit, Action<SkillEventFloor> onChest)
    {
        Level = level;
        IsLit = isLit;
        _light.Alpha = isLit ? 1 : 0;
        if (look != null) _wall.Sprite = look;
        _number?.Text = (level + 1).ToString(CultureInfo.InvariantCulture);
        _checkPoint?.Node.ActiveSelf = tower.Proto.Levels[level].IsCheckPoint;
        _checkPoint?.SetOpened(isLit);
        var reward = tower.GetReward(level);
        bool isOpen = tower.IsLevelRewardClaimed(level);
        _chest.Node.ActiveSelf = reward != null;
        (_closed.ActiveSelf, _opened.ActiveSelf) = (!isOpen, isOpen);
        SetClaimable(isLit && !isOpen && reward != null);
        if (!isOpen || _answersWhenOpen) _chest.Clicked.Add(() => onChest(this));
    }

    public void OpenCheckPoint() => _checkPoint?.Open();

    /// <summary>Switches the light when the player arrives, or falls past.</summary>
    public void SetLit(bool isLit, bool canClaim)
    {
        IsLit = isLit;
        _light.TweenAlpha(isLit ? 1 : 0, LightTime);
        SetClaimable(canClaim);
        SoundManager.Play(isLit ? AudioClipType.Skill_EV_open_door : AudioClipType.Skill_EV_close_door);
    }

    /// <summary>Lets the chest tremble before it opens.</summary>
    public Tween Tremble()
    {
        _claim.ActiveSelf = false;
        SoundManager.Play(AudioClipType.Skill_EV_open_chest);
        return new Sequence().WithTarget(this)
            .Insert(0, _closed.PunchAngle(9, TrembleTime, vibrato: 9))
            .Insert(0, _closed.TweenScale(1.2f, TrembleTime).WithEase(Ease.InQuad));
    }

    void SetClaimable(bool isClaimable)
    {
        (_shine.ActiveSelf, _claim.ActiveSelf) = (isClaimable, isClaimable);
        if (_closed.Get<ClipPlayer>() is { } hop) hop.Enabled = isClaimable;
    }
}
