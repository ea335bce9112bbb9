using System.Text;
using Google.Protobuf;

namespace Skirmish.Content.Tests;

/// <summary>Base class of tests with their own package and data folder. These are global, so the tests cannot run in parallel.</summary>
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

    /// <summary>Adds a file to the package.</summary>
    protected void Pack(string key, byte[] bytes) => Utility.SafeWriteAllBytes(Path.Combine(_root, "package", key), bytes);

    protected void Pack(string key, string text) => Pack(key, Encoding.UTF8.GetBytes(text));

    protected void Pack(string key, IMessage message) => Pack(key, message.ToByteArray());

    /// <summary>Stores a file in the data folder, in the same way as an update.</summary>
    protected static void Download(string path, byte[] bytes)
    {
        var scrambled = bytes.ToArray();
        ResUtility.XorEncode(scrambled);
        Utility.SafeWriteAllBytes(ResUtility.LocalizedDataPath + path, scrambled);
    }

    protected static void Download(string path, string text) => Download(path, Encoding.UTF8.GetBytes(text));

    /// <summary>Reloads everything, as after an update.</summary>
    protected void Update()
    {
        ShowPackage();
        ResUtility.NotifyResUpdate();
    }

    /// <summary>Makes the packed files available.</summary>
    protected void ShowPackage() => Package.UseFolder(Path.Combine(_root, "package"));
}
