/*
 * Parses the table's file when Data is first read, and keeps that message until the base class
 * calls Drop.
 */
using Google.Protobuf;
using Google.Protobuf.Reflection;

namespace Skirmish.Content;

/// <summary>A table that is one record.</summary>
public sealed class PbResHolder<T>(string name) : TableHolder(name)
    where T : class, IMessage<T>, new()
{
    private T? _data;

    public T Data => _data ??= Load<T>();

    public override MessageDescriptor Message => new T().Descriptor;

    /// <summary>
    /// Only clears this reference: callers that kept the old message still hold the outdated data.
    /// </summary>
    protected override void Drop() => _data = null;
}
