using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;

namespace analyzers;

/// <summary>Templates fill bound fields, which the compiler cannot see. This suppresses its warnings that nothing sets them.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class BoundFieldSuppressor : DiagnosticSuppressor
{
    const string Why = "The field is filled from a template";

    static readonly ImmutableDictionary<string, SuppressionDescriptor> Rules = new[]
    {
        "CS0649", // never assigned
        "CS8618", // not null, but not set by the constructor
        "CS0169", // never used: a template may name an element only for others to find
        "IDE0044", // could be readonly
    }.ToImmutableDictionary(static id => id, static id => new SuppressionDescriptor("BOUND" + id, id, Why));

    public override ImmutableArray<SuppressionDescriptor> SupportedSuppressions { get; } = Rules.Values.ToImmutableArray();

    public override void ReportSuppressions(SuppressionAnalysisContext context)
    {
        foreach (var diagnostic in context.ReportedDiagnostics)
            if (IsAboutBoundFields(diagnostic, context))
                context.ReportSuppression(Suppression.Create(Rules[diagnostic.Id], diagnostic));
    }

    static bool IsAboutBoundFields(Diagnostic diagnostic, SuppressionAnalysisContext context)
    {
        // Warnings about a constructor are reported there, and name the field in an additional location.
        foreach (var location in diagnostic.AdditionalLocations.Append(diagnostic.Location))
        {
            if (location.SourceTree is not { } tree) continue;
            var node = tree.GetRoot(context.CancellationToken).FindNode(location.SourceSpan);
            if (context.GetSemanticModel(tree).GetDeclaredSymbol(node, context.CancellationToken) is IFieldSymbol field)
                return field.GetAttributes().Any(static a => a.AttributeClass?.Name == "BoundAttribute");
        }
        return false;
    }
}
