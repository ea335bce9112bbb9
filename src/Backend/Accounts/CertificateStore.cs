using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Google.Protobuf;
using Microsoft.Data.Sqlite;

namespace Skirmish.Backend;

/// <summary>
/// The server's self-signed certificate, by which clients on other machines recognise it. It is stored with the accounts and never
/// replaced, because the secrets of these clients are derived from it.
/// </summary>
internal static class CertificateStore
{
    private static readonly DateTimeOffset ExpiryDate = new(9999, 12, 31, 0, 0, 0, TimeSpan.Zero);

    /// <summary>The port in the first invitation to other machines. Null if there was none, 0 if the port was not stored.</summary>
    public static int? PortOf(Store store) => store.Find<Certificate>("")?.Port;

    /// <summary>Keeps the first port, even if the server has to use another one for a while.</summary>
    public static void SavePort(Store store, int port)
    {
        if (PortOf(store) is null or 0)
            store.Get<Certificate>("").Port = port;
    }

    /// <exception cref="SqliteException">
    /// The certificate could not be saved. It would be useless if it changed at the next start.
    /// </exception>
    public static X509Certificate2 GetOrCreate(Store store)
    {
        var record = store.Get<Certificate>("");
        if (record.Body.IsEmpty)
        {
            record.Body = ByteString.CopyFrom(CreateCertificate());
            Save(store);
        }
        return X509CertificateLoader.LoadPkcs12(record.Body.ToByteArray(), password: null);
    }

    private static void Save(Store store)
    {
        try
        {
            store.Commit();
        }
        catch
        {
            store.Rollback();
            throw;
        }
    }

    private static byte[] CreateCertificate()
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        using var certificate = new CertificateRequest("CN=Skirmish", key, HashAlgorithmName.SHA256)
            .CreateSelfSigned(DateTimeOffset.UnixEpoch, ExpiryDate);
        return certificate.Export(X509ContentType.Pkcs12);
    }
}
