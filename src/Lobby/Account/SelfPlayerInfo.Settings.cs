namespace Skirmish.Lobby;

/// <content>Settings that the server stores for the account. Settings of this machine are stored elsewhere.</content>
public sealed partial class SelfPlayerInfo
{
    public const string Usage = "Usage";

    public readonly Signal SettingUpdateCallback = new();

    private readonly Dictionary<string, string> _setting = [];

    /// <summary>Combat settings.</summary>
    public Msg.CSDTSet Setting { get; private set; } = new() { AttackType = 1 };

    /// <summary>The player allows the developers to collect usage data.</summary>
    public bool ConsentUsage
    {
        get => _setting.GetValueOrDefault(Usage) == "1";
        set => _setting[Usage] = value ? "1" : "0";
    }

    /// <summary>Since the login, the player has been asked to allow the collection of usage data.</summary>
    public bool ShowedUsage { get => field || ConsentUsage; set; }

    public bool CanShowUsage => GlobalConfig.Instance.TagShowUsage && !ShowedUsage;

    public int GetSetting(Msg.SETTYPE set) => set == Msg.SETTYPE.Attacktype ? Setting.AttackType : 0;

    public void ReqModifySetting(Msg.SETTYPE set, int val) => Server.Request(
        new Msg.CSReqPlayerSetModify { Data = { new Msg.CSDTSetData { Type = set, Value1 = val } } },
        done =>
        {
            // Views may already show the new value, and must return to the old one.
            if (!done)
                SettingUpdateCallback.Raise();
        });

    /// <summary>Stores the value on the server if it has changed.</summary>
    public void UpdateUserSetting(string? key, string value)
    {
        if (string.IsNullOrEmpty(key) || _setting.GetValueOrDefault(key) == value)
            return;
        _setting[key] = value;
        ReqUserSetting(key, value);
    }

    public void ReqUserSetting(string key, string value, Action<bool>? callback = null) =>
        Server.Request(new Msg.CSReqCommonSetting { Key = key, Value = value }, callback);

    [OnMessage]
    private void RspModifySetting(Msg.CSRspPlayerSetModify rsp)
    {
        foreach (var set in rsp.Data.Where(set => set.Type == Msg.SETTYPE.Attacktype))
            Setting.AttackType = set.Value1;
        SettingUpdateCallback.Raise();
    }

    [AtLogin(LoginStep.Settings)]
    private void FillSettings(Msg.CSRspLogin login)
    {
        Setting = login.Set?.Clone() ?? new() { AttackType = 1 };
        // The settings of the previous player on this machine, such as consent, must not remain.
        _setting.Clear();
        foreach (var (key, value) in login.Setting)
            _setting[key] = value;
        SettingUpdateCallback.Raise();
    }
}
