using core;
using engine.draw;
using engine.scene;
using match3.model;
using static match3.model.GoalData;
using BoosterType = model.content.boosters.TYPE;

namespace match3.view.effects;

/// <summary>The pictures of things that fly over the board.</summary>
public sealed class EffectIcons : Component
{
    /// <summary>Pictures for goals that look different from the pieces on the board.</summary>
    [Bound] Dictionary<GOAL_TYPE, Sprite> _goalIcons;

    /// <summary>By piece colour: as shown in goals, and as on the board.</summary>
    [Bound] Dictionary<ChipColorType, Sprite> _colorIcons, _cocktailIcons;

    /// <summary>The photos taken by a camera, by number.</summary>
    [Bound] Dictionary<int, Sprite> _cameraIcons;
    [Bound] Dictionary<GameFieldChipData.TYPE, Sprite> _specChipIcons;
    [Bound] Sprite _goldMulti, _popcornBagSprite, _popcornSeedSprite;

    public Sprite PopcornBag => _popcornBagSprite;
    public Sprite PopcornSeed => _popcornSeedSprite;

    public Sprite? GetColorIcon(uint color) => _colorIcons.GetValueOrDefault((ChipColorType)color);

    /// <summary>Returns the picture of a special, a key or a piece of a collection.</summary>
    public Sprite? GetPieceIcon(GameFieldChipData.TYPE type) => _specChipIcons.GetValueOrDefault(type);

    public Sprite? GetGoalSprite(GOAL_TYPE goalType, uint color) => goalType switch
    {
        GOAL_TYPE.COLOR => GetColorIcon(color),
        GOAL_TYPE.CAMERA => _cameraIcons.GetValueOrDefault((int)color),
        GOAL_TYPE.COCKTAIL => _cocktailIcons.GetValueOrDefault((ChipColorType)color),
        _ => _goalIcons.GetValueOrDefault(goalType) ?? BaseController.SystemController.ResourceManager.FindSprite(BoardKind.Of(goalType)?.Icon),
    };

    /// <param name="isGold">Whether a MULTI is golden.</param>
    public Sprite? GetBoosterSprite(BoosterType type, bool isGold) => type switch
    {
        BoosterType.BOOSTER_3 when isGold => _goldMulti,
        BoosterType.BOOSTER_3 => GetPieceIcon(GameFieldChipData.TYPE.MULTI),
        BoosterType.BOOSTER_2 => GetPieceIcon(GameFieldChipData.TYPE.BOMB),
        BoosterType.BOOSTER_1 => GetPieceIcon(GameFieldChipData.TYPE.LINEAR),
        _ => null,
    };
}
