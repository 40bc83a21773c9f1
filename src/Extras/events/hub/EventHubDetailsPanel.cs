/*
 * Lists the episodes of one event as icons and shows the text and progress of the selected one.
 * CreateIcons must run before UpdateEpisodes, which matches the existing icons with new data by
 * position. Taps arrive in Choose through OnSelectEpisode, and each selection ends in SetSelected.
 */
using core;
using engine.scene;
using engine.text;
using engine.ui.controls;
using model.config;
using model.events.hub;
using sound;
using views;

namespace events.hub;

/// <summary>The episodes of an event, with a description of the selected one.</summary>
public sealed class EventHubDetailsPanel : BaseViewCoreController
{
    /// <summary>Includes places for episodes that do not exist yet.</summary>
    const int ShownEpisodes = 8;

    [Bound] Label _detailsTitle, _detailsDescription;
    [Bound] Slider _progressBar;
    [Bound] Node _episodesContainer;
    [Bound] EventHubItemEpisodeController _episodePrefab;

    readonly List<EventHubItemEpisodeController> _episodes = [];

    /// <summary>
    /// The latest card, kept for the report in Choose.
    /// </summary>
    HubData? _card;

    public void CreateIcons(HubData card)
    {
        _card = card;
        foreach (var icon in _episodes) icon.Node.Destroy();
        _episodes.Clear();
        bool isOver = card.EventStages.TrueForAll(static episode => episode.Status == HubStageStatus.Completed);
        string promise = isOver ? ScriptLocalization.EventHub_AllEpisodesComplete : ScriptLocalization.EventHub_Episode_Locked;
        // Fills the list up to ShownEpisodes: with 5 episodes, numbers 6, 7 and 8 are added; with
        // 8 or more, none.
        var coming = Enumerable.Range(1, ShownEpisodes).Skip(card.EventStages.Count)
            .Select(number => new EventStageData($"{ScriptLocalization.EventHub_General_Episode} {number}", "", promise, HubStageStatus.Locked, 0));
        foreach (var episode in card.EventStages.Concat(coming))
        {
            var icon = _episodePrefab.Node.Clone(_episodesContainer).Require<EventHubItemEpisodeController>();
            icon.Init(episode);
            icon.OnSelectEpisode += Choose;
            _episodes.Add(icon);
        }
        // After the last episode Stage equals the number of episodes, so the index is capped to
        // select the last existing one and not a filler. The card needs at least one episode.
        SetSelected(_episodes[Math.Min(card.Stage, card.EventStages.Count - 1)]);
    }

    /// <summary>Updates the list after an episode was unlocked.</summary>
    public void UpdateEpisodes(HubData card)
    {
        _card = card;
        // Zip stops at the shorter list, which leaves the filler icons untouched. If no episode is
        // active, for example while packs are missing, the selection stays as it is.
        foreach (var (icon, episode) in _episodes.Zip(card.EventStages))
            if (episode.Status == HubStageStatus.Active)
            {
                icon.Unlock(episode);
                SetSelected(icon);
            }
    }

    void Choose(EventHubItemEpisodeController chosen)
    {
        SoundManager.Play(AudioClipType.interface_button);
        HubEventsController.Report(_card, "choose", detail: chosen.EpisodeModel.Status.ToString());
        SetSelected(chosen);
    }

    void SetSelected(EventHubItemEpisodeController chosen)
    {
        var episode = chosen.EpisodeModel;
        (_detailsTitle.Text, _detailsDescription.Text) = (episode.Name, episode.Description);
        // Progress is in percent, the slider takes a share: 45 becomes 0.45.
        _progressBar.Value = episode.Progress / 100;
        foreach (var icon in _episodes) icon.SetState(icon == chosen);
    }
}
