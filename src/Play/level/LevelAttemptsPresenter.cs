using System.Collections;
using core;
using engine.draw;
using engine.scene;
using engine.tasks;
using engine.ui.controls;
using level.kinds;
using model.config;
using model.user;
using views;
using views.colors;
using views.resources;

namespace level;

/// <summary>Shows the event points for a win at the first, the second and all later attempts, and marks the next one. A tap enlarges them.</summary>
public sealed class LevelAttemptsPresenter : BaseUIController
{
    /// <summary>From this attempt on, nothing is left to win.</summary>
    const int MaxAttempt = 4;

    [Bound] Button _button;
    [Bound] AttemptBubblePresenter _bubble;
    [Bound] List<LevelAttemptItemPresenter> _instantiatedItems;
    [Bound] ColorableWindow _colorableWindow;
    CachedResource<Sprite>? _picture;

    static UserGameData Progress => SystemController.User.gameData!;

    /// <summary>Returns the points per attempt, or nothing if no event counts attempts, or the level has only one.</summary>
    public static IReadOnlyList<AttemptItem> GetItems() => Progress.LevelAttempts >= MaxAttempt || !LevelKind.Current.HasHelp
        ? []
        : [.. Features.All<IHaveAttemptItem>().SelectMany(static counting => counting.GetAttemptItems() ?? [])];

    protected override void PrepareLinks()
    {
        _colorableWindow.SetColor(LevelKind.Current.Color);
        _button.Clicked.Add(_bubble.Show);
        var items = GetItems();
        int next = Math.Min(Progress.LevelAttempts, _instantiatedItems.Count - 1);
        for (int i = 0; i < Math.Min(items.Count, _instantiatedItems.Count); i++)
            _instantiatedItems[i].Init(items[i].ItemsCount, isActive: i == next, isSpent: i < next);
        if (items.Count > next) LoadPicture(items[0].AttemptItemName, items[next].ItemsCount).Forget();
    }

    protected override void OnFirstFrame() => Run(HideAtEnd());

    protected override void OnDestroy() => SystemController.ResourceManager.ReleaseCachedResource(_picture);

    /// <summary>The event may end while the player chooses boosters.</summary>
    static IEnumerator HideAtEnd()
    {
        while (GetItems().Count > 0) yield return new Pause(1);
        SystemController.ViewManager.Hide(UiPanel.AttemptsContainer);
    }

    async Task LoadPicture(string name, int count)
    {
        _picture = SystemController.ResourceManager.LoadCachedResource<Sprite>(name);
        await _picture.Task;
        if (!Exists || _picture.Result() is not { } picture) return;
        foreach (var item in _instantiatedItems) item.SetPicture(picture);
        _bubble.Init(picture, count);
    }
}
