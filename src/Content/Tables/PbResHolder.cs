using Google.Protobuf;

namespace Skirmish.Content;

/// <summary>A table that is one record.</summary>
public sealed class PbResHolder<T>(string name) : TableHolder(name, new T().Descriptor)
    where T : class, IMessage<T>, new()
{
    private T? _data;

    public T Data => _data ??= Load<T>();

    protected override void Drop() => _data = null;
}
