using System.Security.Cryptography;

namespace Skirmish.Transport;

/// <summary>
/// Encrypts each message separately with AES-CBC. The key is also the initialization vector: the protocol requires it.
/// </summary>
public sealed class CsMsgCryptor
{
    public const int BlockSize = 16;

    private Aes? _cipher;

    /// <summary>16 bytes. A new key applies from the next message.</summary>
    public byte[] CryptKey
    {
        get;
        set
        {
            field = value;
            _cipher?.Dispose();
            _cipher = null;
        }
    } = [];

    /// <summary>Length after encryption: padding adds 1 to 16 bytes, up to a multiple of the block size.</summary>
    public static int CipherLength(int length) => (length / BlockSize + 1) * BlockSize;

    /// <summary>Returns the number of bytes written, or 0 on failure.</summary>
    public int Encrypt(byte[] src, int srcOffset, int srcLength, byte[] output, int outputOffset)
    {
        try
        {
            return Cipher().EncryptCbc(src.AsSpan(srcOffset, srcLength), CryptKey, output.AsSpan(outputOffset));
        }
        catch (Exception e) when (e is CryptographicException or ArgumentException)
        {
            Log.Warning($"Cannot encrypt a message: {e.Message}");
            return 0;
        }
    }

    /// <summary>
    /// Returns the length of the plaintext. The padding length in the last byte is not validated, so the result can be negative for
    /// a forged message. Throws if the input is shorter than one block, or the output too short.
    /// </summary>
    public int Decrypt(byte[] src, int srcOffset, int srcLength, byte[] output, int outputOffset)
    {
        var length = srcLength / BlockSize * BlockSize;
        if (length == 0)
            throw new CryptographicException("The message is shorter than one block.");

        Cipher().DecryptCbc(src.AsSpan(srcOffset, length), CryptKey, output.AsSpan(outputOffset), PaddingMode.None);
        return length - output[outputOffset + length - 1];
    }

    private Aes Cipher()
    {
        if (_cipher != null)
            return _cipher;

        var cipher = Aes.Create();
        cipher.Key = CryptKey;
        return _cipher = cipher;
    }
}
