using System.Globalization;
using core;
using engine;
using engine.draw;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.ui.controls;
using match3.model;
using model.config;
using sound;
using tutorial;
using views.resources;

namespace level.panels;

/// <summary>Shows the number of the attempt, and the event points for a win.</summary>
public sealed class AttemptMatch3Panel : BaseMatch3UIController
{
    const string BaseLocale = "lightning_try_";

    /// <summary>Later attempts are not shown.</summary>
    const int LastAttempt = 2;

    const int VeryHard = 2;
    const float BubbleTime = 4;

    [Bound] Button _button;
    [Bound] Label _title;
    [Bound] LevelAttemptItemPresenter _item;
    [Bound] AttemptBubblePresenter _bubble;

    /// <summary>Preference that is set once the player has seen the bubble.</summary>
    [Bound] string _firstShowKey = "Match3AttemptIconFirstShow";

    CachedResource<Sprite>? _picture;

    protected override void PrepareLinks()
    {
        int attempt = SystemController.User.gameData!.LevelAttempts;
        var items = attempt > LastAttempt ? [] : LevelAttemptsPresenter.GetItems();
        int index = Math.Max(attempt - 1, 0);
        Node.ActiveSelf = items.Count > index;
        if (!Node.ActiveSelf) return;
        _title.Text = LocalizationManager.GetTranslation(BaseLocale + attempt.ToString(CultureInfo.InvariantCulture));
        _item.Init(items[index].ItemsCount, isActive: false, isSpent: false);
        _button.Clicked.Add(() =>
        {
            SoundManager.Play(AudioClipType.interface_button);
            _bubble.Show();
        });
        LoadPicture(items[index].AttemptItemName, items[index].ItemsCount).Forget();
        Features.Get<TutorialController>().TutorialStart += _bubble.Hide;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        Features.Get<TutorialController>().TutorialStart -= _bubble.Hide;
        SystemController.ResourceManager.ReleaseCachedResource(_picture);
    }

    async Task LoadPicture(string name, int count)
    {
        _picture = SystemController.ResourceManager.LoadCachedResource<Sprite>(name);
        await _picture.Task;
        if (!UiActive() || _picture.Result() is not { } picture) return;
        _item.SetPicture(picture);
        _bubble.Init(picture, count);
        if (NeedsExplanation()) await Explain();
    }

    /// <summary>Whether to explain the panel: the first time ever, and before every very hard level, but not when a level is resumed.</summary>
    bool NeedsExplanation() =>
        (!Engine.Current.Preferences.Has(_firstShowKey) || Features.Get<StartLevelController>().GetLevelDifficult() == VeryHard)
        && SystemController.User.LevelData is { } level && level.MovesCount == level.GetPlannedMoves();

    /// <summary>Waits until the player can move, because the level's tutorial comes first.</summary>
    async Task Explain()
    {
        await Wait.Until(() => !Exists || Shown && Field is null or { IsTutorialActive: false, LogicController.Status: GameStatus.PLAY });
        if (!UiActive()) return;
        Engine.Current.Preferences.Set(_firstShowKey, 0);
        _bubble.Show();
        await Wait.Seconds(BubbleTime);
        if (Exists) _bubble.Hide();
    }
}
