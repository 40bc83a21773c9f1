using views;

namespace shop;

/// <summary>Blocks the screen while the store responds.</summary>
public sealed class PurchasingPanelController : BaseUIController;
