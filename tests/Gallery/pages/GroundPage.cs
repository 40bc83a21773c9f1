/*
 * Shows the ground layers of a board on which textures can be tried. OnCreate makes the ground
 * under the page and picks out its field and glass layers, which the pointer handlers and
 * TryTexture then change. The list of textures is a separate view beside the page, and its buttons
 * call TryTexture.
 */
using System.Numerics;
using engine;
using engine.draw;
using engine.input;
using engine.scene;
using match3.model;
using match3.view;

namespace gallery.pages;

/// <summary>
/// The ground of a board, on which PNG files can be tried. Each tap freezes or thaws the next cell. It can be dragged, and zoomed with the wheel.
/// </summary>
sealed class GroundPage : Component, IPointerClick, IDragHandler, IWheelHandler
{
    const int Cells = 16;
    const float Nearest = 200, Farthest = 1200;

    GameFieldTileBackgroundController _field = null!, _glass = null!;
    Texture? _tried;
    int _next;

    public static void Build(Node page)
    {
        page.Size = Screen.Size;
        page.Add<GroundPage>();
        page.Add<TapArea>();
        // Show destroys its node's children on a reload, so the list needs a node of its own; on
        // the page, the ground would go too.
        GameViews.Show(new Node("textures", page.Parent), "GroundTextures");
    }

    public void TryTexture(Texture texture)
    {
        // Frees the texture of the previous try; at the first one there is none.
        _tried?.Unload();
        _field.updateTexture(_tried = texture);
    }

    public void OnPointerClick(PointerEvent pointer) => _glass.UpdateCell(_next++ % Cells, 0);
    public void OnDrag(PointerEvent pointer) => Node.Children[0].Position += pointer.Delta;

    public void OnWheel(PointerEvent pointer)
    {
        var camera = Engine.Current.Renderer.MainCamera!;
        // One wheel step changes the height by a tenth: 600 becomes 540 for a step of 1. The
        // limits keep it from reaching zero.
        camera.HalfHeight = Math.Clamp(camera.HalfHeight * (1 - pointer.Wheel.Y * 0.1f), Nearest, Farthest);
    }

    protected override void OnCreate()
    {
        var ground = GameViews.Templates.Create("GroundView", Node)!;
        int width = GameFieldConfig.FieldWidth;
        // The first 16 cells exist and the rest are null. Taps cycle through the same 16.
        var cells = Enumerable.Range(0, width * GameFieldConfig.FieldHeight).Select(static index => index < Cells ? new GameFieldCellData(1) : null).ToList();
        ground.LocalPosition = new Vector2(64 - 64 * width, 300);
        foreach (var layer in ground.AllBelow<GameFieldTileBackgroundController>())
        {
            if (layer.CellType == GameFieldTileBackgroundController.TYPE.FIELD) _field = layer;
            if (layer.CellType != GameFieldTileBackgroundController.TYPE.GLASS) continue;
            _glass = layer;
            layer.Build(cells, [], 0);
        }
        _field.BuildCells(cells);
    }
}
