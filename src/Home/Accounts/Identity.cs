using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Google.Protobuf;
using Microsoft.Data.Sqlite;

namespace Skirmish.Home;

/// <summary>
/// By what friends know the house: a certificate of its own make. It lies with the accounts and lasts as long, for the secrets of
/// all who come from other machines are made for it.
/// </summary>
internal static class Identity
{
    private static readonly DateTimeOffset LastDay = new(9999, 12, 31, 0, 0, 0, TimeSpan.Zero);

    /// <summary>Where friends found the house first: null when none was ever invited, 0 when the house has no note of it.</summary>
    public static int? PortOf(Store store) => store.Find<Certificate>("")?.Port;

    /// <summary>Somebody else may have the port for an evening. That does not move the house.</summary>
    public static void NotePort(Store store, int port)
    {
        if (PortOf(store) is null or 0)
            store.Get<Certificate>("").Port = port;
    }

    /// <exception cref="SqliteException">There is no room for a new one, and one that doesn't last is worse than none.</exception>
    public static X509Certificate2 Find(Store store)
    {
        var record = store.Get<Certificate>("");
        if (record.Body.IsEmpty)
        {
            record.Body = ByteString.CopyFrom(Make());
            Keep(store);
        }
        return X509CertificateLoader.LoadPkcs12(record.Body.ToByteArray(), password: null);
    }

    private static void Keep(Store store)
    {
        try
        {
            store.Commit();
        }
        catch
        {
            store.Undo();
            throw;
        }
    }

    private static byte[] Make()
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        using var certificate = new CertificateRequest("CN=Skirmish", key, HashAlgorithmName.SHA256)
            .CreateSelfSigned(DateTimeOffset.UnixEpoch, LastDay);
        return certificate.Export(X509ContentType.Pkcs12);
    }
}
