/*
 * Lists the reward of each solved question, hands the total to the reward controller and reveals
 * the result step by step. GiveReward does the filling and paying first and then calls Reveal,
 * which builds one sequence out of FadeIn steps. OnUpdate shares two fields with it: a tap
 * completes _animSequence until that sequence's end sets _tapToClose, after which a tap raises
 * Closed. Skipping the animation therefore does not change what is paid.
 */
using System.Globalization;
using System.Numerics;
using engine;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui;
using model.config;
using model.content;
using rewards;
using sound;
using views;

namespace spares.investigation;

/// <summary>Adds up the rewards of an investigation. The first tap shows everything at once, the next one closes the panel.</summary>
public sealed class CompletionPanel : BaseViewCoreController
{
    const string RewardId = "investigationcompletedrewardmoney";
    const float Step = 0.5f, GlowTime = 0.2f;

    [Bound] RewardPresenter _rewardCellTemplate;
    [Bound] Node _plusSignTemplate, _panelParent, _additionalRewardGlow;
    [Bound] Label _additionalRewardText, _sum;
    [Bound] CanvasGroup _mainObjects, _additionalRewardParent, _resultParent, _tapToContinueParent;
    bool _tapToClose;
    Sequence? _animSequence;

    /// <summary>Raised by a tap after everything is shown. The caller must hide the panel.</summary>
    public event Action? Closed;

    /// <param name="slots">All questions, solved.</param>
    /// <param name="additionalReward">Always part of the sum, but only shown separately if no answer was wrong.</param>
    /// <param name="gameId">Name of the game in statistics.</param>
    public void GiveReward(IReadOnlyList<SlotPresenter> slots, MoneyRewardItem additionalReward, RewardController rewards, string gameId)
    {
        Node.ActiveSelf = true;
        foreach (var (index, slot) in slots.Index())
        {
            // A sign precedes each cell but the first, so three questions give two signs. Signs
            // and cells share a parent, so they must be created in this alternating order.
            if (index > 0) _plusSignTemplate.Clone(_panelParent).ActiveSelf = true;
            // Each slot must already have its reward, which is also read for the sum below.
            _rewardCellTemplate.Clone(_panelParent, slot.AnswerSprite, slot.Reward!);
        }
        // An empty list would also count as perfect, and the sum would be the additional reward
        // alone.
        bool isPerfect = slots.All(static slot => slot.Attempts == 0);
        int sum = slots.Sum(static slot => slot.Reward!.Value) + additionalReward.Value;
        _sum.Text = sum.ToString(CultureInfo.InvariantCulture);
        _additionalRewardText.Text = additionalReward.Value.ToString(CultureInfo.InvariantCulture);
        _additionalRewardParent.Node.ActiveSelf = isPerfect;
        // The total is paid as a single amount of coins; the cells and labels above are only for
        // display.
        rewards.ApplyReward(
            new RewardWindowParameter
            {
                RewardModel = new RewardModel { id = RewardId, rewards = [MoneyRewardItem.OfCoins(sum)] },
                StartDelay = 0.5f, RewardSource = RewardSource.MINIGAME_REWARD,
            },
            needWindow: true, new RewardStatisticData("investigation", gameId));
        Reveal(isPerfect);
    }

    protected override void OnUpdate()
    {
        if (!InputManager.GetMouseButtonDown(0)) return;
        // Before GiveReward has run there is no sequence, and a tap does nothing.
        if (_tapToClose) Closed.Tell();
        else _animSequence?.Complete();
    }

    void Reveal(bool isPerfect)
    {
        // Reset for each reveal, or the first tap on a panel shown again would close it instead of
        // skipping the animation.
        _tapToClose = false;
        _animSequence = new Sequence().WithTarget(this);
        FadeIn(Node.Require<CanvasGroup>(), withSound: false);
        FadeIn(_mainObjects, withSound: true);
        if (isPerfect)
        {
            _additionalRewardGlow.Scale = Vector2.Zero;
            FadeIn(_additionalRewardParent, withSound: false);
            _animSequence.Append(_additionalRewardGlow.TweenScale(1, GlowTime));
        }
        FadeIn(_resultParent, withSound: true);
        FadeIn(_tapToContinueParent, withSound: false);
        // Each fade adds 0.5 seconds of waiting and 0.5 of fading, so this comes after 4 seconds,
        // or after 5.2 with the additional reward and its glow.
        _animSequence.OnComplete(() => _tapToClose = true);
    }

    void FadeIn(CanvasGroup group, bool withSound)
    {
        // Runs while the sequence is being built, so every group is already invisible while it
        // waits for its turn.
        group.Alpha = 0;
        _animSequence!.AppendInterval(Step);
        if (withSound) _animSequence.AppendCall(static () => SoundManager.Play(AudioClipType.mg_deductive_reward));
        _animSequence.Append(group.TweenAlpha(1, Step));
    }
}
