using core;
using engine.tasks;
using model.config;

namespace views.dialogs;

/// <param name="OperationsCreator">Starts the operations to wait for, when the window has opened.</param>
/// <param name="OnLoaded">Usually opens the window that needed the content, in place of this one.</param>
public sealed record PackLoaderWinParams(Func<IEnumerable<Task>>? OperationsCreator, Action? OnLoaded);

/// <summary>Waits for content that another window needs.</summary>
public sealed class PackLoaderWinController : BaseUIController<PackLoaderWinParams>
{
    /// <summary>Minimum duration, to avoid flickering.</summary>
    const float ShortestTime = 0.1f;

    /// <summary>Opens a window as soon as these groups have been loaded.</summary>
    public static void ShowWin(ISystemController game, Window window, params IReadOnlyList<ResourceGroup> groups) =>
        game.ViewManager.Show<PackLoaderWinController, PackLoaderWinParams>(Window.PackLoaderWin, new PackLoaderWinParams(
            () => [game.ResourceManager.LoadGroups(groups, ResourceSource.Events, loadWithoutLoadsQueue: true).LoadingTask],
            () => game.ViewManager.Show(window, withHide: Window.PackLoaderWin)));

    protected override void HandleArguments(PackLoaderWinParams? parameters) => LoadPack(parameters).Forget();

    async Task LoadPack(PackLoaderWinParams? parameters)
    {
        foreach (var operation in parameters?.OperationsCreator?.Invoke() ?? []) await operation;
        await Wait.Seconds(ShortestTime);
        if (!Exists) return;
        parameters?.OnLoaded?.Invoke();
        // If the content is damaged, no window has replaced this one.
        if (UiActive()) Close();
    }
}
