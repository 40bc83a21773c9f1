/*
 * Holds back the start of the game until a missing content pack has arrived. The test class itself
 * plays both the expansion controller and its loaders, so the game calls back into it and it notes
 * what happened. The field with the downloaded amount drives everything: while it is below the
 * full size, location_3 counts as missing, and setting it to the full size lets the start go on.
 */
using content;
using model.config;

namespace tests.start;

/// <summary>Content that must be downloaded before the game can start.</summary>
public sealed class ContentPackTests : IDisposable, IExpansionController, IExpansionsLoader
{
    const float Size = 8;

    readonly RunningGame _game = new();
    readonly List<string> _happened = [];
    float _downloaded;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_game_begins_when_the_players_content_is_loaded()
    {
        // One step comes first so that the system can take the replaced controller before the
        // start begins.
        _game.Step();
        ((SystemController)RunningGame.System).ExpansionController = this;
        _game.Begin();
        _game.StepUntil(() => _happened.Count > 0);
        // Further steps prove that the game really waits and does not ask for the pack again.
        _game.Step(30);
        Assert.Equal(["download location_3"], _happened);
        Assert.Equal(Scene.NONE, RunningGame.System.ViewManager.CurrentScene);
        _downloaded = Size;
        _game.StepUntil(() => RunningGame.System.ViewManager.CurrentScene != Scene.NONE);
        Assert.Equal(["download location_3", "ready"], _happened);
    }

    /// <summary>
    /// Two loaders name the same pack, yet it must be downloaded just once.
    /// </summary>
    IReadOnlyList<IExpansionsLoader> IExpansionController.GetAllExpansionLoaders() => [this, this];
    bool IExpansionController.IsPackDownloaded(ResourceGroup group) => group != ResourceGroup.location_3 || _downloaded == Size;
    float IExpansionController.GetPacksSizeToLoad(IReadOnlyList<ResourceGroup> packs) => Size - _downloaded;
    RemotePacksStatus IExpansionController.GetAllDownloadInProgress() => new([], 0, static () => 0);

    void IExpansionController.DeletePacksCache(IEnumerable<ResourceGroup> packs)
    {
    }

    RemotePacksStatus IExpansionController.DownloadsPacks(IReadOnlyList<ResourceGroup> packs)
    {
        _happened.Add($"download {string.Join(' ', packs)}");
        // The progress is a function, so a later change of the field reaches the download that is
        // already running.
        return new RemotePacksStatus(packs, Size, () => _downloaded);
    }

    void IExpansionsLoader.Init(bool isMetaOff) { }
    IReadOnlyList<ResourceGroup> IExpansionsLoader.GetPackToUpdate() => [ResourceGroup.location_3];

    Task IExpansionsLoader.AfterPacksPreloaded()
    {
        // Noted once, however many loaders are told.
        if (!_happened.Contains("ready")) _happened.Add("ready");
        return Task.CompletedTask;
    }
}
