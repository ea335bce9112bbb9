namespace Skirmish.Lobby;

public enum UserInfoUploadScene { Login = 1, Logout, LevelUp }

/// <summary>A summary of the player for the platform. The names of the fields are those of its JSON text.</summary>
public sealed class UserInfo
{
    /// <summary>The number of a <see cref="UserInfoUploadScene"/>.</summary>
    public string upload_scene = "";
    public string role_id = "";
    public string role_name = "";

    /// <summary>When the account was created, as <c>yyyyMMddHHmmss</c>.</summary>
    public string role_ctime = "";
    public string role_lvl = "";

    /// <summary>The rank in the league.</summary>
    public string power = "";
    public string vip_lvl = "";

    /// <summary>The name and the amount of the currency that is sold for real money.</summary>
    public string balance_name = "";
    public string balance_num = "";

    /// <summary>The ids of the players whom the player follows.</summary>
    public string[] friend_list = [];
}
