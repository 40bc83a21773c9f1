using engine;
using model.config;

namespace core;

/// <summary>
/// Assigns the player to a variant of every running test. Each byte of the player's random id is a slot, and each test uses one of them.
/// </summary>
public sealed class ABTestController
{
    readonly byte[] _slots;
    readonly Dictionary<CONFIG, string> _postfixes = [];

    public ABTestController(string userId, ABTestModel tests)
    {
        _slots = Guid.TryParse(userId, out var id) ? Convert.FromHexString(id.ToString("N")) : new byte[16];
        foreach (var test in tests.activeTests)
            foreach (var config in test.configs)
                Choose(test, config);
    }

    public int GetUserGroup() => _slots[^1];

    public int GetValueBySlot(int slot) => _slots.ElementAtOrDefault(slot);

    /// <summary>Returns the suffix for a configuration's name; empty for most players.</summary>
    public string GetConfigPostfix(CONFIG config) => _postfixes.GetValueOrDefault(config, "");

    void Choose(ABTestGroupModel test, CONFIG config)
    {
        if (_postfixes.ContainsKey(config)) Log.Error($"Ab test contains duplicate config in another slot! Config: {config}");
        else if (test.slot < 0 || test.slot >= _slots.Length) Log.Error($"Ab test not contains slot: {test.slot}");
        else if (_slots[test.slot] % (test.branches.Count + 1) is > 0 and var branch) _postfixes[config] = test.branches[branch - 1];
    }
}
