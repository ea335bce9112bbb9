using System.Net.Sockets;

namespace Skirmish.Transport;

/// <summary>
/// One end of a connection, polled once per frame. Methods do not throw: a network error closes the socket, stores the error code,
/// and the method returns false, 0 or null. Callbacks of asynchronous operations run on the caller's thread, in <see
/// cref="Update"/>.
/// </summary>
public abstract class BaseSocket : IDisposable
{
    private readonly List<Operation> _operations = [];
    private int _lastErrorCode;

    /// <param name="length">Bytes sent or received. 0 on failure.</param>
    public delegate void OperationCallback(int length);

    /// <param name="bytes">The datagram. Null on failure.</param>
    public delegate void ReadDgramCallback(byte[]? bytes);

    private readonly record struct Operation(Task<int> Task, OperationCallback? Finish);

    /// <summary>Called with the old state, the new state and the error code, which is 0 if there was no error.</summary>
    public Action<SocketState, SocketState, int>? StateChangeCallback { get; set; }

    public SocketState State { get; private set; }

    /// <summary>Null if closed.</summary>
    protected Socket? Socket { get; private set; }

    /// <summary>
    /// Error code of the last state change. The same on all systems: 10054 for a connection reset, 10061 for a refused connection.
    /// </summary>
    public int GetErrorCode() => _lastErrorCode;

    public static int GetExcptionCode(Exception e) =>
        (int)((e as SocketException ?? e.InnerException as SocketException)?.SocketErrorCode ?? SocketError.Success);

    /// <summary>Does nothing if the address is invalid.</summary>
    public abstract void Connect(UrlPort address);

    public abstract bool Write(byte[] bytes, int offset, int length);

    /// <summary>Reads exactly <paramref name="length"/> bytes. Returns false if fewer are available.</summary>
    public abstract bool Read(byte[] bytes, int offset, int length);

    /// <summary>Reads up to <paramref name="length"/> available bytes without blocking, and returns their number.</summary>
    public abstract int TryRead(byte[] bytes, int offset, int length);

    /// <summary>Blocks until a datagram arrives, and returns its length.</summary>
    public abstract int ReadDgram(byte[] bytes, int offset, int length);

    /// <summary>Reads a datagram without blocking, and returns its length. Returns 0 if none is available.</summary>
    public abstract int TryReadDgram(byte[] bytes, int offset, int length);

    public abstract void AsyncRead(byte[] bytes, int offset, int length, OperationCallback? callback);
    public abstract void AsyncReadDgram(ReadDgramCallback? callback);

    public virtual void AsyncWrite(byte[] bytes, int offset, int length, OperationCallback? callback) =>
        Begin(socket => socket.SendAsync(bytes.AsMemory(offset, length)).AsTask(), callback);

    /// <summary>Calls the callbacks of completed asynchronous operations.</summary>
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

    /// <summary>Closes the socket. Callbacks of pending operations are never called.</summary>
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

    /// <summary>Replaces the current socket.</summary>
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

    protected int GetAvailable()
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
