namespace Skirmish.Content;

/// <summary>The form with which a player registers at the feedback service, or at the server if there is none.</summary>
public static class ServiceForm
{
    /// <summary>The path of the registration.</summary>
    public const string RegisterPath = "/Auth/register";

    public const int Success = 200;

    private static readonly string[] SignedFields = ["channel", "channelUserId", "gameid", "playerid", "serverid", "timeStamp"];

    /// <param name="field">Returns the value of a field of the form.</param>
    /// <param name="key">A secret that both sides know. It is never sent.</param>
    public static string Sign(Func<string, string?> field, string key) => Utility.GetMd5(
        $"appid={field("appid")}&appkey={key}&{string.Join('&', SignedFields.Select(name => $"{name}={field(name)}"))}");
}
