using core;
using engine.draw;
using engine.scene;
using match3.model;

namespace level;

/// <summary>Pictures of everything on the board, for announcements.</summary>
public sealed class MechanicSpriteDatabase : Component
{
    /// <summary>Pictures of covers and the like. Pieces and obstacles define their own.</summary>
    [Bound] Dictionary<LevelData.Mechanics, Sprite> _covers;

    public Sprite? Find(LevelData.Mechanics mechanic) =>
        _covers.GetValueOrDefault(mechanic) ?? BaseController.SystemController.ResourceManager.FindSprite(BoardKind.Of(mechanic)?.Icon);
}
