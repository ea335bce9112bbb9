using Google.Protobuf;
using Google.Protobuf.Collections;
using Google.Protobuf.Reflection;
using Skirmish.Protocol;

namespace Skirmish.Content;

/// <summary>
/// A configuration table: one message in one file. It is read on first use, and again after the data have changed. The rows are
/// shared, so they must be copied before they are modified.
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

    /// <summary>Raised after the data have changed. The new rows are already available.</summary>
    public event Action? ReloadCallback;

    public void Dispose() => ResUtility.ResUpdateCallback -= OnResBinUpdate;

    protected abstract void Drop();

    protected T Load<T>() where T : class, IMessage<T>, new() =>
        ResUtility.Load(ResPath, ResStorageType.StreamingAssets, static bytes => Wire.Parse<T>(bytes));

    /// <summary>The only field of the table's message that contains rows.</summary>
    protected IReadOnlyList<TElement> LoadRows<T, TElement>() where T : class, IMessage<T>, new() =>
        (IReadOnlyList<TElement>)typeof(T).GetProperties().First(member => member.PropertyType == typeof(RepeatedField<TElement>))
            .GetValue(Load<T>())!;

    private void OnResBinUpdate()
    {
        Drop();
        ReloadCallback?.Invoke();
    }
}
