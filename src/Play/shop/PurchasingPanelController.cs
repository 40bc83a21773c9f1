using views;

namespace shop;

/// <summary>The player waits for the store.</summary>
public sealed class PurchasingPanelController : BaseUIController;
