/*
 * Shows a booster with its title, description and first pack, then passes that pack on to the
 * reward window. HandleArguments builds one reward item from the model and uses it both for the
 * presenter and for the two buttons, so Accept presents exactly what was shown.
 */
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using model.config;
using model.content;
using model.content.boosters;
using rewards;
using views;
using views.kit.flares;

namespace spares.windows;

/// <summary>Presents a new booster and the first ones that the player gets. The caller gives them to the player.</summary>
public sealed class UnlockBoostersWindowController : BaseUIController<GamefieldBoosterModel>
{
    const string RewardId = "UnlockBooster";

    [Bound] RewardItemPresenter _itemPresenter;
    [Bound] Label _title, _descText;
    [Bound] Button _acceptButton, _closeButton;
    [Bound] UIFlare _acceptButtonFlare;

    protected override void HandleArguments(GamefieldBoosterModel? argument)
    {
        if (argument == null)
        {
            // Without a model there is nothing to present, so the window closes before any button
            // gets its action.
            Close();
            return;
        }
        var pack = new GamefieldBoosterRewardItem { type = RewardType.booster, boosterType = argument.type, value = argument.amountInPack };
        _itemPresenter.Init(pack);
        _title.Text = LocalizationManager.GetTranslation(argument.unlockKey);
        _descText.Text = LocalizationManager.GetTranslation(argument.descriptionKey);
        _acceptButton.Clicked.Add(() => Accept(pack));
        // Closing also accepts, so the reward is presented whichever button the player taps.
        _closeButton.Clicked.Add(() => Accept(pack));
    }

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        FlareUtility.GetFlareSequence(sequence, _acceptButtonFlare, firstStartDelay: 1);
    }

    /// <summary>
    /// Does not call Close; this window is handed over as the one to hide for the reward window.
    /// </summary>
    void Accept(GamefieldBoosterRewardItem pack) =>
        RewardController.Present(new RewardWindowParameter
        {
            RewardModel = new RewardModel { id = RewardId, rewards = [pack] }, RewardSource = RewardSource.BANK_REWARD, RewardsWindowVFXTypes = [],
        }, withHide: ThisWindow).Forget();
}
