using core;
using model.config;

namespace hud;

/// <summary>The features whose buttons can fold into a single one, where there is no room for each of them.</summary>
public sealed class IconsHubController : BaseController, IHaveHudBottomButton
{
    static readonly HudButton[] Order = [HudButton.DailyQuestsAnnounce, HudButton.DailyQuests, HudButton.Collectibles];

    public HudButton HudButton => HudButton.IconsHub;

    /// <summary>The next button shows its icons at once, so that something can fly to them.</summary>
    public bool ShowIconOpened { get; set; }

    /// <summary>A single feature keeps its own button.</summary>
    public bool HasSeveral => GetIconProviders().Count(static provider => provider.CanShowButton().CanShow) > 1;

    public ShowButton CanShowButton() => new(GetIconProviders().Any(static provider => provider.CanShowButton().CanShow), "IconsHub", ResourceGroup.gui);

    public IEnumerable<IHaveHudBottomButton> GetIconProviders() =>
        Features.All<IHaveHudBottomButton>().Where(static provider => Order.Contains(provider.HudButton))
            .OrderBy(static provider => Array.IndexOf(Order, provider.HudButton));
}
