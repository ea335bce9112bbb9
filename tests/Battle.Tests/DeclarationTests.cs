namespace Skirmish.Battle.Tests;

/// <summary>Kinds are found by attributes and names, so a slip there fails silently in a battle. Here it fails loudly.</summary>
public class DeclarationTests
{
    private static readonly Type[] Classes = typeof(BattleHost).Assembly.GetTypes();

    /// <summary>The generic bases that read a record of their own, and which argument is that record.</summary>
    private static readonly Dictionary<Type, int> RecordArguments = new()
    {
        [typeof(Function<>)] = 0,
        [typeof(TargetFilter<>)] = 0,
        [typeof(BuffAction<>)] = 0,
        [typeof(Crystal<>)] = 0,
        [typeof(FunctionClip<,>)] = 1,
    };

    [Fact]
    public void A_kind_names_the_record_that_it_reads()
    {
        foreach (var kind in Classes.Where(c => !c.IsAbstract))
        {
            if (RecordOf(kind) is { } record)
                Assert.True(MetaHelper.GetResMetaType(kind) == record, $"[ResMeta] of {kind.Name} does not name {record.Name}");
        }
    }

    [Fact]
    public void Data_of_one_entity_derives_from_DynMeta()
    {
        foreach (var (com, data) in Classes.SelectMany(c => Named<DynMetaAttribute>(c)?.MetaTypes.Select(d => (c, d)) ?? []))
            Assert.True(data.IsSubclassOf(typeof(DynMeta)), $"{com.Name} asks for {data.Name}");
    }

    [Fact]
    public void Records_name_classes_without_their_namespace_so_no_name_comes_twice()
    {
        var twice = Classes.Where(c => c is { IsPublic: true, IsGenericType: false }).GroupBy(c => c.Name).Where(g => g.Count() > 1);
        Assert.Empty(twice.Select(g => g.Key));
    }

    private static Type? RecordOf(Type kind)
    {
        for (var type = kind.BaseType; type != null; type = type.BaseType)
        {
            if (type.IsGenericType && RecordArguments.TryGetValue(type.GetGenericTypeDefinition(), out var argument))
                return type.GetGenericArguments()[argument];
        }

        return null;
    }

    private static T? Named<T>(Type type)
        where T : Attribute => (T?)Attribute.GetCustomAttribute(type, typeof(T), inherit: false);
}
