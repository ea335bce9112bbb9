using Google.Protobuf;
using Google.Protobuf.Reflection;

namespace Skirmish.Content;

/// <summary>A table of rows in the order of the file.</summary>
public sealed class PbResListHolder<T, TElement>(string name) : TableHolder(name)
    where T : class, IMessage<T>, new()
{
    private IReadOnlyList<TElement>? _datas;

    /// <summary>Empty if there is no file.</summary>
    public IReadOnlyList<TElement> Datas => _datas ??= LoadRows<T, TElement>();

    public override MessageDescriptor Message => new T().Descriptor;

    protected override void Drop() => _datas = null;
}
