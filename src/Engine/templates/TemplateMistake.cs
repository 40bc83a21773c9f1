namespace engine.templates;

/// <summary>What is wrong in a written view, where, and what was expected.</summary>
public sealed record TemplateMistake(string File, int Line, string Text)
{
    public override string ToString() => $"{File}({Line}): {Text}";
}
