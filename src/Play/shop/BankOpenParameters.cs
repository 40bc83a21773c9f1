namespace shop;

/// <summary>Defines how the player returns from the bank. Without any action, the hidden window opens again.</summary>
/// <param name="Callback">Called after a purchase, and when the bank has closed without a close action.</param>
/// <param name="CloseAction">Called instead of closing the bank if nothing was bought.</param>
public sealed record BankOpenParameters(Action? Callback = null, Action? CloseAction = null);
