using engine.draw;
using engine.scene;
using engine.tweens;
using model.config;
using model.content;

namespace battlepass;

/// <summary>The track of a masquerade: a ribbon unrolls along the strip and lights up the numbers that it passes.</summary>
public sealed class BattlePassProgressMasqueradeWindowController : BattlePassProgressWindowController
{
    /// <summary>Starts at the left end of the strip.</summary>
    [Bound] Node _bpProgressBar;

    /// <summary>Covers the premium row until it is bought.</summary>
    [Bound] Node _lockIcon;

    /// <summary>The player picture that comes with the premium track.</summary>
    [Bound] Image _avatarImage;

    protected override string WinReadyEvent => "BattlePassProgressMasqueradeWindowTutorialReady";
    protected override bool CanSkipAnimation => false;

    protected override void PrepareLinks()
    {
        base.PrepareLinks();
        _lockIcon.ActiveSelf = !Pass.HasBoughtPass();
        if (Pass.Model!.bankGood?.RewardModel?.GetReward<UserIconRewardItem>() is { } icon)
            _avatarImage.Sprite = SystemController.ResourceManager.GetSpritePlayerIconByName(icon.iconId, ResourceGroup.profile_icons);
    }

    protected override void OnTrackCreated(float reached) => _bpProgressBar.SizeDelta = _bpProgressBar.SizeDelta with { X = reached };

    protected override void OnMovingOn(Sequence moving, float start, float duration, float way) =>
        moving.Insert(start, _bpProgressBar.TweenSize(_bpProgressBar.Size with { X = _bpProgressBar.Size.X + way }, duration).WithEase(Ease.InOutQuad));

    protected override void OnUpdate()
    {
        base.OnUpdate();
        foreach (var step in ShownSteps) (step as BattlePassMasqueradeProgressStepController)?.LightUpTo(_bpProgressBar.Size.X);
    }
}
