namespace Skirmish.ContentBuilder;

/// <summary>Which kinds of things the records use, and so which of them nobody ever meets.</summary>
public sealed class KindUses
{
    private readonly HashSet<Type> _families = [];
    private readonly HashSet<Type> _used = [];

    public void Note(Type family, Type kind)
    {
        _families.Add(family);
        _used.Add(kind);
    }

    /// <summary>Each family with the kinds of it that stand in no record.</summary>
    public IEnumerable<(string Family, string[] Kinds)> Unused() =>
        from family in _families.OrderBy(family => family.Name, StringComparer.Ordinal)
        let kinds = TypeFactory.GetTypes(family).Except(_used).Select(kind => kind.Name).ToArray()
        where kinds.Length > 0
        select (family.Name, kinds);
}
