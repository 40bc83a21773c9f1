using System.Globalization;
using System.Numerics;
using engine.draw;
using engine.scene;
using engine.text;
using match3.model;

namespace match3.view;

/// <summary>A rug over several cells. It rolls up once enough pieces of its colour are collected.</summary>
public sealed class MatViewController : ObstacleViewController<int>
{
    /// <summary>At the middle of the rug, which rolls up around it.</summary>
    [Bound] Node _body;

    /// <summary>The rug itself, as large as its cells.</summary>
    [Bound] WorldSprite _back;

    [Bound] ColoredElementBase _target;
    [Bound] Label _counter;

    public void Init(Vector3 position, int width, int height, uint color, int counter)
    {
        const int cell = GameFieldConfig.GAME_FIELD_CELL_SIZE;
        SetPosition(position);
        var size = new Vector2(width, height) * cell;
        _back.Size = size;
        _body.LocalPosition = (size - new Vector2(cell)) / 2 * new Vector2(1, -1);
        _target.Modify(color);
        SetCounter(counter);
    }

    public void UpdateCounter(int counter, float delay) => ShowLater(counter, delay);

    public void PlayDestroyAnimation() => Play("destroy");

    protected override void Show(int counter)
    {
        SetCounter(counter);
        Play("hit");
    }

    void SetCounter(int counter) => _counter.Text = counter.ToString(CultureInfo.InvariantCulture);
}
