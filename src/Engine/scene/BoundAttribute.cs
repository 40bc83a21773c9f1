namespace engine.scene;

/// <summary>
/// Marks a field of a component that belongs to the template: views can set it, and clones copy it. All other fields start fresh in every clone.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class BoundAttribute : Attribute;
