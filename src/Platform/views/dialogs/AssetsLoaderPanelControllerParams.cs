using model.config;

namespace views.dialogs;

/// <param name="RequiredResourceGroup">The content to download.</param>
/// <param name="CloseCallback">Called when the player closes the window, with the task of its hiding and whether the download is complete.</param>
/// <param name="BackgroundLoading">Whether the download was already running.</param>
public sealed record AssetsLoaderPanelControllerParams(
    IReadOnlyList<ResourceGroup> RequiredResourceGroup, Action<Task, bool>? CloseCallback, bool BackgroundLoading);
