namespace Skirmish.Client;

/// <summary>What is known of the last sign-in, while the program runs.</summary>
public static class AppConst
{
    public static string LoginSessionId { get; set; } = "";
    public static string AuthId { get; set; } = "";

    /// <summary>The player need not be asked before he signs in again.</summary>
    public static bool AccountAutoLogin { get; set; } = true;
}
