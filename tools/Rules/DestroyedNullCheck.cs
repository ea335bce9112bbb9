using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Skirmish.Rules;

/// <summary>
/// A destroyed engine object equals null, but `?.`, `??`, `??=`, `is null` and `is not null` do not use the overloaded operator, and treat
/// it as alive. This rule forbids them for engine objects.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class DestroyedNullCheck : DiagnosticAnalyzer
{
    private static readonly DiagnosticDescriptor Rule = new(
        "SK0001", "Null check that ignores destruction of an engine object",
        "'{0}' does not detect that a {1} was destroyed: compare with == null, or use the object as a condition",
        "Skirmish", DiagnosticSeverity.Error, isEnabledByDefault: true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [Rule];

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterOperationAction(Check, OperationKind.ConditionalAccess, OperationKind.Coalesce,
            OperationKind.CoalesceAssignment, OperationKind.IsPattern);
    }

    private static void Check(OperationAnalysisContext context)
    {
        var (tested, syntax) = context.Operation switch
        {
            IConditionalAccessOperation o => (o.Operation, "?."),
            ICoalesceOperation o => (o.Value, "??"),
            ICoalesceAssignmentOperation o => (o.Target, "??="),
            IIsPatternOperation { Pattern: IConstantPatternOperation p } o when IsNull(p) => (o.Value, "is null"),
            IIsPatternOperation { Pattern: INegatedPatternOperation { Pattern: IConstantPatternOperation p } } o when IsNull(p) =>
                (o.Value, "is not null"),
            _ => (null, ""),
        };
        if (tested?.Type is { } type && IsEngineObject(type))
            context.ReportDiagnostic(Diagnostic.Create(Rule, context.Operation.Syntax.GetLocation(), syntax, type.Name));
    }

    private static bool IsNull(IConstantPatternOperation pattern) => pattern.Value.ConstantValue is { HasValue: true, Value: null };

    private static bool IsEngineObject(ITypeSymbol? type)
    {
        while (type is { Name: not "EngineObject" })
            type = type is ITypeParameterSymbol parameter ? parameter.ConstraintTypes.FirstOrDefault() : type.BaseType;
        return type != null;
    }
}
