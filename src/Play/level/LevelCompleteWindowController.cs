using System.Globalization;
using core;
using engine;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.ui.controls;
using model.config;
using views;

namespace level;

/// <summary>Shows the reward of a won level and the way back, without a celebration.</summary>
public sealed class LevelCompleteWindowController : BaseUIController
{
    /// <summary>The coin among the pictures in texts.</summary>
    const string Coin = " <size=80%><sprite=2>";

    [Bound] Button _closeButton, _okButton;
    [Bound] Label _reward;

    protected override void PrepareLinks()
    {
        foreach (var button in new[] { _closeButton, _okButton })
            button.Clicked.Add(static () => Features.Get<StartPlayController>().LeaveLevel(Window.LevelComplete).Forget());
        if (SystemController.User.LevelData?.winReward is not { } reward) return;
        if (reward.rewards.Count != 1) Log.Error(reward.rewards.Count > 1 ? "There is more than one reward." : "There is no reward.");
        _reward.Text = reward.rewards is [var first, ..] ? first.Value.ToString(CultureInfo.InvariantCulture) + Coin : "";
    }
}
