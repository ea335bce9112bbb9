namespace Skirmish.Home;

/// <summary>
/// Where a home server is and the key that opens it, in one line that friends send each other: "192.168.1.7:4100/0F3A…".
/// </summary>
public sealed record HomeAddress(UrlPort Server, byte[] Key)
{
    /// <summary>Null when the text is none.</summary>
    public static HomeAddress? Parse(string? text) =>
        text?.Trim().Split('/') is [var server, { Length: 2 * CsMsgCryptor.BlockSize } key]
        && new UrlPort(server) is { IsValid: true } address && key.All(char.IsAsciiHexDigit)
            ? new(address, Convert.FromHexString(key)) : null;

    public override string ToString() => $"{Server}/{Convert.ToHexString(Key)}";
}
