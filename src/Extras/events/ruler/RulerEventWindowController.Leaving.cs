/*
 * Carries out the player's choice to claim, play on or close. Both button handlers first pass
 * TryLeave, which locks the window and ends the introduction, and then PauseAfterEnd, which tells
 * whether the time is up. Rewards are paid through the event before Open plays the bursts, so
 * closing the game during the animation does not decide whether they are given. ShowBubbles runs
 * as a routine and stops by itself once _isLeaving is set.
 */
using System.Collections;
using core;
using engine.tasks;
using engine.tweens;
using level;
using views.kit.recipes;

namespace events.ruler;

/// <summary>The actions of the buttons. Rewards are given before their pinata bursts.</summary>
partial class RulerEventWindowController
{
    const float BetweenPinatas = 0.05f, BubbleTime = 0.9f;

    /// <summary>
    /// Set by the first burst; the window then fades out where it would otherwise use the normal
    /// hide animation.
    /// </summary>
    bool _hasBurst;

    protected override void MakeHideAnimation(Sequence sequence)
    {
        if (_hasBurst && CanvasGroup != null) ReadyToUseAnimations.AnimateFadeOutHide(sequence, CanvasGroup);
        else base.MakeHideAnimation(sequence);
    }

    /// <summary>Handles the main button: the next reward, the next level, or the end.</summary>
    async Task ClaimReward()
    {
        if (!TryLeave() || _event is not { } ruler) return;
        bool isOver = PauseAfterEnd(ruler);
        if (ruler.HaveAnyReward())
        {
            Report("claim");
            // The first unpaid mark is also a reached one, because the keys ascend and
            // HaveAnyReward was true. Each press pays one mark.
            int step = ruler.Proto.StepsProto.Keys.First(key => !ruler.IsRewardReceived(key));
            ruler.ReceiveGoalReward(step);
            if (ruler.AllStepsCompleted()) ruler.Complete();
            await Open([step]);
        }
        else if (isOver || ruler.AllStepsCompleted())
        {
            Report("continue");
            Close();
            ruler.Complete();
        }
        else
        {
            Report("play");
            await Features.Get<StartPlayController>().TryStartUsualLevel();
            // The window stays if there is no level to play.
            _isLeaving = LocalLock = false;
        }
    }

    /// <summary>Gives all reached rewards when the player closes the window after the end.</summary>
    async Task CloseWindow()
    {
        if (!TryLeave()) return;
        Report("close");
        if (_event is not { } ruler || !PauseAfterEnd(ruler)) Close();
        else if (!ruler.HaveAnyReward())
        {
            Close();
            ruler.Complete();
        }
        else
        {
            // Collected before paying, since afterwards NeedToReceiveReward is false for these
            // steps and no pinata would burst.
            int[] steps = [.. ruler.Proto.StepsProto.Keys.Where(ruler.NeedToReceiveReward)];
            ruler.ReceiveGoalReward(int.MaxValue);
            // If marks remain out of reach, the event is not ended here. The reward window can
            // lead back to this one, which then has nothing to claim and ends the event when left.
            if (ruler.AllStepsCompleted()) ruler.Complete();
            await Open(steps);
        }
    }

    async Task Open(int[] steps)
    {
        foreach (var pinata in _pinataDictionary.Values) pinata.HideBubble();
        var openings = new List<Task>();
        foreach (int step in steps)
        {
            if (FindPinata(step) is not { } pinata) continue;
            // Bursts overlap: three pinatas start about 0.05 seconds apart, and the window closes
            // after the slowest.
            if (openings.Count > 0) await Wait.Seconds(BetweenPinatas);
            openings.Add(pinata.ShowOpenAnim());
            _hasBurst = true;
        }
        await Task.WhenAll(openings);
        // The window may have gone while the animations were awaited.
        if (Exists) Close();
    }

    bool TryLeave()
    {
        // Refuses a second press while the first is still being handled.
        if (_isLeaving) return false;
        EndIntro();
        return _isLeaving = LocalLock = true;
    }

    /// <returns>Whether the time is up.</returns>
    static bool PauseAfterEnd(RulerEventController ruler)
    {
        if (ruler.GetRemainingTime() > 0) return false;
        // More than a question: a call after the end also sets the pause in the event's data.
        ruler.Data.SetPause(true);
        return true;
    }

    /// <summary>Shows the content of each pinata the first time; after the end, shows what the player has missed.</summary>
    IEnumerator ShowBubbles(RulerEventController ruler)
    {
        // While rewards are waiting, the event does not count as over here, so the bubbles do not
        // show missed content yet.
        bool isOver = ruler.GetRemainingTime() <= 0 && !ruler.HaveAnyReward();
        yield return new Pause(0.3f);
        if (ruler.WindowWasShown && !isOver) yield break;
        RulerEventWindowPinata? last = null;
        foreach (var pinata in _pinataDictionary.Values.Where(static pinata => !pinata.Opened))
        {
            if (_isLeaving) yield break;
            last?.HideBubble();
            pinata.ShowBubble();
            // Reached with the flag set only after the end, so just the first unopened pinata
            // shows what was missed.
            if (ruler.WindowWasShown) yield break;
            pinata.SetBubbleAutoHide(false);
            yield return new Pause(BubbleTime);
            pinata.SetBubbleAutoHide(true);
            last = pinata;
        }
        // Not reached if the player leaves midway, so the remaining bubbles get another chance at
        // the next opening.
        ruler.WindowWasShown = true;
    }
}
