/*
 * Decides for RecordJson how Newtonsoft.Json treats the members and collections of records.
 * CreateProperty sets the rules of each member, while the array and dictionary contracts get
 * callbacks that remove null entries after reading. The resolver keeps the contracts it has built,
 * so both options are fixed per instance, and RecordJson holds one instance for each way of
 * reading.
 */
using System.Collections;
using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace model.config;

/// <summary>Additional rules for records in JSON: members and entries that must not be null never become null.</summary>
sealed class RecordContracts(bool replacesLists = false, bool onlyProgress = false) : DefaultContractResolver
{
    /// <summary>Whether members marked with <see cref="PassingAttribute"/> are not read, and are written as null.</summary>
    public bool OnlyProgress => onlyProgress;

    protected override JsonProperty CreateProperty(MemberInfo member, MemberSerialization serialization)
    {
        var property = base.CreateProperty(member, serialization);
        // A null in the JSON then leaves the member's present value in place.
        if (IsNeverNull(member)) property.NullValueHandling = NullValueHandling.Ignore;
        // Without this, reading [3] into a list of 1 and 2 would give 1, 2, 3 instead of just 3.
        // Maps have another contract and are still merged.
        if (replacesLists && !property.Ignored && ResolveContract(property.PropertyType!) is JsonArrayContract)
            property.ObjectCreationHandling = ObjectCreationHandling.Replace;
        if (onlyProgress && member.IsDefined(typeof(PassingAttribute)))
        {
            property.ShouldDeserialize = static _ => false;
            property.ValueProvider = new NoValue();
            // Overrides the Ignore set above. The null has to be written, because ReadProgress
            // merges it over the stored value, which would otherwise remain and count as progress.
            property.NullValueHandling = NullValueHandling.Include;
        }
        return property;
    }

    // Records are rarely read or written, so compiled accessors would only delay the start.
    protected override IValueProvider CreateMemberValueProvider(MemberInfo member) => new ReflectionValueProvider(member);

    protected override JsonArrayContract CreateArrayContract(Type type)
    {
        var contract = base.CreateArrayContract(type);
        contract.OnDeserializedCallbacks.Add((list, _) =>
        {
            if (list is not IList { IsFixedSize: false } items) return;
            // Runs backwards, so that a removal does not shift entries still to be checked.
            for (var i = items.Count - 1; i >= 0; i--)
                if (items[i] == null) items.RemoveAt(i);
        });
        return contract;
    }

    protected override JsonDictionaryContract CreateDictionaryContract(Type type)
    {
        var contract = base.CreateDictionaryContract(type);
        contract.OnDeserializedCallbacks.Add((map, _) =>
        {
            if (map is not IDictionary entries) return;
            // ToList completes the search before the first removal, so the map does not change
            // while its keys are enumerated.
            foreach (var key in entries.Keys.Cast<object>().Where(key => entries[key] == null).ToList()) entries.Remove(key);
        });
        return contract;
    }

    static bool IsNeverNull(MemberInfo member)
    {
        var nullability = member switch
        {
            FieldInfo field => new NullabilityInfoContext().Create(field),
            PropertyInfo property => new NullabilityInfoContext().Create(property),
            _ => null,
        };
        // Value types also report NotNull, but are left out, so a null for an int still fails
        // instead of being ignored.
        return nullability is { ReadState: NullabilityState.NotNull } && !nullability.Type.IsValueType;
    }

    sealed class NoValue : IValueProvider
    {
        public object? GetValue(object target) => null;
        public void SetValue(object target, object? value) { }
    }
}
