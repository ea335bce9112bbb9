using System.IO.Compression;
using System.Security.Cryptography;

namespace Skirmish.Foundation;

// ZIP archives. One with a password is encrypted as a whole: salt, authentication tag, encrypted archive.
public static partial class Utility
{
    private const int SaltSize = 16;
    private const int TagSize = 16;

    public static bool Zip(string source, string archive, out string error) => Zip(source, archive, "", out error);

    public static bool Zip(string source, string archive, string password, out string error) =>
        Try(() => ZipDirectory(source, archive, password) || ZipFile(source, archive, password), out error);

    /// <summary>Returns false if the folder does not exist.</summary>
    public static bool ZipDirectory(string folder, string archive, string password)
    {
        if (!Directory.Exists(folder))
            return false;

        var files = Directory.GetFiles(folder, "*", SearchOption.AllDirectories);
        WriteArchive(archive, password, files.Select(file => (file, Path.GetRelativePath(folder, file).Replace('\\', '/'))));
        return true;
    }

    /// <summary>Returns false if the file does not exist.</summary>
    public static bool ZipFile(string file, string archive, string password)
    {
        if (!File.Exists(file))
            return false;

        WriteArchive(archive, password, [(file, Path.GetFileName(file))]);
        return true;
    }

    public static bool UPZipFile(string archive, string folder, out string error) => UPZipFile(archive, folder, "", out error);

    public static bool UPZipFile(string archive, string folder, string password, out string error) =>
        Try(() => UPZipFileByPassword(archive, folder, password), out error);

    /// <summary>Extracts the archive into the folder. Throws if an entry's path leaves the folder.</summary>
    public static bool UPZipFileByPassword(string archive, string folder, string password)
    {
        var bytes = File.ReadAllBytes(archive.Trim());
        using var zip = new ZipArchive(new MemoryStream(password == "" ? bytes : Decrypt(bytes, password)));
        foreach (var entry in zip.Entries)
        {
            var path = PathBelow(folder, entry.FullName)
                ?? throw new InvalidDataException($"'{entry.FullName}' is outside of the target folder.");
            if (entry.Name == "")
            {
                EnsureFolder(path);
                continue;
            }

            EnsureParentFolder(path);
            entry.ExtractToFile(path, overwrite: true);
        }
        return true;
    }

    private static void WriteArchive(string archive, string password, IEnumerable<(string File, string Entry)> files)
    {
        var output = new MemoryStream();
        using (var zip = new ZipArchive(output, ZipArchiveMode.Create, leaveOpen: true))
        {
            foreach (var (file, entry) in files)
                zip.CreateEntryFromFile(file, entry);
        }
        SafeWriteAllBytes(archive, password == "" ? output.ToArray() : Encrypt(output.ToArray(), password));
    }

    private static byte[] Encrypt(byte[] bytes, string password)
    {
        var encryptedBytes = new byte[SaltSize + TagSize + bytes.Length];
        var salt = encryptedBytes.AsSpan(0, SaltSize);
        RandomNumberGenerator.Fill(salt);
        using var cipher = CreateCipher(password, salt);
        cipher.Encrypt(Nonce, bytes, encryptedBytes.AsSpan(SaltSize + TagSize), encryptedBytes.AsSpan(SaltSize, TagSize));
        return encryptedBytes;
    }

    private static byte[] Decrypt(byte[] encryptedBytes, string password)
    {
        if (encryptedBytes.Length < SaltSize + TagSize)
            throw new InvalidDataException("The archive is truncated.");

        var bytes = new byte[encryptedBytes.Length - SaltSize - TagSize];
        using var cipher = CreateCipher(password, encryptedBytes.AsSpan(0, SaltSize));
        cipher.Decrypt(Nonce, encryptedBytes.AsSpan(SaltSize + TagSize), encryptedBytes.AsSpan(SaltSize, TagSize), bytes);
        return bytes;
    }

    // A constant nonce is safe here, because every archive has its own key, derived from its salt.
    private static ReadOnlySpan<byte> Nonce => new byte[12];

    private static AesGcm CreateCipher(string password, ReadOnlySpan<byte> salt) =>
        new(Rfc2898DeriveBytes.Pbkdf2(password, salt, 600_000, HashAlgorithmName.SHA256, 32), TagSize);

    private static bool Try(Func<bool> action, out string error)
    {
        error = "";
        try
        {
            return action();
        }
        catch (Exception e)
        {
            error = e.Message;
            return false;
        }
    }
}
