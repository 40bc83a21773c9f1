/*
 * Plays a scripted greeting between two skeleton characters, then lets buttons control both. The
 * greeting is a routine that starts on the first frame, and a click on a button stops it before
 * playing that button's animation. Both paths go through Play, which also decides what follows an
 * animation.
 */
using System.Collections;
using engine.scene;
using engine.skeletons;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui.controls;

namespace gallery.pages;

/// <summary>Two characters that arrive, greet each other and then follow commands.</summary>
sealed class CharactersPage : Component
{
    [Bound] SkeletonView _parrot, _hedgehog;
    [Bound] Node _speech;
    [Bound] Label _words;
    /// <summary>
    /// The keys are animation names and are passed to Play as they are, so both skeletons need an
    /// animation for each key.
    /// </summary>
    [Bound] Dictionary<string, Button> _moves;

    public static void Build(Node page) => GameViews.Show(page, "CharactersPage");

    protected override void OnFirstFrame()
    {
        foreach (var (animation, button) in _moves)
            button.Clicked.Add(() =>
            {
                // Without this, later steps of the greeting would replace the chosen animation.
                // The speech is hidden too, as the stopped routine can no longer do it.
                StopRoutines();
                _speech.ActiveSelf = false;
                Play(_parrot, animation);
                Play(_hedgehog, animation);
            });
        Run(Greet());
    }

    IEnumerator Greet()
    {
        Play(_parrot, "in+animation");
        _hedgehog.Alpha = 0;
        yield return new Pause(1);
        _hedgehog.Alpha = 1;
        Play(_hedgehog, "in+animation");
        yield return new Pause(1.5f);
        Play(_parrot, "wave");
        yield return new Pause(0.7f);
        Play(_hedgehog, "wave");
        yield return new Pause(2);
        Play(_parrot, "talk");
        Say("Apples again? Lovely!");
        yield return new Pause(2.6f);
        _speech.ActiveSelf = false;
        Play(_hedgehog, "happy");
        Play(_parrot, "happy");
    }

    void Say(string words)
    {
        _words.Text = words;
        _speech.ActiveSelf = true;
        // Starts from zero size, so the bubble grows each time it is shown.
        _speech.Scale = default;
        _speech.TweenScale(1, 0.3f).WithEase(Ease.OutBack);
    }

    /// <summary>Plays an animation. If it does not loop, the idle animation follows, unless the character has left.</summary>
    static void Play(SkeletonView character, string animation)
    {
        character.State.Set(0, animation, loops: animation == "sad");
        if (animation is not ("sad" or "out")) character.State.Add(0, "idle", loops: true);
    }
}
