namespace Skirmish.Backend;

/// <summary>
/// The address, key and certificate hash of a server, in one line of text that players can send to their friends:
/// "192.168.1.7:4100/0F3A…". Clients on the server's own machine need no certificate.
/// </summary>
public sealed record ServerAddress(UrlPort Endpoint, byte[] Key, byte[] Certificate)
{
    internal const string Localhost = "127.0.0.1";

    private const int KeyDigits = 2 * CsMsgCryptor.BlockSize;
    private const int TotalDigits = KeyDigits + 2 * ServerCertificate.DigestLength;

    /// <summary>Returns null if the text is not a valid address.</summary>
    public static ServerAddress? Parse(string? text) =>
        text?.Trim().Split('/') is [var server, var code] && new UrlPort(server) is { IsValid: true } address
        && (code.Length == TotalDigits || (code.Length == KeyDigits && address.Url == Localhost)) && code.All(char.IsAsciiHexDigit)
            ? new(address, Convert.FromHexString(code[..KeyDigits]), Convert.FromHexString(code[KeyDigits..])) : null;

    /// <summary>Uses this server for all further connections.</summary>
    public void UseForConnections() => (TcpNetwork.DefaultCryptKey, ServerCertificate.ExpectedDigest) = (Key, Certificate);

    public override string ToString() => $"{Endpoint}/{Convert.ToHexString(Key)}{Convert.ToHexString(Certificate)}";
}
