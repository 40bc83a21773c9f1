using core;
using engine;
using engine.scene;
using model.config;

namespace world;

/// <summary>An effect outside of levels, named after its view.</summary>
public enum MetaVFXType { BoxConfettiExplode }

/// <summary>Creates effects that several windows share.</summary>
public sealed class MetaVFXController : BaseController
{
    /// <summary>Starts the effect at once. The caller places and destroys it.</summary>
    public Node? GetVFX(MetaVFXType metaVFXType) =>
        SystemController.ResourceManager.InstantiateGameObject(metaVFXType.ToString(), ResourceGroup.vfx, Engine.Current.Root);
}
