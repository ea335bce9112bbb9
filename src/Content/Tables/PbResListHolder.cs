using Google.Protobuf;

namespace Skirmish.Content;

/// <summary>A table of rows in the order of the file.</summary>
public sealed class PbResListHolder<T, TElement>(string name) : TableHolder(name, new T().Descriptor)
    where T : class, IMessage<T>, new()
{
    private IReadOnlyList<TElement>? _datas;

    /// <summary>Empty when there is no file.</summary>
    public IReadOnlyList<TElement> Datas => _datas ??= LoadRows<T, TElement>();

    protected override void Drop() => _datas = null;
}
