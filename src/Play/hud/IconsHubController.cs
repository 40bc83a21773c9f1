using core;
using model.config;

namespace hud;

/// <summary>Combines the buttons of several features into one where space is limited.</summary>
public sealed class IconsHubController : BaseController, IHaveHudBottomButton
{
    /// <summary>Maximum number of buttons next to each other. Until there are more, each feature has its own.</summary>
    const int Room = 4;

    static readonly HudButton[] Order = [HudButton.DailyQuestsAnnounce, HudButton.DailyQuests, HudButton.Collectibles];

    public HudButton HudButton => HudButton.IconsHub;

    /// <summary>Whether the features share this button. A single one keeps its own.</summary>
    public bool IsNeeded => CountButtons(GetIconProviders()) > 1
        && CountButtons(Features.All<IHaveHudBottomButton>().Where(provider => provider != this)) > Room;

    public ShowButton CanShowButton() => new(GetIconProviders().Any(static provider => provider.CanShowButton().CanShow), "IconsHub", ResourceGroup.gui);

    public IEnumerable<IHaveHudBottomButton> GetIconProviders() =>
        Features.All<IHaveHudBottomButton>().Where(static provider => Order.Contains(provider.HudButton))
            .OrderBy(static provider => Array.IndexOf(Order, provider.HudButton));

    static int CountButtons(IEnumerable<IHaveHudBottomButton> providers) => providers.Count(static provider => provider.CanShowButton().CanShow);
}
