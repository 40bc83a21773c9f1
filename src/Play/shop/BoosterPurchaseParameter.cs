using model.config;
using model.content.boosters;

namespace shop;

/// <summary>One booster of either kind.</summary>
public sealed record BoostersVariant(StartBoosterModel? StartBoosterModel, GamefieldBoosterModel? GamefieldBoosterModel);

/// <param name="PreviousWindow">Where the player came from, and returns to in the world.</param>
public sealed record BoosterPurchaseParameter(BoostersVariant BoostersVariant, Window PreviousWindow);
