using System.Net.Http;
using System.Net.Security;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;

namespace Skirmish.Foundation;

/// <summary>
/// By what the game knows the server of a friend. Nobody vouches for such a certificate: the friend's invitation names its digest.
/// </summary>
public static class ServerCertificate
{
    /// <summary>Bytes of the digest. So many are enough that nobody makes another certificate for them.</summary>
    public const int DigestLength = 16;

    /// <summary>Empty while the game talks to its own machine, where nobody listens. No link is safe then, nor needs to be.</summary>
    public static byte[] Expected { get; set; } = [];

    public static byte[] DigestOf(X509Certificate certificate) => certificate.GetCertHash(HashAlgorithmName.SHA256)[..DigestLength];

    /// <summary>Fetches files from that server, and from any that the system trusts.</summary>
    public static HttpClient OpenWeb(TimeSpan patience)
    {
        var handler = new SocketsHttpHandler();
        handler.SslOptions.RemoteCertificateValidationCallback = (_, shown, _, errors) =>
            errors == SslPolicyErrors.None || (shown != null && DigestOf(shown).AsSpan().SequenceEqual(Expected));
        return new(handler) { Timeout = patience };
    }
}
