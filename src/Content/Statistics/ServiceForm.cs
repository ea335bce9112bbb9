namespace Skirmish.Content;

/// <summary>How a player introduces himself to the service that takes letters to the makers, or to whoever keeps the house.</summary>
public static class ServiceForm
{
    /// <summary>Where he does so.</summary>
    public const string RegisterPath = "/Auth/register";

    public const int Success = 200;

    private static readonly string[] Signed = ["channel", "channelUserId", "gameid", "playerid", "serverid", "timeStamp"];

    /// <param name="field">What stands in the form, by its name.</param>
    /// <param name="key">Both sides know it, and it is never sent.</param>
    public static string Sign(Func<string, string?> field, string key) => Utility.GetMd5(
        $"appid={field("appid")}&appkey={key}&{string.Join('&', Signed.Select(name => $"{name}={field(name)}"))}");
}
