using core;
using engine.draw;
using engine.scene;
using match3.model;
using static match3.model.GoalData;
using BoosterType = model.content.boosters.TYPE;

namespace match3.view.effects;

/// <summary>The pictures of what flies over the board.</summary>
public sealed class EffectIcons : Component
{
    /// <summary>What flies to the goal where it looks otherwise than on the board.</summary>
    [Bound] Dictionary<GOAL_TYPE, Sprite> _goalIcons;

    /// <summary>By piece colour: as a goal shows them, and as they lie on the board.</summary>
    [Bound] Dictionary<ChipColorType, Sprite> _colorIcons, _cocktailIcons;

    /// <summary>The photos that a camera takes, by their numbers.</summary>
    [Bound] Dictionary<int, Sprite> _cameraIcons;
    [Bound] Dictionary<GameFieldChipData.TYPE, Sprite> _specChipIcons;
    [Bound] Sprite _goldMulti, _popcornBagSprite, _popcornSeedSprite;

    public Sprite PopcornBag => _popcornBagSprite;
    public Sprite PopcornSeed => _popcornSeedSprite;

    public Sprite? GetColorIcon(uint color) => _colorIcons.GetValueOrDefault((ChipColorType)color);

    /// <summary>Specials, keys and the pieces of a collection.</summary>
    public Sprite? GetPieceIcon(GameFieldChipData.TYPE type) => _specChipIcons.GetValueOrDefault(type);

    public Sprite? GetGoalSprite(GOAL_TYPE goalType, uint color) => goalType switch
    {
        GOAL_TYPE.COLOR => GetColorIcon(color),
        GOAL_TYPE.CAMERA => _cameraIcons.GetValueOrDefault((int)color),
        GOAL_TYPE.COCKTAIL => _cocktailIcons.GetValueOrDefault((ChipColorType)color),
        _ => _goalIcons.GetValueOrDefault(goalType) ?? BaseController.SystemController.ResourceManager.FindSprite(BoardKind.Of(goalType)?.Icon),
    };

    /// <param name="isGold">A MULTI is a golden one.</param>
    public Sprite? GetBoosterSprite(BoosterType type, bool isGold) => type switch
    {
        BoosterType.BOOSTER_3 when isGold => _goldMulti,
        BoosterType.BOOSTER_3 => GetPieceIcon(GameFieldChipData.TYPE.MULTI),
        BoosterType.BOOSTER_2 => GetPieceIcon(GameFieldChipData.TYPE.BOMB),
        BoosterType.BOOSTER_1 => GetPieceIcon(GameFieldChipData.TYPE.LINEAR),
        _ => null,
    };
}
