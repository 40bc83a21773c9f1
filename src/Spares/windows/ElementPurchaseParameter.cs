namespace spares.windows;

/// <param name="TitleKey">Text key of the title.</param>
/// <param name="DescriptionKey">Text key of the description.</param>
public sealed record ElementPurchaseParameter(PurchaseElement PurchaseElement, string TitleKey, string DescriptionKey);
