using Google.Protobuf;
using Skirmish.Protocol;

namespace Skirmish.Content;

/// <summary>
/// A record that the server can change while the game runs, and that is identified by its MD5. It is cached in a file, so that it
/// is only sent when it has changed. A record from the packaged tables can replace it; digests from the server are then ignored.
/// </summary>
public class PbNetResHolder<T>(string fileName) where T : class, IMessage<T>, new()
{
    private string _destMd5 = "";
    private bool _readFromLocal;

    /// <summary>Raised when there is a new record.</summary>
    public event Action? UpdateCallback;

    public T? Data { get; set; }

    /// <summary>True if the record must be requested from the server.</summary>
    public bool NeedUpdate { get; private set; } = true;

    protected virtual string FilePath => $"{Device.DataFolder}/Pb/{fileName}.dat";

    /// <summary>Sets the digest of the server's current version.</summary>
    public void SetMd5(string? md5)
    {
        md5 ??= "";
        if (_readFromLocal || md5 == _destMd5)
            return;

        var first = _destMd5 == "";
        _destMd5 = md5;
        NeedUpdate = !(first && LoadFromCache());
        if (!NeedUpdate)
            UpdateCallback?.Invoke();
    }

    public bool LoadFromCache()
    {
        if (Utility.TryReadAllBytes(FilePath) is not { } bytes || Utility.GetMd5(bytes).ToLowerInvariant() != _destMd5)
            return false;

        Data = Wire.Parse<T>(bytes);
        return true;
    }

    /// <summary>Sets a record from the packaged tables. Null if the server has none either, so that it is not requested again.</summary>
    public void SetData(T? data)
    {
        _destMd5 = "";
        SetRecord(data, fromLocal: true);
    }

    /// <summary>Sets a record that the server has sent.</summary>
    public void SetServerData(T? data)
    {
        if (data is not null)
            Utility.TryWriteAllBytes(FilePath, data.ToByteArray());
        SetRecord(data, fromLocal: false);
    }

    private void SetRecord(T? data, bool fromLocal)
    {
        Data = data;
        _readFromLocal = fromLocal;
        NeedUpdate = false;
        UpdateCallback?.Invoke();
    }
}
