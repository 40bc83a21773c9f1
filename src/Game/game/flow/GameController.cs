using core;
using model.config;
using views.resources;

namespace game.flow;

/// <summary>Holds the controllers of all features, which reach each other only through it.</summary>
public sealed class GameController : BaseController
{
    /// <summary>The managers of events, each with the holder under which scenes keep its content in memory.</summary>
    public List<(ResourceSource Holder, ISceneResourcesChecker Events)> EventContent { get; } = [];
}
