using System.Globalization;
using System.Numerics;
using core;
using engine.draw;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui;
using hud;
using model.config;
using model.content;
using sound;
using world.organizer;

namespace spares.world;

/// <summary>A task in a simple list. The player's stars fly to it when they pay.</summary>
public sealed class OrganiserQuestPresenter : BaseQuestOrganizerPresenter<CoreQuestItemModel>
{
    const float LaunchTime = 0.8f, FlightTime = 1.12f, FadeTime = 0.25f, CheckTime = 0.5f;

    [Bound] Label _title;
    [Bound] Image _checkMark;

    /// <summary>Target for the stars.</summary>
    [Bound] Node _startTargetPos;

    public CoreQuestItemModel BaseQuest { get; private set; } = null!;

    public override void Init(CoreQuestItemModel quest, Action<CoreQuestItemModel> onClick)
    {
        base.Init(quest, onClick);
        (BaseQuest, Id) = (quest, quest.id);
        _title.Text = LocalizationManager.GetTranslation($"{quest.id}_name");
        ButtonText.Text = quest.cost.ToString(CultureInfo.InvariantCulture);
    }

    public void DisableButton() => Button.Interactable = false;

    /// <summary>Shows one star for each that the task costs, while the price fades out.</summary>
    public async Task AnimateQuestButton()
    {
        SoundManager.Play(AudioClipType.BoomerangActivation);
        var paying = new Sequence().WithTarget(this);
        for (int i = 0; i < BaseQuest.cost; i++) paying.InsertCall(LaunchTime * i / BaseQuest.cost, FlyStar);
        await paying.Insert(LaunchTime + 0.35 * BaseQuest.cost, ButtonObj.Require<CanvasGroup>().TweenAlpha(0, FadeTime)).Done;
    }

    /// <summary>Marks the task as done. Completes when the player has seen it.</summary>
    public async Task CompleteAnimation()
    {
        if (!Exists) return;
        ButtonObj.ActiveSelf = false;
        SoundManager.Play(AudioClipType.GoalCompletion);
        _checkMark.TweenAlpha(1, CheckTime);
        await _checkMark.Node.TweenScale(1, CheckTime).From(new Vector2(1.6f)).WithEase(Ease.InOutBack).Done;
    }

    /// <summary>Lets a star fly from the counter to the task, if the counter is visible.</summary>
    void FlyStar()
    {
        if (SystemController.ViewManager.Get<ResortLevelPanelController>(UiPanel.ResortLevelPanel) is not { Exists: true } counter) return;
        var star = counter.StarIcon.Node.Clone(Node);
        star.Position = counter.StarIcon.Node.Position;
        Vector2 end = _startTargetPos.Position;
        new Sequence().WithTarget(star)
            .Insert(
                0, star.Follow(
                    start => TweenPath.Through(start, start + (end - start) * 0.2f + new Vector2(-150, 20), start + (end - start) * 0.5f + new Vector2(-150, 0),
                        end), FlightTime, inWorld: true))
            .Insert(0, star.TweenScale(0.4f, FlightTime).WithEase(Ease.InOutBack))
            .Insert(0, star.TweenAngle(430, FlightTime))
            .Insert(0.96, star.Require<Image>().TweenAlpha(0, FlightTime - 0.96f))
            .InsertCall(1.1, static () => SoundManager.Play(AudioClipType.GoalScore))
            .Insert(FlightTime, ButtonObj.PunchScale(new Vector2(-0.05f), 0.2f, vibrato: 1))
            .OnComplete(star.Destroy);
    }
}
