using System.Security.Cryptography;

namespace Skirmish.Client;

/// <summary>Who signs in from this machine. The secret that proves it is made here; a server keeps only its digest.</summary>
public static class Profile
{
    public static string Id { get; set; } = "player";

    public static string Secret
    {
        get
        {
            var key = $"Secret.{Id}";
            if (!Settings.Has(key))
                Settings.Set(key, Convert.ToHexString(RandomNumberGenerator.GetBytes(32)));
            return Settings.GetText(key);
        }
    }
}
