using System.Security.Cryptography;

namespace Skirmish.Content;

/// <summary>
/// AES-128 in CBC mode, into a buffer of the caller. The key is also the initialization vector, so equal plaintexts have equal
/// ciphertexts. This hides data from casual readers, but is not sufficient for secrets.
/// </summary>
public static class Aes
{
    public static int Encrypt(byte[] key, byte[] src, byte[] output) => Encrypt(key, src, 0, src.Length, output, 0);

    /// <summary>Returns the number of bytes written, a multiple of 16; 0 if the buffer is too small.</summary>
    public static int Encrypt(byte[] key, byte[] src, int srcOffset, int srcLength, byte[] output, int outputOffset) =>
        Run(key, cipher => cipher.EncryptCbc(src.AsSpan(srcOffset, srcLength), key, output.AsSpan(outputOffset)));

    public static int Decrypt(byte[] key, byte[] src, byte[] output) => Decrypt(key, src, 0, src.Length, output, 0);

    /// <summary>Returns the number of bytes written; 0 if the data were not encrypted with this key.</summary>
    public static int Decrypt(byte[] key, byte[] src, int srcOffset, int srcLength, byte[] output, int outputOffset) =>
        Run(key, cipher => cipher.DecryptCbc(src.AsSpan(srcOffset, srcLength), key, output.AsSpan(outputOffset)));

    private static int Run(byte[] key, Func<System.Security.Cryptography.Aes, int> transform)
    {
        try
        {
            using var cipher = System.Security.Cryptography.Aes.Create();
            cipher.Key = key;
            return transform(cipher);
        }
        catch (Exception e) when (e is CryptographicException or ArgumentException)
        {
            return 0;
        }
    }
}
