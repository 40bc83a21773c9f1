using System.Globalization;
using analytics;
using core;
using engine;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using level;
using level.kinds;
using model.config;
using model.events.local;
using sound;
using views;

namespace events.startboosters;

/// <summary>
/// The chests next to the window before a level, with the current number of wins and the content of the next chest. Announces the event a few levels
/// before it starts.
/// </summary>
public sealed class StartMatch3StartBoostersController : BaseUIController, IMayStayAway
{
    /// <summary>Preference with the number of open chests that the player last saw.</summary>
    const string LevelChestName = "LevelChestName";

    const float OpenDelay = 0.4f, OpenStep = 0.2f, PunchTime = 0.45f;

    [Bound] Button _helpButton;
    [Bound] List<StreakChest> _chests;
    [Bound] Label _comingSoon;
    /// <summary>Shown before the event has started.</summary>
    [Bound] Node _later;

    static StartBoostersEventController? Event => Features.Find<StartBoostersEventController>();
    static StartBoostersEventModel? Model => LocalEventsController.GetEventProtoByType<StartBoostersEventModel>(LocalEventType.StartBoosters);

    /// <summary>Whether the event is active or about to start.</summary>
    public bool CanShow => LevelKind.Current.HasEvents
        && (Event is { } running
            ? !running.OnPause()
            : Model is { Conditions: { } needed } model && SystemController.User.MaxCompletedMatch3Level < needed.CompletedLevel
                && SystemController.User.MaxCompletedMatch3Level + 1 >= model.MinLevelForEventPreview);

    protected override void PrepareLinks()
    {
        string promise = Event != null
            ? ""
            : string.Format(ScriptLocalization.StartBoosterEvent_tooltip.Replace("{x}", $"{Model?.Conditions?.CompletedLevel + 1}"), "<b>", "</b>");
        _later.ActiveSelf = Event == null;
        _comingSoon.Text = string.Format(
            CultureInfo.InvariantCulture, LocalizationManager.GetTranslation("icon_announce"), Model?.Conditions?.CompletedLevel + 1);
        _helpButton.Clicked.Add(() =>
        {
            if (Event is { } running) running.SendStatistic("event_start_boosters_pre_start", "click");
            else StatisticController.SendActionsEvent("announcement_icon", "click", "StartBoosters");
            SystemController.ViewManager.Show<StartBoostersEventWindowController, string>(Window.StartBoostersEvent, promise, withHideCurrent: true);
        });
    }

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        int steps = Event?.GetCompletedSteps() ?? 0, seen = Math.Clamp(Engine.Current.Preferences.GetInt(LevelChestName), 0, _chests.Count);
        ShowChests(seen);
        // Open or close one chest at a time.
        for (int i = 0; i < Math.Abs(steps - seen); i++)
        {
            int open = steps > seen ? seen + i + 1 : seen - i - 1;
            double time = OpenDelay + i * OpenStep;
            sequence.InsertCall(time, () =>
            {
                ShowChests(open);
                SoundManager.Play(AudioClipType.mg_puzzle_put);
            });
            sequence.Insert(time, _chests[Math.Max(open, open - Math.Sign(steps - seen)) - 1].Node.PunchScale(new(0.25f), PunchTime, vibrato: 2));
        }
        Engine.Current.Preferences.Set(LevelChestName, steps);
    }

    void ShowChests(int completedSteps)
    {
        foreach (var (i, chest) in _chests.Index()) chest.Init(i + 1, completedSteps);
    }
}
