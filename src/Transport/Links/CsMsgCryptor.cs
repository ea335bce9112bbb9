using System.Security.Cryptography;

namespace Skirmish.Transport;

/// <summary>
/// Enciphers each message on its own: AES in CBC mode, the key also being the first block of the chain, as every peer does it.
/// </summary>
public sealed class CsMsgCryptor
{
    public const int BlockSize = 16;

    private Aes? _cipher;

    /// <summary>16 bytes. Used from the next message on.</summary>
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

    /// <summary>Length of the ciphertext: one to sixteen bytes more, up to a whole number of blocks.</summary>
    public static int CipherLength(int length) => (length / BlockSize + 1) * BlockSize;

    /// <summary>The number of bytes written, 0 when it failed.</summary>
    public int Encrypt(byte[] src, int srcOffset, int srcLength, byte[] output, int outputOffset)
    {
        try
        {
            return Cipher().EncryptCbc(src.AsSpan(srcOffset, srcLength), CryptKey, output.AsSpan(outputOffset));
        }
        catch (Exception e) when (e is CryptographicException or ArgumentException)
        {
            Log.Warning($"A message could not be enciphered: {e.Message}");
            return 0;
        }
    }

    /// <summary>
    /// The length of the plaintext. The last byte tells how much was filled up and is believed: a made-up one can give a
    /// negative length. Throws when there is not one whole block, or no room for all of them.
    /// </summary>
    public int Decrypt(byte[] src, int srcOffset, int srcLength, byte[] output, int outputOffset)
    {
        var length = srcLength / BlockSize * BlockSize;
        if (length == 0)
            throw new CryptographicException("The message holds no whole block.");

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
