namespace shop;

/// <param name="TitleKey">The term of the title.</param>
/// <param name="DescriptionKey">The term that says what it is good for.</param>
public sealed record ElementPurchaseParameter(PurchaseElement PurchaseElement, string TitleKey, string DescriptionKey);
