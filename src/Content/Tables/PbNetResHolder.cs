using Google.Protobuf;
using Skirmish.Protocol;

namespace Skirmish.Content;

/// <summary>
/// A record that the server describes while the game runs and names by its MD5. Kept in a file, so that it travels only when
/// it changed. A record from the packaged tables can take its place and is then left alone by the server's digests.
/// </summary>
public class PbNetResHolder<T>(string fileName) where T : class, IMessage<T>, new()
{
    private string _destMd5 = "";
    private bool _readFromLocal;

    /// <summary>Told whenever there is a new record.</summary>
    public event Action? UpdateCallback;

    public T? Data { get; set; }

    /// <summary>The record has to be asked for.</summary>
    public bool NeedUpdate { get; private set; } = true;

    protected virtual string FilePath => $"{Device.DataFolder}/Pb/{fileName}.dat";

    /// <summary>The digest of the version that the server has now.</summary>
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
        if (Utility.SafeReadAllBytes(FilePath) is not { } bytes || Utility.GetMd5(bytes).ToLowerInvariant() != _destMd5)
            return false;

        Data = Wire.Parse<T>(bytes);
        return true;
    }

    /// <summary>A record from the packaged tables, or none where the server has none either.</summary>
    public void SetData(T? data)
    {
        _destMd5 = "";
        Take(data, fromLocal: true);
    }

    /// <summary>A record that the server sent.</summary>
    public void SetServerData(T? data)
    {
        if (data is not null)
            Utility.TryWriteAllBytes(FilePath, data.ToByteArray());
        Take(data, fromLocal: false);
    }

    private void Take(T? data, bool fromLocal)
    {
        Data = data;
        _readFromLocal = fromLocal;
        NeedUpdate = false;
        UpdateCallback?.Invoke();
    }
}
