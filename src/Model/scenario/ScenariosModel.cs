/*
 * Stores the scenarios with their ordered steps and looks them up by id.
 */
using MessagePack;
using Newtonsoft.Json;

namespace model.scenario;

/// <summary>The scenes that are played in the world.</summary>
[MessagePackObject]
public sealed class ScenariosModel
{
    [Key(0)] public List<ScenarioItemModel> Scenarios = [];

    public bool HasScenario(string id) => GetScenario(id) != null;

    /// <summary>
    /// Searches from the start, case-sensitively; of several equal ids the first wins, and null
    /// means none.
    /// </summary>
    public ScenarioItemModel? GetScenario(string id) => Scenarios.Find(scenario => scenario.id == id);
}

[MessagePackObject]
public sealed class ScenarioItemModel
{
    [Key(0)] public string id = "";

    [Key(1), JsonConverter(typeof(ScenarioStepsConverter))]
    public List<ScenarioStepModel> steps = [];
}
