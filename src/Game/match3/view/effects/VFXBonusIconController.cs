using engine.draw;
using engine.scene;

namespace match3.view.effects;

/// <summary>Shows how many coins a special gives in magic time.</summary>
public sealed class VFXBonusIconController : Component
{
    [Bound] WorldSprite _renderer;

    /// <summary>The picture of every amount, from 0 on.</summary>
    [Bound] Sprite[] _numbers;

    public void SetValue(int value) => _renderer.Sprite = _numbers[Math.Clamp(value, 0, _numbers.Length - 1)];
}
