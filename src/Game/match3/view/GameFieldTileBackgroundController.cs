using engine.scene;

namespace match3.view;

/// <summary>One layer of the board's ground.</summary>
public sealed partial class GameFieldTileBackgroundController : Component;
