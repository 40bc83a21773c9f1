using model.config;
using model.content.boosters;

namespace shop;

/// <summary>One booster: either for the start of a level, or for use on the board.</summary>
public sealed record BoostersVariant(StartBoosterModel? StartBoosterModel, GamefieldBoosterModel? GamefieldBoosterModel);

/// <param name="PreviousWindow">The window to return to when bought in the world.</param>
public sealed record BoosterPurchaseParameter(BoostersVariant BoostersVariant, Window PreviousWindow);
