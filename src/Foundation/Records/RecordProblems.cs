using System.Collections.Concurrent;
using System.ComponentModel.DataAnnotations;
using System.Reflection;

namespace Skirmish.Foundation;

/// <summary>
/// Validates a single record: ranges, missing types, and the rules of <see cref="ICheckedRecord"/>. Nested records are not
/// validated.
/// </summary>
public static class RecordProblems
{
    private static readonly ConcurrentDictionary<Type, Func<object, string?>[]> LimitTable = new();

    public static IEnumerable<string> Find(object record)
    {
        foreach (var test in LimitTable.GetOrAdd(record.GetType(), static type => [.. Limits(type)]))
        {
            if (test(record) is { } problem)
                yield return problem;
        }

        if (record is SerializableMeta { Type: null, MayBeEmpty: false })
            yield return $"a {record.GetType().Name} needs a type";

        foreach (var problem in (record as ICheckedRecord)?.FindProblems() ?? [])
            yield return problem;
    }

    private static IEnumerable<Func<object, string?>> Limits(Type type)
    {
        foreach (var field in JsonRecord.Fields(type))
        {
            if (field.GetCustomAttribute<RangeAttribute>() is { } range)
                yield return record => range.IsValid(field.GetValue(record)) ? null : range.FormatErrorMessage(field.Name);
            if (field.GetCustomAttribute<FixedNumberAttribute>() is { Ranged: true } limits)
                yield return record => TestFixed(field, (long)field.GetValue(record)!, limits);
        }
    }

    private static string? TestFixed(FieldInfo field, long number, FixedNumberAttribute limits) =>
        number >= limits.Min && number <= limits.Max
            ? null
            : $"{field.Name} must be between {FixedMath.FixToDouble(limits.Min)} and {FixedMath.FixToDouble(limits.Max)}.";
}
