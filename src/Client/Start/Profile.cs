using System.Security.Cryptography;

namespace Skirmish.Client;

/// <summary>
/// Who signs in from this machine, which several people may share. The secret that proves it is made here; a server keeps only its
/// digest. The id is made here too, so that friends who come to one house have different ones.
/// </summary>
public static class Profile
{
    private const string LastKey = "Profile";
    private const string AllKey = "Profiles";

    private static string? _id;

    public static string Id { get => _id ??= Last(); set => _id = value; }

    /// <summary>Everybody who has ever come in from here.</summary>
    public static IReadOnlyList<string> All => Settings.GetText(AllKey).Split(' ', StringSplitOptions.RemoveEmptyEntries);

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

    /// <summary>What he is called; "" before he has said it.</summary>
    public static string NameOf(string id) => Settings.GetText($"Name.{id}");

    public static void Choose(string id)
    {
        Id = id;
        Settings.Set(LastKey, id);
    }

    /// <summary>Somebody who was never here.</summary>
    public static void ChooseNew() => Choose(Convert.ToHexString(RandomNumberGenerator.GetBytes(8)).ToLowerInvariant());

    /// <summary>He has come in, and is called so.</summary>
    public static void Remember(string name)
    {
        if (name == "" || name == NameOf(Id))
            return;
        Settings.Set($"Name.{Id}", name);
        if (!All.Contains(Id))
            Settings.Set(AllKey, string.Join(' ', All.Append(Id)));
    }

    private static string Last()
    {
        if (!Settings.Has(LastKey))
            ChooseNew();
        return Settings.GetText(LastKey);
    }
}
