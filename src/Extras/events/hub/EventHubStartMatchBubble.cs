using System.Globalization;
using analytics;
using engine.scene;
using engine.text;
using engine.ui.controls;
using model.config;
using sound;
using views;
using views.kit.bubbles;

namespace events.hub;

/// <summary>Shows before a level how many keys a win at the first attempt gives. A tap explains them.</summary>
public sealed class EventHubStartMatchBubble : BaseViewCoreController
{
    [Bound] Button _button;
    [Bound] Label _count;
    [Bound] TextBubblePresenter _bubblePresenter;

    public void Init(string text, int count)
    {
        _count.Text = string.Create(CultureInfo.InvariantCulture, $"+{count}");
        _bubblePresenter.Init(text, autoHide: true);
        _button.Clicked.Set(() =>
        {
            StatisticController.SendActionsEvent("pre_start", "keys");
            SoundManager.Play(AudioClipType.interface_button);
            _bubblePresenter.Show();
        });
    }
}
