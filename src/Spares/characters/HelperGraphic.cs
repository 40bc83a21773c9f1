/*
 * Drives one skeleton track from the helper's data. Init picks the skin, starts the first
 * animation and subscribes to the data's two events, whose handlers wait for the given delay
 * before playing anything. Play replaces what is on the track with a single run, while Queue
 * appends a loop, so a reaction runs into idling or holding. Init must come first, since the other
 * reactions read _helper.
 */
using engine;
using engine.input;
using engine.scene;
using engine.skeletons;
using engine.tasks;
using sound;

namespace spares.characters;

/// <summary>The helper of a level. Its colour matches the pieces that it collects. When it is almost full, it holds what it will throw.</summary>
public sealed class HelperGraphic : Component, IPointerClick
{
    const float HoldsFrom = 0.7f;

    static readonly string[] Skins = ["green", "red", "violet", "yellow", "blue", "pink"];

    [Bound] SkeletonView _skeletonView;
    [Bound] string _initial, _idle, _win, _collect;
    [Bound] List<ChameleonAnimationParameter> _interactions;

    /// <summary>Animations for each kind of thrown object: taking, holding, putting away and throwing.</summary>
    [Bound] string[] _collectToHold, _holdIdle, _hide, _throw;

    LevelGameFieldPersonageData _helper = null!;

    /// <summary>
    /// The cast prevents integer division: 8 of 10 gives 0.8 and holds, 6 of 10 gives 0.6 and does
    /// not.
    /// </summary>
    bool Holds => (float)_helper.fillValue / _helper.fillCount >= HoldsFrom;

    bool IsBusy => IsInState(_initial) || IsInState(_win);

    public void Init(LevelGameFieldPersonageData helper)
    {
        _helper = helper;
        // Colours count from 1, so 1 selects "green"; 0 would be out of range.
        _skeletonView.SetSkin(Skins[helper.color - 1]);
        Play(_initial);
        AddIdleAnimation();
        helper.PersonageCountChange += delay => Collect(delay).Forget();
        helper.PersonageActivated += delay => ThrowChip(delay).Forget();
    }

    public void Win()
    {
        // A held object is put away before the win loop starts.
        if (IsInState(_holdIdle[_helper.GeneratedTypeIndex]))
        {
            Play(_hide[_helper.GeneratedTypeIndex]);
            Queue(_win);
        }
        else _skeletonView.State.Set(0, _win, loops: true);
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (IsBusy) return;
        var interaction = _interactions[Engine.Current.Random.Next(_interactions.Count)];
        SoundManager.Play(interaction.Sound);
        Play(interaction.Animation);
        AddIdleAnimation();
    }

    async Task Collect(float delay)
    {
        if (IsBusy) return;
        await Wait.Seconds(delay);
        // The component may have been destroyed during the wait.
        if (!Exists) return;
        // A throw that is already playing is not cut off; only the idle loop is queued behind it.
        if (!IsInState(_throw[_helper.GeneratedTypeIndex])) Play(Holds ? _collectToHold[_helper.GeneratedTypeIndex] : _collect);
        AddIdleAnimation();
    }

    async Task ThrowChip(float delay)
    {
        await Wait.Seconds(delay);
        if (!Exists) return;
        Play(_throw[_helper.GeneratedTypeIndex]);
        Queue(_idle);
    }

    bool IsInState(string animation) => _skeletonView.Animation == animation;

    void AddIdleAnimation() => Queue(Holds ? _holdIdle[_helper.GeneratedTypeIndex] : _idle);

    void Play(string animation) => _skeletonView.State.Set(0, animation, loops: false);
    void Queue(string animation) => _skeletonView.State.Add(0, animation, loops: true);
}
