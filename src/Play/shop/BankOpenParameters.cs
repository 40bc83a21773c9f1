namespace shop;

/// <summary>Defines how the player returns from the shop. Without any action, the hidden window opens again.</summary>
/// <param name="Callback">Called after a purchase, and when the shop has closed without a close action.</param>
/// <param name="CloseAction">Called instead of closing the shop if nothing was bought.</param>
public sealed record BankOpenParameters(Action? Callback = null, Action? CloseAction = null);
