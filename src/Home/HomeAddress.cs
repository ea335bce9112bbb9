namespace Skirmish.Home;

/// <summary>
/// Where a home server is, the key that opens it and the digest of its certificate, in one line that friends send each other:
/// "192.168.1.7:4100/0F3A…". The way in from the server's own machine needs no certificate.
/// </summary>
public sealed record HomeAddress(UrlPort Server, byte[] Key, byte[] Certificate)
{
    internal const string Localhost = "127.0.0.1";

    private const int KeyDigits = 2 * CsMsgCryptor.BlockSize;
    private const int AllDigits = KeyDigits + 2 * ServerCertificate.DigestLength;

    /// <summary>Null when the text is none.</summary>
    public static HomeAddress? Parse(string? text) =>
        text?.Trim().Split('/') is [var server, var code] && new UrlPort(server) is { IsValid: true } address
        && (code.Length == AllDigits || (code.Length == KeyDigits && address.Url == Localhost)) && code.All(char.IsAsciiHexDigit)
            ? new(address, Convert.FromHexString(code[..KeyDigits]), Convert.FromHexString(code[KeyDigits..])) : null;

    /// <summary>Every link from now on leads to this server.</summary>
    public void Choose() => (TcpNetwork.DefaultCryptKey, ServerCertificate.Expected) = (Key, Certificate);

    public override string ToString() => $"{Server}/{Convert.ToHexString(Key)}{Convert.ToHexString(Certificate)}";
}
