namespace Skirmish.Client;

/// <summary>Selects the game type of a custom room. Only the captain can change it.</summary>
public sealed class MapChoice : Component
{
    public DropDown DDModes;

    private static HallTeamInfo Team => SelfPlayerInfo.Instance.TeamInfo;
    private static GameMode[] Modes => GlobalConfig.Instance.NormalModes;

    protected override void OnCreate()
    {
        DDModes.Clear();
        DDModes.Add(Texts.Get("GameMode_Random"));
        foreach (var mode in Modes)
            DDModes.Add(Texts.Get($"GameMode_{(int)mode}"));
        this.Watch(Refresh, Team.InfoChangeCallback, Team.ModeChangeCallback);
    }

    private void Refresh()
    {
        DDModes.Value = GlobalConfig.Instance.GetNormalModeIndex((GameMode)Team.MapType) + 1;
        DDModes.Interactable = Team.CaptainId == SelfPlayerInfo.Instance.UserId;
    }

    [Control]
    private void RefreshModes(int value)
    {
        if (Team.CaptainId == SelfPlayerInfo.Instance.UserId)
            Team.ReqSwitchMode(value == 0 ? Msg.MAPTYPE.Null : (Msg.MAPTYPE)Modes[value - 1]);
    }
}
