using System.Net.Sockets;

namespace Skirmish.Transport;

/// <summary>
/// One end of a connection, polled once a frame. Nothing throws: whatever fails closes the socket with the failure's number, and
/// the operation answers false, 0 or null. Everything happens on the caller's thread: what was begun asynchronously is finished
/// by <see cref="Update"/>.
/// </summary>
public abstract class BaseSocket : IDisposable
{
    private readonly List<Operation> _operations = [];
    private int _lastErrorCode;

    /// <param name="length">Bytes sent or received, 0 after a failure.</param>
    public delegate void OperationCallback(int length);

    /// <param name="bytes">One datagram, null after a failure.</param>
    public delegate void ReadDgramCallback(byte[]? bytes);

    private readonly record struct Operation(Task<int> Task, OperationCallback? Finish);

    /// <summary>Gets the old state, the new one and the number of the failure, 0 without one.</summary>
    public Action<SocketState, SocketState, int>? StateChangeCallback { get; set; }

    public SocketState State { get; private set; }

    /// <summary>The platform's socket; null when closed.</summary>
    protected Socket? Socket { get; private set; }

    /// <summary>The failure that brought the present state, numbered alike on all systems: 10054 for a reset, 10061 for a refusal.</summary>
    public int GetErrorCode() => _lastErrorCode;

    public static int GetExcptionCode(Exception e) =>
        (int)((e as SocketException ?? e.InnerException as SocketException)?.SocketErrorCode ?? SocketError.Success);

    /// <summary>Does nothing for an address that isn't valid.</summary>
    public abstract void Connect(UrlPort address);

    public abstract bool Write(byte[] bytes, int offset, int length);

    /// <summary>Reads exactly this much; false when it isn't there.</summary>
    public abstract bool Read(byte[] bytes, int offset, int length);

    /// <summary>Reads at most this much of what has arrived, without waiting.</summary>
    public abstract int TryRead(byte[] bytes, int offset, int length);

    /// <summary>Waits for a datagram and answers its size.</summary>
    public abstract int ReadDgram(byte[] bytes, int offset, int length);

    /// <summary>The size of a datagram that was waiting, 0 without one.</summary>
    public abstract int TryReadDgram(byte[] bytes, int offset, int length);

    public abstract void AsyncRead(byte[] bytes, int offset, int length, OperationCallback? callback);
    public abstract void AsyncReadDgram(ReadDgramCallback? callback);

    public virtual void AsyncWrite(byte[] bytes, int offset, int length, OperationCallback? callback) =>
        Begin(socket => socket.SendAsync(bytes.AsMemory(offset, length)).AsTask(), callback);

    /// <summary>Finishes what was begun and is done by now.</summary>
    public virtual void Update()
    {
        for (var i = 0; i < _operations.Count;)
        {
            var (task, finish) = _operations[i];
            if (!task.IsCompleted)
            {
                i++;
                continue;
            }

            _operations.RemoveAt(i);
            if (task.Exception?.InnerException is { } failure)
                Fail(failure);
            finish?.Invoke(task.IsCompletedSuccessfully ? task.Result : 0);
        }
    }

    /// <summary>Operations still under way never call back.</summary>
    public virtual void Close(int errorCode)
    {
        _operations.Clear();
        Socket?.Dispose();
        Socket = null;
        ChangeState(SocketState.Invalid, errorCode);
    }

    public void Dispose() => Close(0);

    protected void ChangeState(SocketState state, int errorCode)
    {
        if (state == State)
            return;

        var old = State;
        State = state;
        _lastErrorCode = errorCode;
        StateChangeCallback?.Invoke(old, state, errorCode);
    }

    /// <summary>Takes the place of the present socket.</summary>
    protected Socket Open(Socket socket)
    {
        Close(0);
        return Socket = socket;
    }

    protected void Begin(Func<Socket, Task<int>> operation, OperationCallback? callback)
    {
        if (Socket is { } socket)
            _operations.Add(new(operation(socket), callback));
        else
            callback?.Invoke(0);
    }

    protected int Waiting()
    {
        try
        {
            return Socket?.Available ?? 0;
        }
        catch (Exception e) when (IsFailure(e))
        {
            return Fail(e);
        }
    }

    protected bool CanRead()
    {
        try
        {
            return Socket?.Poll(0, SelectMode.SelectRead) ?? false;
        }
        catch (Exception e) when (IsFailure(e))
        {
            return Fail(e) > 0;
        }
    }

    protected int Receive(Span<byte> bytes)
    {
        try
        {
            return Socket?.Receive(bytes) ?? 0;
        }
        catch (Exception e) when (IsFailure(e))
        {
            return Fail(e);
        }
    }

    protected int Send(ReadOnlySpan<byte> bytes)
    {
        try
        {
            return Socket?.Send(bytes) ?? 0;
        }
        catch (Exception e) when (IsFailure(e))
        {
            return Fail(e);
        }
    }

    protected static bool IsFailure(Exception e) => e is SocketException or ObjectDisposedException or InvalidOperationException;

    protected int Fail(Exception e)
    {
        Close(GetExcptionCode(e));
        return 0;
    }
}
