/*
 * Shows one episode as an icon whose look follows from its status. Init sets the look at once,
 * while Unlock animates the step from waiting to active on the same icon. A tap is passed on with
 * the icon itself, and the owner of the list answers by calling SetState on its icons.
 */
using engine.draw;
using engine.scene;
using engine.tweens;
using engine.ui.controls;
using model.config;
using model.events.hub;
using sound;
using views;
using views.kit.recipes;

namespace events.hub;

/// <summary>An episode in the list of a card: its picture once it is announced, with a lock until it is unlocked.</summary>
public sealed class EventHubItemEpisodeController : BaseViewCoreController
{
    const float FadeTime = 0.3f, LockTime = 0.5f;

    [Bound] Button _button;
    [Bound] Image _image, _greyCover, _lock;
    [Bound] Node _checkmark, _question, _selectedBorder;

    public EventStageData EpisodeModel { get; private set; } = null!;

    public event Action<EventHubItemEpisodeController>? OnSelectEpisode;

    public void Init(EventStageData episode)
    {
        EpisodeModel = episode;
        // Locked shows the question mark, Next the picture under a grey cover with a lock,
        // Completed the picture with a checkmark, and Active the plain picture.
        bool isKnown = episode.Status != HubStageStatus.Locked, isWaiting = episode.Status == HubStageStatus.Next;
        if (isKnown) _image.Sprite = _greyCover.Sprite = SystemController.ResourceManager.GetSpriteByName(episode.Image, ResourceGroup.expansion_20_eventhub);
        _image.Node.ActiveSelf = isKnown;
        _greyCover.Node.ActiveSelf = _lock.Node.ActiveSelf = isWaiting;
        _checkmark.ActiveSelf = episode.Status == HubStageStatus.Completed;
        _question.ActiveSelf = !isKnown;
    }

    public void SetState(bool isSelected) => _selectedBorder.ActiveSelf = isSelected;

    /// <summary>Opens the lock and adds the colours.</summary>
    public void Unlock(EventStageData episode)
    {
        // Set before the check below, so that the owner reads the new text and progress even when
        // nothing is animated.
        EpisodeModel = episode;
        // The lock is visible just for a waiting episode; an icon that is already open needs no
        // animation.
        if (!_lock.Node.ActiveSelf) return;
        SoundManager.Play(AudioClipType.gold);
        _lock.Sprite = SystemController.ResourceManager.GetSpriteByName("lock-open", ResourceGroup.gui);
        // The lock bounces first; at 0.5 seconds it rises by 60 and fades together with the grey
        // cover, until 0.8 seconds.
        new Sequence().WithTarget(this)
            .Insert(0, ReadyToUseAnimations.DoBounceInSequence(_lock.Node, new(1.4f)))
            .Insert(LockTime, _lock.Node.TweenBy(new(0, 60), FadeTime))
            .Insert(LockTime, _lock.TweenAlpha(0, FadeTime))
            .Insert(LockTime, _greyCover.TweenAlpha(0, FadeTime));
    }

    protected override void OnCreate() => _button.Clicked.Add(() => OnSelectEpisode?.Invoke(this));
}
