using System.Numerics;
using match3.model;
using model.config;
using sound;
using static match3.model.GameFieldChipData;
using static match3.view.animations.AnimationType;

namespace match3.view;

/// <summary>The movements of a piece.</summary>
partial class ChipViewController
{
    const float TapForce = 0.1f, IceTapForce = 0.05f, TapDuration = 0.3f;
    const int Vibrato = 10;

    /// <summary>Drops onto the new board. Covered pieces are already there.</summary>
    public void Enter(float delay)
    {
        if (_alive && !_covered) _animations.PlayEntrance(delay);
    }

    /// <summary>Jumps for as long as it is on the board. Covered pieces do not move.</summary>
    public void Dance()
    {
        if (_alive && !_covered && !_data.HasProtects) _animations.PlayDance();
    }

    /// <param name="time">Time of the rules at which they decided on the step.</param>
    public void FallTo(in GameFieldFall.Step step, double time, FieldClock clock)
    {
        if (_alive) _animations.PlayFall(step, time, clock);
    }

    public void FallStop(int index, bool bounce)
    {
        if (_alive) _animations.StopFall(index, bounce);
    }

    /// <param name="isLifted">Whether the piece passes in front of the other one.</param>
    public void SwapTo(Vector3 position, float duration, bool isLifted)
    {
        if (_alive) _animations.PlaySwap(position, duration, isLifted);
    }

    public void ShowFailSwap(GameFieldGeometricUtil.Direction orientation)
    {
        if (_alive) _animations.PlayFailSwap(orientation);
    }

    public void ShuffleTo(Vector3 position)
    {
        if (_alive) _animations.PlayShuffle(position);
    }

    /// <param name="startup">Whether to skip the animation for new pieces.</param>
    public void Show(float delay, bool startup, bool fromGenerator)
    {
        if (!_alive) return;
        (_wasThere, _comesFromGenerator) = (startup, fromGenerator);
        _show.Start(delay);
    }

    public void Hide(float delay)
    {
        if (_alive) _hide.Start(delay);
    }

    public void ShowHitBounceAnimation(float force, float duration, float delay, int vibrato)
    {
        if (!_alive) return;
        _hit = (force, duration, vibrato);
        _hitBounce.Start(delay);
    }

    /// <summary>Pushes the piece if it is light enough, which is true for pieces that a single hit destroys.</summary>
    public void AddImpulse(Vector2 impulse, float delay)
    {
        if (!_alive || _data.HasProtects || GetGrade(_data.GetOriginData()) > 0) return;
        _push = impulse;
        _impulse.Start(delay);
    }

    public void ShowTapAnimation()
    {
        if (_data.ice > 0) ShowHitBounceAnimation(IceTapForce, TapDuration, 0, Vibrato);
        if (_data.ice > 0 || _data.chain > 0)
        {
            SoundManager.Play(_data.ice > 0 ? AudioClipType.IceTap : AudioClipType.ChainTap);
            return;
        }
        if (ChipVariantController is SimpleChipVariantViewController) ShowHitBounceAnimation(TapForce, TapDuration, 0, Vibrato);
        ChipVariantController?.PlayTapSound();
        ChipVariantController?.ShowTapAnimation();
    }

    public void ShowHint()
    {
        if (ChipVariantController is not ColorChipVariantViewController color) return;
        LiftWithGlow(!_data.HasProtects);
        _animations.PlayHint(color.Glow);
    }

    public void ShowSingleHint()
    {
        if (_alive) _animations.PlaySingleHint();
    }

    public void ShowSwapHint(Vector2 direction)
    {
        if (_alive) _animations.PlaySwapHint(direction);
    }

    public void CancelHint()
    {
        LiftWithGlow(false);
        _animations.KillAnimations(MATCH_HINT);
    }

    public void ShowHighlight()
    {
        if (ChipVariantController is not ColorChipVariantViewController color) return;
        LiftWithGlow(!_data.HasProtects);
        _animations.PlayHighlight(color.Glow);
    }

    public void HideHighlight()
    {
        if (_data.type != TYPE.COLOR) return;
        LiftWithGlow(false);
        _animations.KillAnimations(HIGHLIGHT);
    }

    /// <summary>Shows the piece merging with another special.</summary>
    public void ShowSFCombineVFX(float delay)
    {
        if (_alive) ChipVariantController?.ShowSFCombineVFX(delay);
    }

    /// <summary>Plays the special end of an oyster or of the collectible.</summary>
    public void ShowDestroyAnimation(float delay)
    {
        if (_alive && ChipVariantController is OysterChipVariantViewController or MKChipVariantViewController) _variantDestroy.Start(delay);
    }

    /// <summary>Removes the piece from the board after the delay.</summary>
    public void Destroy(float delay, bool needAnimation)
    {
        if (!_alive) return;
        _shrinks = needAnimation;
        _destroy.Start(delay);
    }

    /// <summary>Removes the piece from the board at once.</summary>
    public void ReturnToPoolInstant()
    {
        if (!_alive) return;
        _animations.KillAnimations(ALL, includeFall: true);
        _animations.EndDance();
        StopCalls();
        _alive = _covered = false;
        if (ChipVariantController is { } variant) _pools!.Return(variant);
        ChipVariantController = null;
        _data.SetData(0);
        Node.Scale = _scale.Scale = _body.Scale = Vector2.One;
        _pools!.Return(this);
    }

    void ShowNow()
    {
        if (_comesFromGenerator)
        {
            _generatorMask.Begin(Node.LocalPosition.Y - GameFieldConfig.GAME_FIELD_CELL_SIZE);
            _animations.PlayGeneratorSpawn();
        }
        if (_wasThere) ChipVariantController?.CompleteActivationAnimation();
        ChipVariantController?.SetVisible(true);
    }

    void DestroyNow()
    {
        _animations.KillAnimations(ALL, includeFall: true);
        _dataUpdates.Clear();
        if (_shrinks) _animations.PlayDestroyScale();
        _return.Start(_shrinks ? GameFieldViewConfig.DestroyDuration : 0);
    }

    void StopCalls()
    {
        _dataUpdates.Clear();
        foreach (var call in _calls) call.Stop();
    }

    void Lift(bool isLifted)
    {
        ChipVariantController?.Lift(isLifted);
        _tag.Lift(isLifted);
    }

    void LiftWithGlow(bool isLifted)
    {
        Lift(isLifted);
        ChipVariantController?.LiftGlow(isLifted);
    }
}
