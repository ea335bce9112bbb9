using Google.Protobuf;
using Google.Protobuf.Collections;
using Google.Protobuf.Reflection;
using Skirmish.Protocol;

namespace Skirmish.Content;

/// <summary>
/// A configuration table: one message in one file, read when it is first asked for and again after the data changed. Its rows
/// are shared: whoever wants to change one takes a copy.
/// </summary>
public abstract class TableHolder : IDisposable
{
    protected TableHolder(string name)
    {
        ResPath = $"resbin/{name}.bin";
        ResUtility.ResUpdateCallback += OnResBinUpdate;
    }

    public string ResPath { get; }

    /// <summary>The schema of the file's one message.</summary>
    public abstract MessageDescriptor Message { get; }

    /// <summary>Told after the data changed, with the new rows to be had.</summary>
    public event Action? ReloadCallback;

    public void Dispose() => ResUtility.ResUpdateCallback -= OnResBinUpdate;

    protected abstract void Drop();

    protected T Load<T>() where T : class, IMessage<T>, new() =>
        ResUtility.Load(ResPath, ResStorageType.StreamingAssets, static bytes => Wire.Parse<T>(bytes));

    /// <summary>The one field of every table message that holds rows.</summary>
    protected IReadOnlyList<TElement> LoadRows<T, TElement>() where T : class, IMessage<T>, new() =>
        (IReadOnlyList<TElement>)typeof(T).GetProperties().First(member => member.PropertyType == typeof(RepeatedField<TElement>)).GetValue(Load<T>())!;

    private void OnResBinUpdate()
    {
        Drop();
        ReloadCallback?.Invoke();
    }
}
