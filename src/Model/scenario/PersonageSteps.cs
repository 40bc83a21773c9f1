/*
 * Holds the scenario steps that place, hide, move, turn and animate characters or let them speak.
 * Each is plain data that names its character by personageId, and that id is the only link
 * between, say, the step that creates a character and a later one that moves it. Nothing here
 * checks that the id is known or that the steps come in a sensible order.
 */
using System.Numerics;
using MessagePack;

namespace model.scenario;

/// <summary>A character steps into the world.</summary>
[MessagePackObject]
public sealed class CreatePersonageScenarioStep : ScenarioStepModel
{
    [Key(4)] public string personageId = "";
    [Key(5)] public Vector3 coordinatesForSpawn;
    [Key(6)] public float rotateStartAngle;
}

[MessagePackObject]
public sealed class HidePersonageScenarioStep : ScenarioStepModel
{
    [Key(4)] public string personageId = "";
}

[MessagePackObject]
public sealed class MovePersonageScenarioStep : ScenarioStepModel
{
    [Key(4)] public string personageId = "";
    [Key(5)] public Vector3 target;
}

/// <summary>A character walks along one of the world's paths.</summary>
[MessagePackObject]
public sealed class MovePersonageThrowPathScenarioStep : ScenarioStepModel
{
    [Key(4)] public string personageId = "";
    [Key(5)] public string pathId = "";
    [Key(6)] public float rotateEndAngle;
    [Key(7)] public float moveSpeed;
}

/// <summary>A character walks straight across.</summary>
[MessagePackObject]
public sealed class FreeMovePersonageScenarioStep : ScenarioStepModel
{
    [Key(4)] public string personageId = "";
    [Key(5)] public Vector3 target;
    /// <summary>
    /// Speed is key 6 and end angle key 7 here, but MovePersonageThrowPathScenarioStep has them the
    /// other way round. Both are floats, so data stored with one order and read with the other
    /// would load without an error and exchange the two values.
    /// </summary>
    [Key(6)] public float moveSpeed;
    [Key(7)] public float rotateEndAngle;
}

[MessagePackObject]
public sealed class PersonageRotateScenarioStep : ScenarioStepModel
{
    [Key(4)] public string personageId = "";
    [Key(5)] public float angle;
}

[MessagePackObject]
public sealed class HeadRotateScenarioStep : ScenarioStepModel
{
    [Key(4)] public string personageId = "";
    [Key(5)] public float rotateAngle;
}

/// <summary>An animation of a character. Phrases of dialogues can have such steps, too.</summary>
[MessagePackObject]
public sealed class PersonageAnimationScenarioStep : ScenarioStepModel
{
    [Key(4)] public string personageId = "";
    [Key(5)] public bool RotateToCamera;
    [Key(6)] public string AnimationMode = "";
}

[MessagePackObject]
public sealed class PersonageSpeechScenarioStep : ScenarioStepModel
{
    [Key(4)] public string personageId = "";
    [Key(5)] public string speechId = "";
}
