using core;
using engine.draw;
using engine.scene;
using match3.model;

namespace level;

/// <summary>What everything on the board looks like, for whoever announces it.</summary>
public sealed class MechanicSpriteDatabase : Component
{
    /// <summary>Covers and the like. Pieces and obstacles name their own.</summary>
    [Bound] Dictionary<LevelData.Mechanics, Sprite> _covers;

    public Sprite? Find(LevelData.Mechanics mechanic) =>
        _covers.GetValueOrDefault(mechanic) ?? BaseController.SystemController.ResourceManager.FindSprite(BoardKind.Of(mechanic)?.Icon);
}
