using System.Numerics;
using engine.draw;
using engine.scene;
using engine.text;
using engine.tweens;
using model.content;

namespace world.organizer;

/// <summary>A task. Once completed, it stays in the list for a moment, with a tick.</summary>
public sealed class QuestOrganizerPresenter : BaseQuestsWithAnim<CoreQuestItemModel>
{
    const float IconTime = 0.2f;

    [Bound] Label _description;
    [Bound] Image _icon, _checkMark;

    public override void Init(CoreQuestItemModel quest, Action<CoreQuestItemModel> onClick)
    {
        base.Init(quest, onClick);
        Id = quest.id;
        ShowPrice(quest.cost);
        _description.Text = SystemController.LocaleController.GetTranslation($"{quest.id}_name");
    }

    public void ShowQuestCompleted()
    {
        SetPayable(true);
        ButtonText.Node.ActiveSelf = false;
        _checkMark.Node.ActiveSelf = true;
    }

    /// <param name="withAnim">Whether to fade it in, because it was loaded late.</param>
    public void SetSprite(Sprite sprite, bool withAnim)
    {
        if (withAnim)
        {
            var scale = _icon.Node.Scale;
            _icon.Node.Scale = Vector2.Zero;
            _icon.Node.TweenScale(scale, IconTime).WithEase(Ease.OutBack);
        }
        _icon.Alpha = 1;
        _icon.Sprite = sprite;
    }
}
