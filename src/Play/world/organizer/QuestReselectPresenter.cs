/*
 * Wraps one mark's button and icon, whose click handler, picture and place are supplied from
 * outside.
 */
using System.Numerics;
using engine.draw;
using engine.scene;
using engine.ui.controls;
using views.kit.fitting;

namespace world.organizer;

/// <summary>The mark over a building that has other looks.</summary>
public sealed class QuestReselectPresenter : Component
{
    [Bound] Button _button;
    [Bound] Image _icon;
    [Bound] UIElementSetter _elementSetter;

    /// <summary>
    /// Call it once for each mark, because handlers are added and not replaced.
    /// </summary>
    public void Init(Action onClick) => _button.Clicked.Add(onClick);

    public void SetSprite(Sprite sprite)
    {
        _icon.Alpha = 1;
        _icon.Sprite = sprite;
    }

    public void SetPosition(Vector2 place) => _elementSetter.SetPosition(place, Vector2.Zero);
}
