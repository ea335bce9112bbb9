using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Google.Protobuf;

namespace Skirmish.Content;

/// <summary>
/// Finds and reads the data files. A copy in the data folder, which was downloaded or unpacked, takes precedence over the packaged
/// file. Copies are obfuscated, packaged files are not.
/// </summary>
public static class ResUtility
{
    public const string StreamDir = "d1";
    public const string ResDir = "d2";
    public const string FilesName = "files.txt";
    public const string ResVerName = "ResVer";
    public const string DataSuffix = ".bin";

    /// <summary>Raised when new data files are in place. Subscribers must discard what they have read from the old ones.</summary>
    public static event Action? ResUpdateCallback;

    public static string DataPath => Device.DataFolder + "/GameData/";

    /// <summary>The data folder of the current language.</summary>
    public static string LocalizedDataPath => DataPath + LocalizelAppContentPath;

    /// <summary>The folder of <see cref="Package"/> with the files of the current language.</summary>
    public static string LocalizelAppContentPath => Localization.Instance.CurrentLanguage + "/";

    public static void NotifyResUpdate() => ResUpdateCallback?.Invoke();

    /// <summary>Obfuscates the data. A second call restores them.</summary>
    public static void XorEncode(byte[]? datas)
    {
        for (var i = 0; i < datas?.Length; i++)
            datas[i] ^= (byte)i;
    }

    /// <summary>Reads a file that each language has its own version of. Returns an empty array if there is none.</summary>
    public static byte[] ReadAssestBytes(string path, bool bXor = true, bool bRepSuf = true)
    {
        var file = Streamed(path, bRepSuf);
        return file.ReadCopy(bXor) ?? file.ReadPackaged() ?? [];
    }

    /// <summary>Reads only the copy in the data folder.</summary>
    public static byte[]? ReadAssestBytesExt(string path, bool bXor, bool bRepSuf) => Streamed(path, bRepSuf).ReadCopy(bXor);

    public static string ReadAssetText(string path) => Encoding.UTF8.GetString(ReadAssestBytes(path));

    /// <summary>Reads a file that the package contains once for all languages.</summary>
    public static byte[]? ReadResourcesBytes(string path)
    {
        var file = Resource(path);
        return file.ReadCopy() ?? file.ReadPackaged();
    }

    public static string? ReadResourcesText(string path) =>
        ReadResourcesBytes(path) is { } bytes ? Encoding.UTF8.GetString(bytes) : null;

    public static string? ReadText(string path, ResStorageType t) => t switch
    {
        ResStorageType.StreamingAssets => ReadAssetText(path),
        ResStorageType.Resources => ReadResourcesText(path),
        _ => "",
    };

    /// <summary>
    /// Returns the result of <paramref name="parse"/> for the content of the file, or for no bytes if there is no file. A copy that
    /// cannot be parsed is deleted, and the packaged file is used instead.
    /// </summary>
    public static T Load<T>(string path, ResStorageType type, Func<byte[], T> parse)
    {
        var file = type == ResStorageType.Resources ? Resource(path) : Streamed(path);
        if (file.ReadCopy() is { } copy)
        {
            try
            {
                return parse(copy);
            }
            catch (Exception e) when (e is InvalidProtocolBufferException or JsonException)
            {
                Log.Warning($"{path}: the downloaded copy is damaged, the packaged file takes its place. {e.Message}");
                Utility.TryDelete(file.Copy);
            }
        }
        return parse(file.ReadPackaged() ?? []);
    }

    public static T LoadText<T>(string path, ResStorageType type, Func<string, T> parse) =>
        Load(path, type, bytes => parse(Encoding.UTF8.GetString(bytes)));

    /// <summary>The MD5 of a file, in the form that servers and manifests use.</summary>
    public static string md5file(string filepath)
    {
        try
        {
            using var file = File.OpenRead(filepath);
            return Convert.ToHexStringLower(MD5.HashData(file));
        }
        catch (Exception e)
        {
            throw new IOException("md5file() fail, error:" + e.Message, e);
        }
    }

    private static DataFile Streamed(string path, bool bRepSuf = true)
    {
        if (bRepSuf)
            path = Utility.ReplaceSuffix(path, DataSuffix);
        return new($"{LocalizedDataPath}{StreamDir}/{path}", LocalizelAppContentPath + path);
    }

    private static DataFile Resource(string path) => new($"{LocalizedDataPath}{ResDir}/{path}{DataSuffix}", path);

    private readonly record struct DataFile(string Copy, string Packaged)
    {
        public byte[]? ReadCopy(bool isObfuscated = true)
        {
            var bytes = Utility.SafeReadAllBytes(Copy);
            if (isObfuscated)
                XorEncode(bytes);
            return bytes;
        }

        public byte[]? ReadPackaged() => Package.ReadBytes(Packaged);
    }
}
