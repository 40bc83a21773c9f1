/*
 * Shows the parts collected towards the next joker card and the number of such cards held. After
 * the first frame CatchUp draws the values the player saw last, queues the animation to the
 * current ones and saves these as seen. A tap opens the joker card window if a card can be bought,
 * and otherwise explains the bar in a bubble.
 */
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using model.config;
using model.user;
using services;
using sound;
using System.Numerics;
using views;
using views.kit.badges;
using views.kit.bubbles;

namespace collectibles;

/// <summary>Progress of parts from duplicates towards the next joker card. Animates changes since it was last seen.</summary>
public sealed class CollectiblesProgress : BaseViewCoreController
{
    const float StartDelay = 0.8f, FillTime = 0.5f;

    [Bound] Slider _slider;
    [Bound] Label _text;
    [Bound] TextBubblePresenter _bubble;
    [Bound] Button _button;
    [Bound] Node _glow, _card;
    [Bound] Notificator _notificator;

    static CollectiblesController Album => Features.Get<CollectiblesController>();
    static CollectiblesData Data => Album.Data;
    static int Price => SystemController.SystemModel.CollectiblesModel.XCardPrice;

    /// <summary>The badge and the bubble are not ready earlier.</summary>
    protected override void OnFirstFrame()
    {
        _bubble.Init(Album.AllCardsCollected()
            ? ScriptLocalization.collect_tooltips_hub_wildcard_all_collected
            : ScriptLocalization.collect_tooltips_hub_progressbar, autoHide: true);
        _button.Clicked.Add(OnTap);
        CatchUp();
    }

    void CatchUp()
    {
        int fresh = Data.AddedNewCardsVisual;
        ShowParts(Data.CollectedXPartsLastVisual);
        // Starts with the count before the new cards. Max keeps it at zero if fewer cards are held
        // than were added: 1 held and 2 added give 0.
        ShowCards(Math.Max(Data.CollectedXCards - fresh, 0));
        var filling = new Sequence().WithTarget(this).AppendInterval(StartDelay);
        // With a price of 10, 8 parts seen and 3 parts now, the bar fills from 8 to 10, the badge
        // changes, the bar empties and fills from 0 to 3. Several new cards still fill it only
        // once, and the badge jumps to the final count.
        if (fresh > 0)
        {
            filling.Append(Fill(Data.CollectedXPartsLastVisual, Price)).AppendCall(() =>
            {
                SoundManager.Play(AudioClipType.star);
                VibrationController.Pulse();
                ShowCards(Data.CollectedXCards);
            });
            filling.Append(_card.PunchScale(new Vector2(0.3f), 0.3f)).AppendCall(() => ShowParts(0));
        }
        int shown = fresh > 0 ? 0 : Data.CollectedXPartsLastVisual;
        if (Data.CollectedXParts != shown) filling.Append(Fill(shown, Data.CollectedXParts));
        // Nothing has changed since the last visit, so there is nothing to save.
        if (fresh == 0 && Data.CollectedXPartsLastVisual == Data.CollectedXParts) return;
        (Data.CollectedXPartsLastVisual, Data.AddedNewCardsVisual) = (Data.CollectedXParts, 0);
        // Saved while the animation is still waiting, so that leaving early does not replay it.
        // Fill received its numbers by value, so resetting the stored ones does not disturb the
        // queued tweens.
        SystemController.UserController.SaveUserData().Forget();
    }

    /// <summary>
    /// The start is the given number and not what the slider shows, so fills can be queued before
    /// the earlier ones have run.
    /// </summary>
    Tween Fill(int from, int to) => To.Value(() => (float)from, ShowParts, to, FillTime, this);

    void ShowParts(float parts)
    {
        _slider.Value = parts / Price;
        // The cast cuts off the fraction, so a part is counted only when the bar has reached it:
        // 7.9 shows 7.
        _text.Text = $"{(int)parts}/{Price}";
    }

    void ShowCards(int count)
    {
        _glow.ActiveSelf = count > 0;
        _notificator.SetNotificatorState(count > 0 ? NotificatorState.Reward : NotificatorState.Disabled, count);
    }

    void OnTap()
    {
        Album.SendStatistic("collection_window", "card_x");
        if (Album.CanBuyCollectible()) CollectiblesController.ShowXCardWindow(null, Window.CollectiblesWindow);
        else _bubble.Show();
    }
}
