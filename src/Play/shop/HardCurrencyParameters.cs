using model.config;

namespace shop;

/// <summary>Where the plus of the coins leads while a window is open, and how the player comes back.</summary>
public sealed record HardCurrencyParameters(Window WindowToHide, Action? BankWindowCloseCallback, Action? BankCloseAction);
