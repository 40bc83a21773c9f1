namespace engine.scene;

/// <summary>
/// Marks a component's field whose value belongs to the template: views are written with it, and copies carry it.
/// Everything else a component holds starts anew in every copy.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class BoundAttribute : Attribute;
