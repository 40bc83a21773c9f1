using core;
using engine;
using engine.scene;
using model.config;

namespace world;

/// <summary>An effect outside of levels, named like its view.</summary>
public enum MetaVFXType { BoxConfettiExplode }

/// <summary>Makes the effects that several windows share.</summary>
public sealed class MetaVFXController : BaseController
{
    /// <summary>Plays at once. Whoever asked for it places and destroys it.</summary>
    public Node? GetVFX(MetaVFXType metaVFXType) =>
        SystemController.ResourceManager.InstantiateGameObject(metaVFXType.ToString(), ResourceGroup.vfx, Engine.Current.Root);
}
