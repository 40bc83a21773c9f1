using core;
using model.config;

namespace hud;

/// <summary>Combines the buttons of several features into one where space is limited.</summary>
public sealed class IconsHubController : BaseController, IHaveHudBottomButton
{
    static readonly HudButton[] Order = [HudButton.DailyQuestsAnnounce, HudButton.DailyQuests, HudButton.Collectibles];

    public HudButton HudButton => HudButton.IconsHub;

    /// <summary>Whether the next button opens at once, so that something can fly to its icons.</summary>
    public bool ShowIconOpened { get; set; }

    /// <summary>Whether more than one feature is available. A single one keeps its own button.</summary>
    public bool HasSeveral => GetIconProviders().Count(static provider => provider.CanShowButton().CanShow) > 1;

    public ShowButton CanShowButton() => new(GetIconProviders().Any(static provider => provider.CanShowButton().CanShow), "IconsHub", ResourceGroup.gui);

    public IEnumerable<IHaveHudBottomButton> GetIconProviders() =>
        Features.All<IHaveHudBottomButton>().Where(static provider => Order.Contains(provider.HudButton))
            .OrderBy(static provider => Array.IndexOf(Order, provider.HudButton));
}
