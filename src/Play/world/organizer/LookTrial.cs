/*
 * Moves the camera to a building on construction and then shows one look at a time as Show is
 * called with an index. The field _shown follows the last requested look, so that the next call
 * knows which preview to hide. Storing a choice or going back to the old look is left to the
 * caller, who also has to call ResetCamera at the end.
 */
using System.Numerics;
using core;
using engine.draw;
using engine.tasks;
using model.config;
using model.content;
using sound;
using views;

namespace world.organizer;

/// <summary>Lets the player try the looks of a building, with the camera close to it.</summary>
sealed class LookTrial
{
    readonly WorldController _world;
    readonly BuildingModel _building;
    readonly CameraSettings _cameraBefore;
    int _shown;

    /// <param name="shown">The current look.</param>
    public LookTrial(WorldController world, BuildingModel building, int shown)
    {
        (_world, _building, _shown) = (world, building, shown);
        var camera = MainCamera;
        // Must be read before the move below, as ResetCamera returns to it.
        _cameraBefore = CameraSettings.Read(camera);
        var place = world.ActiveTerritory.GetBuilding(building.GetVariantName(shown))?.Node.Position ?? new Vector2(building.Position.X, building.Position.Y);
        place += new Vector2(building.CamPosOffset.X, building.CamPosOffset.Y);
        MoveCamera(
            new CameraSettings(
                _cameraBefore.Position + CameraScaleUtil.CalcPosWithScale(camera, building.CameraZoomSize, place), building.CameraZoomSize)).Forget();
    }

    public List<string> SpritesNames => [.. _building.VariantsIconsName.Select(static name => $"reselect_icons/choice_brush{name}.png")];

    static Camera MainCamera => BaseController.SystemController.CameraManager.MainCamera;

    public async Task Show(int look)
    {
        if (look == _shown) return;
        string old = _building.GetVariantName(_shown);
        // Set before the await, so that a call arriving during it takes this look as the old one.
        _shown = look;
        SoundManager.Play(AudioClipType.map_decor_change_small);
        await _world.ShowPreviewBuilding(_building.GetVariantName(look), withAnim: false, withBounce: true);
        // Hidden only after the new look is shown, so that the building does not vanish in
        // between.
        _world.HidePreviewBuilding(old);
    }

    public Task ResetCamera() => MoveCamera(_cameraBefore);

    Task MoveCamera(CameraSettings target) => CameraScaleUtil.MoveCamera(MainCamera, target.Position, target.Size, _building.CameraZoomSpeed);
}
