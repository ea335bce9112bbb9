namespace Skirmish.Battle.Tests;

/// <summary>
/// Types are found by their attributes and names. Without these tests, a wrong declaration would cause silent errors in battles.
/// </summary>
public class DeclarationTests
{
    private static readonly Type[] Classes = typeof(BattleHost).Assembly.GetTypes();

    /// <summary>The generic base classes that have a record, and the index of the type argument for that record.</summary>
    private static readonly Dictionary<Type, int> RecordArguments = new()
    {
        [typeof(Function<>)] = 0,
        [typeof(TargetFilter<>)] = 0,
        [typeof(BuffAction<>)] = 0,
        [typeof(Crystal<>)] = 0,
        [typeof(FunctionClip<,>)] = 1,
    };

    [Fact]
    public void ResMeta_attributes_name_the_record_of_the_generic_base_class()
    {
        foreach (var type in Classes.Where(c => !c.IsAbstract))
        {
            if (GetRecordType(type) is { } record)
                Assert.True(MetaHelper.GetResMetaType(type) == record, $"[ResMeta] of {type.Name} does not name {record.Name}");
        }
    }

    [Fact]
    public void Types_in_DynMeta_attributes_derive_from_DynMeta()
    {
        foreach (var (com, data) in Classes.SelectMany(c => GetAttribute<DynMetaAttribute>(c)?.MetaTypes.Select(d => (c, d)) ?? []))
            Assert.True(data.IsSubclassOf(typeof(DynMeta)), $"{com.Name} names {data.Name}");
    }

    [Fact]
    public void Class_names_are_unique_because_records_do_not_contain_namespaces()
    {
        var duplicates = Classes.Where(c => c is { IsPublic: true, IsGenericType: false }).GroupBy(c => c.Name).Where(g => g.Count() > 1);
        Assert.Empty(duplicates.Select(g => g.Key));
    }

    private static Type? GetRecordType(Type type)
    {
        for (var current = type.BaseType; current != null; current = current.BaseType)
        {
            if (current.IsGenericType && RecordArguments.TryGetValue(current.GetGenericTypeDefinition(), out var argument))
                return current.GetGenericArguments()[argument];
        }

        return null;
    }

    private static T? GetAttribute<T>(Type type)
        where T : Attribute => (T?)Attribute.GetCustomAttribute(type, typeof(T), inherit: false);
}
