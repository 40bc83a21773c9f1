/*
 * Fills the row for an advert, whose button shows the word for free, a sprite and the value of the
 * first reward.
 */
using System.Globalization;
using core;
using model.config;

namespace world.organizer;

/// <summary>Offers a reward for watching an advert.</summary>
public sealed class AdOrganizerPresenter : BaseQuestOrganizerPresenter<OrganizerAdState>
{
    public override void Init(OrganizerAdState place, Action<OrganizerAdState> onClick)
    {
        base.Init(place, onClick);
        Id = "Ad";
        // Stays null without a model or a reward, and the text then ends after the sprite.
        int? gain = place.GetModel()?.RewardModel?.rewards.FirstOrDefault()?.Value;
        ButtonText.Text = string.Create(CultureInfo.InvariantCulture,
            $"{ScriptLocalization.StartMatch3LevelWindow_Button_Free} <size=160%><voffset=-0.1em><sprite=0></voffset></size>{gain}");
    }
}
