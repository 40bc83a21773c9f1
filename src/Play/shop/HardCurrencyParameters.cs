using model.config;

namespace shop;

/// <summary>Where the plus button leads while a window is open, and how the player returns.</summary>
public sealed record HardCurrencyParameters(Window WindowToHide, Action? BankWindowCloseCallback, Action? BankCloseAction);
