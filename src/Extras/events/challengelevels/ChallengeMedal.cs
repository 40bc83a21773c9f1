using System.Globalization;
using engine.scene;
using engine.text;
using model.events.local;
using views;

namespace events.challengelevels;

/// <summary>A challenge of the Town Games: won, lost, next or locked.</summary>
public sealed class ChallengeMedal : BaseViewCoreController
{
    [Bound] Node _won, _lost, _ahead, _next;
    [Bound] Label _number;

    /// <summary>Shows the state of a challenge. Only the total number of wins is known, so won challenges are shown first.</summary>
    /// <param name="isRunning">Whether the next challenge can still be played.</param>
    public void Init(int step, ChallengeLevelsEventData data, bool isRunning)
    {
        (_won.ActiveSelf, _lost.ActiveSelf) = (step < data.winCount, step >= data.winCount && step < data.currentStep);
        (_ahead.ActiveSelf, _next.ActiveSelf) = (step >= data.currentStep, isRunning && step == data.currentStep);
        _number.Text = step < data.currentStep ? "" : (step + 1).ToString(CultureInfo.InvariantCulture);
    }
}
