using engine.input;
using engine.scene;
using match3.model;
using spares.characters;

namespace gallery.kit;

/// <summary>Gives pieces to the helper of a level until it throws something, and taps it in between.</summary>
sealed class HelperShow : Repeater
{
    [Bound] HelperGraphic _helper;
    readonly LevelGameFieldPersonageData _data = new() { color = 5, fillCount = 4, generatedTypes = [GameFieldChipData.TYPE.LINEAR] };

    protected override void Show(int round)
    {
        if (round == 0) _helper.Init(_data);
        else if (round % 6 == 5) _helper.OnPointerClick(new PointerEvent());
        else _data.SetFill(round % 6, 0);
    }
}
