namespace shop;

/// <summary>How the player comes back from the bank. Without any action the window that made room opens again.</summary>
/// <param name="Callback">Called when something was bought, and when the bank has closed without a close action.</param>
/// <param name="CloseAction">Called instead of closing the bank when nothing was bought.</param>
public sealed record BankOpenParameters(Action? Callback = null, Action? CloseAction = null);
