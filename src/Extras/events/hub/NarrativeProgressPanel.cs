using System.Numerics;
using engine.scene;
using engine.tweens;
using model.config;
using model.events.hub;
using views;
using views.kit.progress;

namespace events.hub;

/// <summary>Progress of the episode, with a present at every scene that has a reward.</summary>
public sealed class NarrativeProgressPanel : BaseViewCoreController
{
    /// <summary>Share of the bar that a present covers on each side of its centre.</summary>
    const float Offset = 0.07f, LastOffset = 0.091f;

    /// <summary>Seconds before the first present opens its bubble, between two of them, and for which a bubble stays.</summary>
    const float FirstBubble = 1, BetweenBubbles = 1, BubbleTime = 0.8f;

    /// <summary>The episode whose presents were last shown in this run of the game.</summary>
    static readonly PerGame<string> PresentedStage = new(static () => "");

    [Bound] SliderWithOffsets _progressSlider;
    [Bound] NarrativePresentPresenter _presentPrefab;
    [Bound] Node _rewardsParent;

    readonly List<NarrativePresentPresenter> _presenters = [];
    bool _needShowTooltip;

    public void Init(NarrativeEventStage stage, int playedSteps)
    {
        _needShowTooltip = PresentedStage.Value != stage.Id;
        PresentedStage.Value = stage.Id;
        var offsets = new List<Vector3>();
        int count = stage.GetMaxStep();
        for (int i = 0; i < count; i++)
        {
            if (stage.Steps[i] is not { RewardModel: { } reward, ShowRewardInProgressbar: true }) continue;
            bool isLast = i + 1 == count;
            var present = _presentPrefab.Node.Clone(_rewardsParent).Require<NarrativePresentPresenter>();
            present.Node.AnchoredPosition = new Vector2(_rewardsParent.Size.X / count * (i + 1), 0);
            present.Init(reward, isRewardReceived: i < playedSteps, isLast);
            _presenters.Add(present);
            offsets.Add(new Vector3((i + 1f) / count, isLast ? LastOffset : Offset, isLast ? LastOffset : Offset));
        }
        _progressSlider.SetOffsets(offsets);
        _progressSlider.Value = (float)playedSteps / count;
    }

    /// <summary>Shows the content of each present in turn, once. The last bubble stays until the next tap.</summary>
    public void PresentRewards(Sequence sequence)
    {
        if (!_needShowTooltip) return;
        for (int i = 0; i < _presenters.Count; i++)
        {
            var present = _presenters[i];
            sequence.InsertCall(FirstBubble + BetweenBubbles * i, present.ShowBubble);
            if (i + 1 < _presenters.Count) sequence.InsertCall(FirstBubble + BetweenBubbles * i + BubbleTime, present.HideBubble);
        }
    }
}
