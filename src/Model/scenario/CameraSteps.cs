/*
 * Holds the scenario steps for the camera, screen overlays, weather and lights as plain data;
 * nothing here carries them out. Timing and kind come from ScenarioStepModel, which occupies keys
 * 0 to 3, so the keys here begin at 4. MessagePack stores each field at the position its key
 * gives, so a key must keep its meaning as long as stored data uses it.
 */
using System.Numerics;
using MessagePack;

namespace model.scenario;

[MessagePackObject]
public sealed class MoveCameraScenarioStep : ScenarioStepModel
{
    [Key(4)] public Vector3 startCoordinates;
    [Key(5)] public Vector3 endCoordinates;

    /// <summary>Whether the camera returns to its previous position afterwards.</summary>
    [Key(6)] public bool notSave;
}

[MessagePackObject]
public sealed class ZoomCameraStep : ScenarioStepModel
{
    [Key(4)] public float StartPercent;
    [Key(5)] public float EndPercent;

    /// <inheritdoc cref="MoveCameraScenarioStep.notSave"/>
    [Key(6)] public bool notSave;
}

/// <summary>The black bars above and below.</summary>
[MessagePackObject]
public sealed class CinemaStep : ScenarioStepModel
{
    /// <summary>
    /// Stays false when the JSON leaves it out, as a field without an initializer does.
    /// </summary>
    [Key(4)] public bool on;
}

/// <summary>Darkness, perhaps with a text in it.</summary>
[MessagePackObject]
public sealed class BlackStep : ScenarioStepModel
{
    [Key(4)] public bool on;
    [Key(5)] public string localizationKey = "";
}

[MessagePackObject]
public sealed class ImageStep : ScenarioStepModel
{
    [Key(4)] public bool on;
    [Key(5)] public string image = "";
}

[MessagePackObject]
public sealed class WeatherScenarioStep : ScenarioStepModel
{
    [Key(4)] public string action = "";
    [Key(5)] public bool on;
}

[MessagePackObject]
public sealed class LightScenarioStep : ScenarioStepModel
{
    [Key(4)] public string lightId = "";
    [Key(5)] public bool on;
}
