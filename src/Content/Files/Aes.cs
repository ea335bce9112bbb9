using System.Security.Cryptography;

namespace Skirmish.Content;

/// <summary>
/// AES-128 in blocks that depend on each other, into a buffer of the caller. The key begins the chain as well, so that equal
/// texts under one key look equal: good against curious eyes, not for secrets.
/// </summary>
public static class Aes
{
    public static int Encrypt(byte[] key, byte[] src, byte[] output) => Encrypt(key, src, 0, src.Length, output, 0);

    /// <summary>How many bytes were written, a multiple of 16; 0 when something does not fit.</summary>
    public static int Encrypt(byte[] key, byte[] src, int srcOffset, int srcLength, byte[] output, int outputOffset) =>
        Run(key, cipher => cipher.EncryptCbc(src.AsSpan(srcOffset, srcLength), key, output.AsSpan(outputOffset)));

    public static int Decrypt(byte[] key, byte[] src, byte[] output) => Decrypt(key, src, 0, src.Length, output, 0);

    /// <summary>How many bytes were written; 0 when this is no text under this key.</summary>
    public static int Decrypt(byte[] key, byte[] src, int srcOffset, int srcLength, byte[] output, int outputOffset) =>
        Run(key, cipher => cipher.DecryptCbc(src.AsSpan(srcOffset, srcLength), key, output.AsSpan(outputOffset)));

    private static int Run(byte[] key, Func<System.Security.Cryptography.Aes, int> work)
    {
        try
        {
            using var cipher = System.Security.Cryptography.Aes.Create();
            cipher.Key = key;
            return work(cipher);
        }
        catch (Exception e) when (e is CryptographicException or ArgumentException)
        {
            return 0;
        }
    }
}
