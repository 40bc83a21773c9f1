namespace engine.templates;

/// <summary>A mistake in a view, with its place and the expected form.</summary>
public sealed record TemplateMistake(string File, int Line, string Text)
{
    public override string ToString() => $"{File}({Line}): {Text}";
}
