/*
 * Turns the text of a behaviour step into a delegate that takes an agent and returns a long. The
 * constructor finds the operation by name, parses each argument into an expression, decides how
 * the result is to be read and compiles the call. Unknown operations and wrong argument counts
 * throw InvalidDataException there, which AsDoMeta.FindProblems reports as text. Run then does no
 * more parsing.
 */
using System.Globalization;
using System.Linq.Expressions;
using System.Reflection;

namespace Skirmish.Battle;

/// <summary>Calls an operation of <see cref="EntityAgent"/> with fixed arguments. Compiled once, because trees run often.</summary>
public sealed class AgentCall
{
    /// <summary>
    /// The key is the name alone, so two marked overloads with the same name would throw here and
    /// make the type unusable.
    /// </summary>
    private static readonly Dictionary<string, MethodInfo> Operations = typeof(EntityAgent)
        .GetMethods(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly)
        .Where(method => !method.IsSpecialName && method.GetCustomAttribute<AgentOperationAttribute>() != null)
        .ToDictionary(method => method.Name);

    /// <summary>
    /// The calls and the lambda must share this one instance, because expression trees match
    /// parameters by reference, not by name.
    /// </summary>
    private static readonly ParameterExpression Agent = Expression.Parameter(typeof(EntityAgent));
    private static readonly MethodInfo GetVariable = typeof(EntityAgent).GetMethod(nameof(EntityAgent.GetVariable))!;

    public AgentCall(string name, string[] arguments, string than)
    {
        var operation = Find(name);
        var parameters = operation.GetParameters();
        if (parameters.Length != arguments.Length)
            throw new InvalidDataException($"'{name}' takes {parameters.Length} arguments, not {arguments.Length}.");

        var call = Expression.Call(
            Agent, operation, parameters.Zip(arguments, (parameter, text) => ParseArgument(text, parameter.ParameterType)));
        var type = operation.ReturnType;
        Kind = type == typeof(void) ? ResultKind.None : type == typeof(AgentStatus) ? ResultKind.Status : ResultKind.Number;
        // A bool result becomes 1 or 0 and is compared with 0, whatever the text says, so the
        // default Greater means true. Other texts are parsed as the return type, which lets an
        // enum result be compared with a value's name.
        if (Kind == ResultKind.Number)
            Than = type == typeof(bool) ? 0 : ParseNumber(than, type) ?? throw new InvalidDataException($"'{than}' is not a number.");
        Run = Expression.Lambda<Func<EntityAgent, long>>(ToNumber(call), Agent).Compile();
    }

    public enum ResultKind { None, Status, Number }

    public ResultKind Kind { get; }
    /// <summary>The number with which the result is compared. Only used for <see cref="ResultKind.Number"/>.</summary>
    public long Than { get; }
    public Func<EntityAgent, long> Run { get; }

    private static MethodInfo Find(string name) =>
        Operations.GetValueOrDefault(name) ?? throw new InvalidDataException($"Agents have no operation '{name}'.");

    private static Expression ParseArgument(string text, Type type)
    {
        // The order decides what a text means: a number or enum value wins over an operation, and
        // an operation over a variable.
        if (ParseNumber(text, type) is { } number)
            return Expression.Convert(Expression.Constant(number), type);

        // The types must be identical: GetLockTarget fits a uint parameter, but not an int. The
        // operation is called anew on each run.
        if (Operations.GetValueOrDefault(text) is { } operation && operation.ReturnType == type && operation.GetParameters().Length == 0)
            return Expression.Call(Agent, operation);

        // Other text for a primitive parameter is taken as a variable name and looked up only at
        // run time.
        return type.IsPrimitive
            ? Expression.Convert(Expression.Call(Agent, GetVariable, Expression.Constant(text)), type)
            : throw new InvalidDataException($"'{text}' is not a valid {type.Name}.");
    }

    // Parameters of type long are fixed-point numbers, written as decimals like everywhere in records.
    private static long? ParseNumber(string text, Type type)
    {
        if (type.IsEnum)
            return Enum.TryParse(type, text, out var value) ? Convert.ToInt64(value, CultureInfo.InvariantCulture) : null;

        // For a long, "1.5" becomes one and a half times FixedMath.One. For other types the cast
        // drops the fraction, so "2.9" becomes 2.
        return type.IsPrimitive && decimal.TryParse(text, NumberStyles.Number, CultureInfo.InvariantCulture, out var number)
            ? (long)(type == typeof(long) ? number * FixedMath.One : number)
            : null;
    }

    private static Expression ToNumber(Expression call)
    {
        if (call.Type == typeof(void) || call.Type == typeof(Vector2d))
            return Expression.Block(call, Expression.Constant(0L));

        return call.Type == typeof(bool)
            ? Expression.Condition(call, Expression.Constant(1L), Expression.Constant(0L))
            : Expression.Convert(call, typeof(long));
    }
}

/// <summary>Marks a method that an <see cref="AgentTree"/> may call.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class AgentOperationAttribute : Attribute;
