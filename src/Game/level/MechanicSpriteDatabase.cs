using engine.draw;
using engine.scene;
using match3.model;

namespace level;

/// <summary>What everything on the board looks like, for whoever announces it.</summary>
public sealed class MechanicSpriteDatabase : Component
{
    [Bound] Dictionary<LevelData.Mechanics, Sprite> _mechanicDictionary;

    public IReadOnlyDictionary<LevelData.Mechanics, Sprite> MechanicDictionary => _mechanicDictionary;
}
