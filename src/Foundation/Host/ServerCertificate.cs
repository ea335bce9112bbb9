using System.Net.Http;
using System.Net.Security;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;

namespace Skirmish.Foundation;

/// <summary>
/// Verifies servers with self-signed certificates. The invitation to such a server contains the digest of its certificate.
/// </summary>
public static class ServerCertificate
{
    /// <summary>Length in bytes. 128 bits are enough to prevent a second certificate with the same digest.</summary>
    public const int DigestLength = 16;

    /// <summary>Empty for connections to this machine, which are not encrypted.</summary>
    public static byte[] ExpectedDigest { get; set; } = [];

    public static byte[] DigestOf(X509Certificate certificate) => certificate.GetCertHash(HashAlgorithmName.SHA256)[..DigestLength];

    /// <summary>Creates a client that accepts this certificate and those that the system trusts.</summary>
    public static HttpClient CreateHttpClient(TimeSpan timeout)
    {
        var handler = new SocketsHttpHandler();
        handler.SslOptions.RemoteCertificateValidationCallback = (_, certificate, _, errors) =>
            errors == SslPolicyErrors.None || (certificate != null && DigestOf(certificate).AsSpan().SequenceEqual(ExpectedDigest));
        return new(handler) { Timeout = timeout };
    }
}
