using Google.Protobuf;
using Google.Protobuf.Reflection;

namespace Skirmish.Content;

/// <summary>A table of rows by key. If several rows have the same key, the last one is used.</summary>
public sealed class PbResDictHolder<T, K, TElement>(string name, Func<TElement, K> key) : TableHolder(name)
    where T : class, IMessage<T>, new()
    where K : notnull
    where TElement : class
{
    private Dictionary<K, TElement>? _dict;

    public IReadOnlyDictionary<K, TElement> Dict => _dict ??= Load();

    public TElement? GetData(K id) => Dict.GetValueOrDefault(id);

    public override MessageDescriptor Message => new T().Descriptor;

    protected override void Drop() => _dict = null;

    private Dictionary<K, TElement> Load()
    {
        var dict = new Dictionary<K, TElement>();
        foreach (var row in LoadRows<T, TElement>())
            dict[key(row)] = row;
        return dict;
    }
}
