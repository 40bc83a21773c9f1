/*
 * Clones in two passes. CopyTree first creates the nodes and components and records each pair in
 * _copies; only then does CopyFields fill the marked fields, so that a reference to an object
 * later in the tree already finds its clone. CopyValue shares, redirects or copies each value, and
 * returns to CopyFields for nested records.
 */
using System.Collections;

namespace engine.scene;

/// <summary>
/// Clones a part of the tree. References to objects inside the part point to their clones; containers and nested records are copied, so that each
/// instance may change them; assets are shared.
/// </summary>
sealed class Copier
{
    /// <summary>
    /// Compares by identity, so equal but separate records get separate copies.
    /// </summary>
    readonly Dictionary<object, object> _copies = new(ReferenceEqualityComparer.Instance);
    readonly List<(Component Source, Component Copy)> _components = [];

    public static Node Copy(Node source)
    {
        var copier = new Copier();
        var copy = copier.CopyTree(source);
        foreach (var (component, twin) in copier._components) copier.CopyFields(component, twin);
        return copy;
    }

    Node CopyTree(Node source)
    {
        var copy = source.CopyPlace();
        _copies[source] = copy;
        foreach (var component in source.Components)
        {
            if (component.IsDestroyed) continue;
            var twin = (Component)BoundFields.Of(component.GetType()).Create();
            _copies[component] = twin;
            _components.Add((component, twin));
            // Only stores the switch: the twin is not created yet, so the setter stops before it
            // reads Node, which is still null.
            twin.Enabled = component.Enabled;
            copy.Add(twin);
        }
        foreach (var child in source.Children)
            if (child.Exists) CopyTree(child).SetParent(copy, keepWorldPlace: false);
        return copy;
    }

    void CopyFields(object source, object copy)
    {
        foreach (var field in BoundFields.Of(source.GetType()).All)
        {
            var value = field.GetValue(source);
            field.SetValue(copy, field.FieldType.IsValueType ? value : CopyValue(value));
        }
    }

    object? CopyValue(object? value)
    {
        switch (value)
        {
            case null or string or Delegate: return value;
            // An object outside the cloned part has no entry, so the reference stays as it is.
            case Node or Component: return _copies.GetValueOrDefault(value, value);
            // Must come before IList, which arrays implement too. Clone is shallow, so elements of
            // reference types go through CopyValue one by one.
            case Array array:
                var items = (Array)array.Clone();
                if (!array.GetType().GetElementType()!.IsValueType)
                    for (int i = 0; i < items.Length; i++) items.SetValue(CopyValue(items.GetValue(i)), i);
                return items;
            case IDictionary map:
                var entries = (IDictionary)Activator.CreateInstance(map.GetType())!;
                foreach (DictionaryEntry entry in map) entries.Add(CopyValue(entry.Key)!, CopyValue(entry.Value));
                return entries;
            case IList list:
                var copies = (IList)Activator.CreateInstance(list.GetType())!;
                foreach (var item in list) copies.Add(CopyValue(item));
                return copies;
        }
        // A type without marked fields counts as an asset and is shared.
        if (value.GetType().IsValueType || BoundFields.Of(value.GetType()).All.Count == 0) return value;
        if (_copies.TryGetValue(value, out var known)) return known;
        var record = BoundFields.Of(value.GetType()).Create();
        // Recorded before its fields are copied, so that a record that leads back to itself finds
        // this entry instead of recursing forever.
        _copies[value] = record;
        CopyFields(value, record);
        return record;
    }
}
