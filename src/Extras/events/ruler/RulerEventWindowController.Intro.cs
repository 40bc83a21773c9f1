using System.Collections;
using engine.scene;
using engine.tasks;
using engine.tweens;
using tutorial;
using views;
using views.kit.recipes;

namespace events.ruler;

/// <summary>The introduction by a tutorial: the bar and the pinatas appear one by one, and each pinata shows its content. A tap skips the rest.</summary>
partial class RulerEventWindowController : ITutorialWindowTarget, ITutorialActionWindow
{
    const float IntroStart = 0.5f, BarTime = 0.5f, GrowTime = 0.4f, BetweenGrowing = 0.15f, SkipDelay = 0.2f;

    /// <summary>Whether a tutorial has requested the introduction.</summary>
    bool _hasIntro;

    Routine? _intro;
    bool _canSkipIntro;

    /// <summary>Returns the same element for every name.</summary>
    public Node? GetTutorialElement(string elementName) => _pinataDictionary.Values.First().Node;

    /// <param name="parameter">"progressAnimation", before the window opens. The event "progressAnimationComplete" reports the end.</param>
    public Task CustomTutorialAction(string parameter)
    {
        if (parameter != "progressAnimation" || _hasIntro) return Task.CompletedTask;
        _hasIntro = true;
        ReadyToUseAnimations.SetZeroScale(_slider.Node);
        foreach (var pinata in _pinataDictionary.Values)
        {
            pinata.ClickAvailable = false;
            pinata.Vanish();
        }
        _intro = Run(PlayIntro());
        return Task.CompletedTask;
    }

    IEnumerator PlayIntro()
    {
        yield return new Pause(IntroStart);
        _slider.Node.TweenScale(1, BarTime).WithEase(Ease.OutBack);
        yield return new Pause(BarTime);
        foreach (var pinata in _pinataDictionary.Values)
        {
            yield return new Pause(BetweenGrowing);
            pinata.GrowIn(GrowTime);
        }
        _canSkipIntro = true;
        yield return new Pause(SkipDelay);
        SetPinatasClickable();
        if (_event is { } ruler)
        {
            ruler.WindowWasShown = false;
            var bubbles = ShowBubbles(ruler);
            while (bubbles.MoveNext()) yield return bubbles.Current;
        }
        EndIntro();
    }

    /// <summary>Lets a waiting tutorial continue, even if the player has skipped the introduction.</summary>
    void EndIntro()
    {
        if (_intro is not { } intro) return;
        _intro = null;
        intro.Stop();
        SetPinatasClickable();
        TriggerCustomEvent("progressAnimationComplete");
    }

    void SkipIntro()
    {
        if (_intro == null || !_canSkipIntro || !InputManager.GetMouseButtonDown(0)) return;
        foreach (var pinata in _pinataDictionary.Values)
        {
            pinata.HideBubble();
            pinata.SetBubbleAutoHide(true);
        }
        _event?.WindowWasShown = true;
        EndIntro();
    }

    void SetPinatasClickable()
    {
        foreach (var pinata in _pinataDictionary.Values) pinata.ClickAvailable = true;
    }
}
