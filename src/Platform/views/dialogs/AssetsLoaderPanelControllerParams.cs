using model.config;

namespace views.dialogs;

/// <param name="RequiredResourceGroup">What has to be downloaded.</param>
/// <param name="CloseCallback">Told when the player closes the window, with the task of its hiding and whether everything is there.</param>
/// <param name="BackgroundLoading">The download was already running.</param>
public sealed record AssetsLoaderPanelControllerParams(
    IReadOnlyList<ResourceGroup> RequiredResourceGroup, Action<Task, bool>? CloseCallback, bool BackgroundLoading);
