/*
 * Keeps the sprites below a node under a common alpha limit that follows the state of a building.
 * SprtiesGroup applies MaxAlpha in each late update. BuildingVFXSpritesShower needs the group and
 * a BuildingComponent on its own node: Idle sets the limit to 1 at once, while Show raises it from
 * 0 frame by frame.
 */
using System.Collections;
using engine;
using engine.draw;
using engine.scene;
using world.buildings;

namespace spares.world;

/// <summary>Limits the opacity of all sprites below its node.</summary>
public sealed class SprtiesGroup : Component
{
    WorldSprite[] _spriteRenderers = [];

    [field: Bound] public float MaxAlpha { get; set; } = 1;

    /// <summary>
    /// Collected once, so sprites added later are not limited.
    /// </summary>
    protected override void OnCreate() => _spriteRenderers = [.. Node.AllBelow<WorldSprite>(withInactive: true)];

    protected override void OnLateUpdate()
    {
        // Only lowers values: with a limit of 0.4, a sprite at 0.9 drops to 0.4 and one at 0.3
        // stays.
        foreach (var sprite in _spriteRenderers)
            if (sprite.Exists && sprite.Alpha > MaxAlpha) sprite.Alpha = MaxAlpha;
    }
}

/// <summary>Fades sprites in within a second when the building appears.</summary>
public sealed class BuildingVFXSpritesShower : Component
{
    BuildingComponent? _buildingComponent;
    SprtiesGroup? _sprtiesGroup;

    protected override void OnCreate()
    {
        _buildingComponent = Node.Require<BuildingComponent>();
        _sprtiesGroup = Node.Require<SprtiesGroup>();
        _buildingComponent.InstantiateAction += Show;
        _buildingComponent.IdleAction += Idle;
        // The building may be idle already, so waiting for the event alone is not enough.
        if (_buildingComponent.State == VFXState.Idle) Idle();
    }

    void Idle()
    {
        _buildingComponent!.IdleAction -= Idle;
        _sprtiesGroup!.MaxAlpha = 1;
    }

    void Show()
    {
        _buildingComponent!.InstantiateAction -= Show;
        // A later idle event would otherwise set the limit to 1 in the middle of the fade.
        _buildingComponent.IdleAction -= Idle;
        Run(FadeIn());
    }

    IEnumerator FadeIn()
    {
        for (float time = 0; time < 1; time += Engine.Current.Clock.Delta)
        {
            _sprtiesGroup!.MaxAlpha = time;
            yield return null;
        }
    }
}
