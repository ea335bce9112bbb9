using System.Text;
using Google.Protobuf;

namespace Skirmish.Content.Tests;

/// <summary>
/// Tests with a package and a data folder of their own. There is one of each in a process, so these tests run one by one.
/// </summary>
[Collection("Game folders")]
public abstract class GameFolderTests : IDisposable
{
    private readonly string _root = Directory.CreateTempSubdirectory("skirmish").FullName;

    protected GameFolderTests()
    {
        Device.UsePersistentData(Path.Combine(_root, "data"));
        Localization.CreateInstance();
        Update();
    }

    public virtual void Dispose()
    {
        GC.SuppressFinalize(this);
        Utility.DeleteFolder(_root);
    }

    /// <summary>Puts a file into the package.</summary>
    protected void Pack(string key, byte[] bytes) => Utility.SafeWriteAllBytes(Path.Combine(_root, "package", key), bytes);

    protected void Pack(string key, string text) => Pack(key, Encoding.UTF8.GetBytes(text));

    protected void Pack(string key, IMessage message) => Pack(key, message.ToByteArray());

    /// <summary>Puts a copy into the data folder the way updates do.</summary>
    protected static void Download(string path, byte[] bytes)
    {
        var scrambled = bytes.ToArray();
        ResUtility.XorEncode(scrambled);
        Utility.SafeWriteAllBytes(ResUtility.LocalizedDataPath + path, scrambled);
    }

    protected static void Download(string path, string text) => Download(path, Encoding.UTF8.GetBytes(text));

    /// <summary>New files are in place: everything is read anew.</summary>
    protected void Update()
    {
        ShowPackage();
        ResUtility.NotifyResUpdate();
    }

    /// <summary>What was packed can be found from now on.</summary>
    protected void ShowPackage() => Package.UseFolder(Path.Combine(_root, "package"));
}
